using SkiaSharp;

namespace TinAndThread;

public sealed partial class UISlot
{
    const string Needle = "items/needle-and-thread";

    static readonly SKColor resting = new(0xff85799f);

    SceneObject ring = null!, mark = null!;
    Image tile = null!, markColour = null!, markIcon = null!;

    public static UISlot Make(float size)
    {
        UISlot slot = null!;
        var image = LoadedImage.Icon(size * 0.72f, size * 0.72f);
        var tile = Ui.Piece(Kit.Tile("common")).Fill();
        var ring = Ui.Layers(Ui.Colour(Palette.Ink, size * 0.26f).Fill(-size * 0.095f), Ui.Colour(Palette.Gold, size * 0.24f).Fill(-size * 0.07f), Ui.Colour(Palette.Ink, size * 0.2f).Fill(-size * 0.017f)).Fill();
        var (round, markIcon, markColour) = (size * 0.42f, Ui.Make(new Image(), []).Fill(size * 0.08f), Ui.Colour(Palette.Green, size * 0.21f).Fill(3));
        var mark = Ui.Layers(Ui.Colour(Palette.Ink, size * 0.21f).Fill(), markColour, markIcon).Size(round, round).At(Align.TopRight, size * 0.14f, -size * 0.12f);
        var button = Ui.Touchable(() => slot.OnClick(), ring, tile, image.icon!.At(Align.Centre), mark).Size(size, size);
        image.Group();
        return slot = button.With(new UISlot { image = image, ring = ring.Object, mark = mark.Object, tile = tile, markColour = markColour, markIcon = markIcon });
    }

    void Show(GearData? gear)
    {
        Object.IsActive = gear is not null;
        if (gear is null) return;
        image.LoadIcon(gear.iconRef);
        var isBright = State is SlotState.EQUIPPED or SlotState.AVAILABLE || State == SlotState.GO && gear.GetQuantity() > 0;
        image.Group().Opacity = isBright ? 1 : 0.5f;
        ring.IsActive = State == SlotState.AVAILABLE;
        tile.Piece = Kit.Tile(isBright ? gear.Rarity.ToString().ToLowerInvariant() : "common");
        (mark.IsActive, markColour.Colour, var icon) = State switch
        {
            SlotState.EQUIPPED => (true, Palette.Green, "ui/icon-mark-check"),
            SlotState.AVAILABLE => (true, Palette.Green, "ui/icon-sign-plus"),
            SlotState.GO => (true, Palette.Blue, "ui/icon-sign-find"),
            SlotState.CRAFT_AVAILABLE => (true, Palette.Orange, Needle),
            SlotState.CANT_CRAFT => (true, resting, Needle),
            SlotState.LOCKED => (true, resting, "ui/icon-sign-lock"),
            _ => (false, resting, Needle),
        };
        markIcon.Picture = Pictures.Get(icon);
    }
}
