namespace TinAndThread;

/// <summary>The icon of an item, which explains itself.</summary>
public sealed class ItemIcon : Component, IToolTipHandler
{
    public LoadedImage? icon;
    ItemData? item;

    public Image? ImageComp => icon?.ImageComp;
    public PictureReference? Icon => item?.iconRef;
    public Picture? IconSprite => null;
    public string? NameKey => item?.nameLoca;
    public string? DescKey => item?.descriptionLoca;
    public Camera? RefCamera => null;
    public Transform IconTransform => Transform;
    public bool ToolTipCondition => item is not null;
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public bool HasOutline => item?.IconHasOutline() == true;
    public Rarity Rarity => item?.Rarity ?? Rarity.COMMON;

    public static ItemIcon Make(float size)
    {
        var icon = LoadedImage.Icon(size, size);
        icon.icon!.TakesFingers = true;
        icon.Object.Add(new ClickToolTipOpener());
        return icon.With(new ItemIcon { icon = icon });
    }

    public void Init(ItemData? item)
    {
        this.item = item;
        if (icon is null) return;
        Object.IsActive = item is not null;
        if (item is not null) icon.LoadIcon(item.iconRef);
    }
}
