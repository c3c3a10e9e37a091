using System.Numerics;

namespace TinAndThread;

/// <summary>How offers look: small cards for everyday things, tall ones for what is worth a second look.</summary>
static class ShopCards
{
    public const float TallWidth = 380;

    /// <summary>Where the clock hangs on a card.</summary>
    public const float OnEdge = -18, BelowBadge = 32;

    public static readonly Vector2 Small = new(228, 350);

    [Template("shop/item")]
    static UiShopItem Item()
    {
        UiShopItem item = null!;
        var (window, icon, count, title) = Parts(132, 26);
        var cost = UIShopCost.Make(Look.Second, () => item.OnSelect(), 66);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, window.Tall(), title, cost.In(6)).Pad(12, 12, 12, 18));
        var (timer, badge) = (Timer(), TextBadge.Make());
        return item = Ui.Touchable(() => item.OnSelect(), card, timer.Container!.Get<Image>()!.At(Align.Top, 0, OnEdge), badge.At(Align.Top, 0, OnEdge))
            .With(new UiShopItem { titleText = title, icon = icon, window = window, count = count, cost = cost, uiTimer = timer, badge = badge });
    }

    [Template("shop/item-sold-out")]
    static UiShopItemBase SoldOut() => SoldOut(pictureSize: 132, titleSize: 26, below: 76);

    [Template("shop/bundle-sold-out")]
    static UiShopItemBase BundleSoldOut() => SoldOut(pictureSize: 230, titleSize: 34, below: 198).Width(TallWidth);

    [Template("shop/chest")]
    static UiShopItem Chest()
    {
        var description = Ui.Paragraph("", Style.PaperNote.Sized(22)).Aligned(Align.Centre);
        var item = Tall(description.Height(88), pictureSize: 340);
        item.description = description;
        return item;
    }

    [Template("shop/bundle")]
    static UiShopItem Bundle()
    {
        var loots = Ui.Row(10).Aligned(Align.Centre);
        var item = Tall(loots.Height(96), pictureSize: 230);
        item.loots = loots.Object;
        return item;
    }

    static UiShopItem Tall(SceneObject below, float pictureSize)
    {
        UiShopItem item = null!;
        var (window, icon, _, title) = Parts(pictureSize, 34);
        window.Object.Add(Ui.Glow(Palette.Gold.WithAlpha(150)).Size(470, 470).At(Align.Centre, 0, 10).Object, at: 0);
        foreach (var star in new[] { Twinkle.At(-132, -92, 42, 0), Twinkle.At(138, -24, 30, 1.1f), Twinkle.At(-120, 128, 28, 2.1f) }) window.Object.Add(star);
        var remark = Ui.Tag("", "red", 26);
        var cost = UIShopCost.Make(Look.Go, () => item.OnSelect(), 92);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, Ui.Layers(window, remark.At(Align.TopRight, 6, 18)).Tall(), title, below, cost.In((12, 0))).Pad(14, 14, 14, 24));
        var (timer, badge) = (Timer(), TextBadge.Make());
        return item = Ui.Touchable(() => item.OnSelect(), card, timer.Container!.Get<Image>()!.At(Align.Top, 0, OnEdge), badge.At(Align.Top, 0, OnEdge)).Width(TallWidth).With(new UiShopItem
        {
            titleText = title, icon = icon, window = window, cost = cost, uiTimer = timer, badge = badge, remark = remark,
        });
    }

    static UiShopItemBase SoldOut(float pictureSize, float titleSize, float below)
    {
        var (window, icon, count, title) = Parts(pictureSize, titleSize);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, window.Tall(), title, Ui.Space(below)).Pad(12, 12, 12, 18));
        return Ui.Layers(card, Ui.Colour(new(0x825b4a86), radius: 20).Fill(), Ui.Tag("SHOP_SOLD_OUT", "red", 30).At(Align.Centre, 0, -50))
            .With(new UiShopItemBase { titleText = title, icon = icon, window = window, count = count });
    }

    static (Image Window, LoadedImage Icon, Label Count, Label Title) Parts(float pictureSize, float titleSize)
    {
        var (icon, count) = (LoadedImage.Icon(pictureSize, pictureSize), Ui.Text("", Style.Picture));
        return (Ui.Piece(Kit.Window("violet"), icon.At(Align.Centre), count.At(Align.BottomRight, -12, -6)).Clipped(16), icon, count,
            Ui.Text("", Style.Paper.Sized(titleSize)).Aligned(Align.Centre).Shrinks(15));
    }

    public static UiTimer Timer(float size = 22)
    {
        var chip = Ui.Chip("mark-clock", "", size);
        return chip.With(new UiTimer { timerText = chip.Object.All<Label>(alsoInactive: true).First(), container = chip.Object });
    }
}
