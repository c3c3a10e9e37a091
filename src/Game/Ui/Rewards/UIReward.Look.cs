namespace TinAndThread;

public partial class UIReward
{
    /// <summary>A paper card with the icon over the amount, as on the result of a battle.</summary>
    public static UIReward Card(float width = 136, float height = 168)
    {
        var icon = Ui.Make(new UIImageWithOutline { TakesFingers = false }, []).Size(width * 0.6f, width * 0.6f);
        var amount = Ui.Text("", Style.Paper).Aligned(Align.Centre).Shrinks(18);
        return Make(Kit.Card, icon, amount, Ui.Column(4, icon.In(0), amount).Aligned(Align.Centre).Pad(12, 14, 12, 18), new UIRarity { image = icon }).Size(width, height);
    }

    /// <summary>A small square with the amount over the icon's lower edge, for rows of rewards on paper.</summary>
    public static UIReward Tile(float size = 84)
    {
        var icon = Ui.Make(new UIImageWithOutline(), []).Fill(size * 0.12f);
        var amount = Ui.Text("", Style.Picture.Sized(MathF.Max(22, size * 0.27f))).Aligned(Align.BottomRight).Shrinks(16).Fill((6, 0, 8, 4));
        return Make(Kit.Tile("paper"), icon, amount, Ui.Layers(icon, amount), new UIRarity { image = icon }).Size(size, size);
    }

    static UIReward Make(Piece piece, UIImageWithOutline icon, Label amount, SceneObject content, UIRarity rarity)
    {
        var tile = Ui.Piece(piece, content);
        tile.TakesFingers = true;
        tile.Object.Add(new ClickToolTipOpener());
        tile.Object.Add(rarity);
        return tile.With(new UIReward { icon = icon, amountText = amount, canvasGroup = tile.Group(), rarity = rarity, visualItemDataHolder = content });
    }
}
