using BattleLib;

namespace TinAndThread;

/// <summary>A tile with an item and its amount, as in every list of rewards.</summary>
public partial class UIReward : LoadedImage, IToolTipHandler
{
    const long NoSwap = -1;

    public CanvasGroup? canvasGroup;

    /// <summary>The opacity of a tile without an item.</summary>
    public float inactiveValue = 0.4f;
    public Label? amountText, description;
    public Button? infoButton;
    public UIRarity? rarity;

    /// <summary>Comes a moment after the tile.</summary>
    public required SceneObject visualItemDataHolder;

    /// <summary>Plays for items that are worth it.</summary>
    public required SceneObject fx;
    public float swapTextTime = 0.9f;
    Tween? amountTween, popupTween;
    ItemData? lastItem;
    string nameKey = "", descKey = "";

    public Button? InfoButton => infoButton;
    public ItemData? GetItemData() => lastItem;

    PictureReference? IToolTipHandler.Icon => Last;
    Picture? IToolTipHandler.IconSprite => null;
    public string NameKey => nameKey;
    public string DescKey => descKey;
    public Camera? RefCamera => null;
    public Transform IconTransform => Transform;
    public bool ToolTipCondition => lastItem is not null && Get<Graphic>() is { TakesFingers: true };
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public bool HasOutline => lastItem?.IconHasOutline() == true;
    public Rarity Rarity => lastItem?.Rarity ?? Rarity.COMMON;

    /// <param name="swapQuantity">Shown in turn with the amount; -1 for none.</param>
    /// <param name="key">A text with a place for the amount; without it hours are written as hours, and all else as a number.</param>
    /// <param name="callback">Gets the icon when it is there.</param>
    public void Init(ItemData? itemData, long quantity, bool popupAnim = true, int swapQuantity = -1, string? key = null, bool keepFxAfterPopup = true, Action<Picture?>? callback = null)
    {
        if (canvasGroup is not null) canvasGroup.Opacity = itemData is null ? inactiveValue : 1;
        lastItem = itemData;
        fx.IsActive = itemData?.fx == true;
        if (itemData is null) ForceSprite(null);
        else
        {
            if (icon is not null) icon.Object.IsActive = true;
            LoadIcon(itemData.iconRef, callback);
            (nameKey, descKey) = (itemData.nameLoca, itemData.descriptionLoca);
            InitAmount(quantity, key ?? (itemData is IdleHoursItem ? RewardUtils.GetIdleHoursKey(quantity) : null), swapQuantity);
            description?.Says(nameKey);
        }
        InitPopupAnim(popupAnim, keepFxAfterPopup);
    }

    public void InitAmount(long quantity, string? key = null, long swapQuantity = NoSwap)
    {
        if (amountText is not { } label) return;
        amountTween?.Kill();
        label.Object.IsActive = quantity >= 1;
        if (quantity < 1) return;
        var text = TextProvider.BigNumbers(quantity);
        if (key is null) label.Text = text;
        else label.Says(key, text);
        if (swapQuantity == NoSwap) return;
        text = label.Text;
        var other = TextProvider.BigNumbers(swapQuantity);
        amountTween = Tween.Start(2 * swapTextTime, t => label.Text = t < 0.5f ? text : other).Ease(Easing.Linear).Loop().Of(Object);
    }

    public void InitPopupAnim(bool anim, bool keepFxAfterPopup)
    {
        if (lastItem is not { } item) return;
        if (anim) StartPopupAnim(item, false);
        else rarity?.Set(item.Rarity, item.IconHasOutline());
    }

    /// <summary>The tiles of a list come at scattered times.</summary>
    public void StartPopupAnim(ItemData itemData, bool keepFxAfterPopup)
    {
        popupTween?.Kill();
        visualItemDataHolder.IsActive = false;
        popupTween = Tween.Start(0.2f + 0.3f * RandomHelper.GetNextSingle(), static _ => { }).Of(Object).Finally(() =>
        {
            popupTween = null;
            if (visualItemDataHolder.Exists()) visualItemDataHolder.IsActive = true;
        });
        rarity?.Set(itemData.Rarity, itemData.IconHasOutline());
    }

    protected override void OnNewSpriteSet(Picture? sprite, System.Numerics.Vector2? offset, float? scale)
    {
        base.OnNewSpriteSet(sprite, offset, scale);
        if (icon is not null) icon.Object.IsActive = sprite is not null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        amountTween?.Kill();
        popupTween?.Kill();
    }
}
