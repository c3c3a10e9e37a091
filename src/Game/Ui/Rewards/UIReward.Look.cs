using System.Numerics;

namespace TinAndThread;

public partial class UIReward
{
    public static readonly Vector2 StampSize = new(188, 228);

    /// <summary>The icon's part of a card's width, and how small it may become on a narrow one.</summary>
    const float Picture = 0.6f, SmallestPicture = 54;
    const float StampPicture = 108, StepAside = 22, LeastWithStars = 80;

    /// <summary>A paper card with the icon over the amount, as on the result of a battle.</summary>
    /// <param name="head">Room that is left for a line above the icon.</param>
    public static UIReward Card(float width = 136, float height = 168, float head = 0)
    {
        var size = MathF.Max(width * Picture, SmallestPicture);
        var icon = Ui.Make(new UIImageWithOutline { TakesFingers = false }, []).Size(size, size);
        var (amount, stars, side) = (Ui.Text("", Style.Paper).Aligned(Align.Centre).Shrinks(18), Stars(size), MathF.Min(12, (width - size) / 2));
        return Make(Kit.Card, icon, amount, stars, Ui.Column(4, Ui.Layers(icon, stars).In(0), amount).Aligned(Align.Centre).Pad(side, 14 + head, side, 18), new UIRarity { image = icon }).Size(width, height);
    }

    /// <summary>A small square with the amount over the icon's lower edge, for rows of rewards on paper. The smallest have no room for stars.</summary>
    public static UIReward Tile(float size = 84)
    {
        var icon = Ui.Make(new UIImageWithOutline(), []).Fill(size * 0.12f);
        var (amount, stars) = (Ui.Text("", Style.Picture.Sized(MathF.Max(22, size * 0.27f))).Aligned(Align.BottomRight).Shrinks(16).Fill((6, 0, 8, 4)), size < LeastWithStars ? Ui.Layers().Fill() : Stars(size * 0.76f));
        return Make(Kit.Tile("paper"), icon, amount, stars, Ui.Layers(icon, stars, amount), new UIRarity { image = icon }).Size(size, size);
    }

    /// <summary>A stamp for an album: the icon in a coloured window, the amount on the paper below.</summary>
    public static UIReward Stamp(string window)
    {
        var icon = Ui.Make(new UIImageWithOutline(), []).Size(StampPicture, StampPicture).At(Align.Centre);
        var amount = Ui.Text("", Style.Paper.Sized(32)).Aligned(Align.Centre).Shrinks(20).Fill((22, 160, 22, 22));
        var stars = Stars(StampPicture);
        var content = Ui.Layers(Ui.Piece(Kit.Window(window), Ui.Glow(Palette.Cream.WithAlpha(110)).Fill(6), icon, stars).Fill((24, 24, 24, 70)), amount);
        return Make(Ui.Make(new Image { Picture = Pictures.Get("ui/album-stamp") }, [content], new LayerLayout()), icon, amount, stars, content, new UIRarity { image = icon }).Size(StampSize.X, StampSize.Y);
    }

    /// <summary>The thing on a stamp leaves the left edge of its window to what comes with it.</summary>
    public void MakeRoomBeside(bool isNeeded)
    {
        var (aside, size) = isNeeded ? (StepAside, StampPicture * 0.85f) : (0, StampPicture);
        icon!.Size(size, size).At(Align.Centre, aside);
        ((RectTransform)fx.Transform).Shift = new(aside, 0);
    }

    /// <summary>Around an icon of that size, golden on the paper.</summary>
    static SceneObject Stars(float size)
    {
        return Ui.Layers(Star(-0.42f, -0.38f, 0.36f, 0), Star(0.48f, -0.14f, 0.28f, 1.1f), Star(-0.4f, 0.38f, 0.24f, 2.1f)).Fill();

        SceneObject Star(float x, float y, float part, float start) => Twinkle.At(x * size, y * size, part * size, start, Palette.Gold);
    }

    static UIReward Make(Piece piece, UIImageWithOutline icon, Label amount, SceneObject stars, SceneObject content, UIRarity rarity) =>
        Make(Ui.Piece(piece, content), icon, amount, stars, content, rarity);

    static UIReward Make(Image tile, UIImageWithOutline icon, Label amount, SceneObject stars, SceneObject content, UIRarity rarity)
    {
        tile.TakesFingers = true;
        tile.Object.Add(new ClickToolTipOpener());
        tile.Object.Add(rarity);
        return tile.With(new UIReward { icon = icon, amountText = amount, canvasGroup = tile.Group(), rarity = rarity, fx = stars, visualItemDataHolder = content });
    }
}
