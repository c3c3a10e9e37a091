namespace TinAndThread;

/// <summary>A compartment of a tray: an item with its amount, or nothing.</summary>
public sealed class ItemGridElement : Component
{
    static readonly Piece cell = new("ui/tray-cell", 14);

    public required LoadedImage image;
    public required Label amount;
    public required OpacityFadeIn fade;
    SceneObject ring = null!, content = null!;
    Image tile = null!;
    Action? action;

    /// <summary>None when it is empty.</summary>
    public ItemData? Item { get; private set; }

    public static ItemGridElement Make(float size)
    {
        ItemGridElement element = null!;
        var image = LoadedImage.Icon(size * 0.76f, size * 0.76f);
        image.keepOriginalTransform = true;
        var amount = Ui.Text("", Style.Picture.Sized(30)).Aligned(Align.BottomRight).Shrinks(18).Fill((6, 0, 12, 6));
        var tile = Ui.Piece(Kit.Tile("common")).Fill(size * 0.14f);
        var ring = Ui.Layers(Ui.Colour(Palette.Ink, 20).Fill(-5), Ui.Colour(Palette.Gold, 18).Fill(-2)).Fill();
        var content = Ui.Layers(tile, image.icon!.At(Align.Centre, 0, -2), amount).Fill();
        content.Group();
        var button = Ui.Touchable(() => { if (element.Item is not null) element.action?.Invoke(); }, ring, Ui.Piece(cell).Fill(4), content).Size(size, size);
        return element = button.With(new ItemGridElement
        {
            image = image, amount = amount, ring = ring.Object, tile = tile, content = content.Object,
            fade = content.With(new OpacityFadeIn { type = OpacityFadeIn.OpacityType.Canvas, fadeTime = 0.2f }),
        });
    }

    public void Init(ItemData item, long quantity, Action action)
    {
        (Item, this.action) = (item, action);
        content.IsActive = true;
        // Pieces of toys bring a frame of their own.
        tile.Object.IsActive = item.itemType == ItemType.GEAR;
        tile.Piece = Kit.Tile(item.Rarity.ToString().ToLowerInvariant());
        image.icon!.Rect.Scale = new(item.itemType == ItemType.GEAR ? 0.74f : 1);
        image.LoadIcon(item.iconRef);
        amount.Text = TextProvider.BigNumbers(quantity);
    }

    public void Hide()
    {
        Item = null;
        content.IsActive = false;
        SetSelected(false);
    }

    public void FadeIn() => fade.StartFade();
    public void SetSelected(bool isSelected) => ring.IsActive = isSelected;
}
