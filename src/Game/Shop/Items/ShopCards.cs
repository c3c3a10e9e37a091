using System.Numerics;

namespace TinAndThread;

/// <summary>How offers look: small cards for everyday things, tall ones for what is worth a second look.</summary>
static class ShopCards
{
    public const float TallWidth = 380;
    const float TileSize = 92, BetweenTiles = 10;

    /// <summary>Of many things in a bundle each is smaller, so that all find room on its card.</summary>
    public static float SizeOfTile(int things) => MathF.Min(TileSize, (TallWidth - 28 + BetweenTiles) / things - BetweenTiles);

    /// <summary>Where the clock hangs on a card.</summary>
    public const float OnEdge = -18, BelowBadge = 32;

    public static readonly Vector2 Small = new(228, 350);

    [Template("shop/item")]
    static UiShopItem Item()
    {
        UiShopItem item = null!;
        var parts = new Parts(132, 26);
        var (oneTime, coin) = parts.AddMarks(20, 58);
        var cost = UIShopCost.Make(Look.Second, () => item.OnSelect(), 66);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, parts.Window.Tall(), parts.Title, cost.In(6)).Pad(12, 12, 12, 18));
        var (timer, badge) = (Timer(), TextBadge.Make());
        return item = Ui.Touchable(() => item.OnSelect(), card, timer.Container!.Get<Image>()!.At(Align.Top, 0, OnEdge), badge.At(Align.Top, 0, OnEdge)).With(new UiShopItem
        {
            titleText = parts.Title, icon = parts.Icon, background = parts.Background, rarity = parts.Rarity, window = parts.Window, count = parts.Count, oneTime = oneTime, coinImage = coin, cost = cost, uiTimer = timer, badge = badge,
        });
    }

    [Template("shop/item-sold-out")]
    static UiShopItemBase SoldOut() => SoldOut(pictureSize: 132, titleSize: 26, below: 76);

    [Template("shop/bundle-sold-out")]
    static UiShopItemBase BundleSoldOut() => SoldOut(pictureSize: 300, titleSize: 34, below: 24).Width(TallWidth);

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
        var loots = Ui.Row(BetweenTiles).Aligned(Align.Centre);
        var item = Tall(loots.Height(96), pictureSize: 230);
        item.loots = loots.Object;
        return item;
    }

    static UiShopItem Tall(SceneObject below, float pictureSize)
    {
        UiShopItem item = null!;
        var parts = new Parts(pictureSize, 34);
        var window = parts.Window;
        window.Object.Add(Ui.Glow(Palette.Gold.WithAlpha(150)).Size(470, 470).At(Align.Centre, 0, 10).Object, at: 1);
        foreach (var star in new[] { Twinkle.At(-132, -92, 42, 0), Twinkle.At(138, -24, 30, 1.1f), Twinkle.At(-120, 128, 28, 2.1f) }) window.Object.Add(star);
        var (oneTime, coin) = parts.AddMarks(26, 84);
        var remark = Ui.Tag("", "red", 26);
        var cost = UIShopCost.Make(Look.Go, () => item.OnSelect(), 92);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, Ui.Layers(window, remark.At(Align.TopRight, 6, 18)).Tall(), parts.Title, below, cost.In((12, 0))).Pad(14, 14, 14, 24));
        var (timer, badge) = (Timer(), TextBadge.Make());
        return item = Ui.Touchable(() => item.OnSelect(), card, timer.Container!.Get<Image>()!.At(Align.Top, 0, OnEdge), badge.At(Align.Top, 0, OnEdge)).Width(TallWidth).With(new UiShopItem
        {
            titleText = parts.Title, icon = parts.Icon, background = parts.Background, rarity = parts.Rarity, window = window, oneTime = oneTime, coinImage = coin, cost = cost, uiTimer = timer, badge = badge, remark = remark,
        });
    }

    static UiShopItemBase SoldOut(float pictureSize, float titleSize, float below)
    {
        var parts = new Parts(pictureSize, titleSize);
        var card = Ui.Piece(Kit.Card, Ui.Column(10, parts.Window.Tall(), parts.Title, Ui.Space(below)).Pad(12, 12, 12, 18));
        return Ui.Layers(card, Ui.Colour(new(0x825b4a86), radius: 20).Fill(), Ui.Tag("SHOP_SOLD_OUT", "red", 30).At(Align.Centre, 0, -50))
            .With(new UiShopItemBase { titleText = parts.Title, icon = parts.Icon, background = parts.Background, rarity = parts.Rarity, window = parts.Window, count = parts.Count });
    }

    /// <summary>What every card has.</summary>
    sealed class Parts
    {
        public Image Window { get; }
        public LoadedImage Icon { get; }
        public UIRarity Rarity { get; }
        public LoadedImage Background { get; } = LoadedImage.Icon(0, 0);
        public Label Count { get; } = Ui.Text("", Style.Picture);
        public Label Title { get; }

        public Parts(float pictureSize, float titleSize)
        {
            Title = Ui.Text("", Style.Paper.Sized(titleSize)).Aligned(Align.Centre).Shrinks(15);
            var picture = Ui.Make(new UIImageWithOutline(), []).Size(pictureSize, pictureSize);
            (Icon, Rarity) = (picture.With(new LoadedImage { icon = picture }), picture.With(new UIRarity { image = picture }));
            Background.icon!.Fit = ImageFit.Cover;
            Window = Ui.Piece(Kit.Window("violet"), Background.icon.Fill(), Icon.At(Align.Centre), Count.At(Align.BottomRight, -12, -6)).Clipped(16);
        }

        /// <summary>For what the player should know before he buys.</summary>
        public (Image OneTime, LoadedImage Coin) AddMarks(float textSize, float coinSize)
        {
            var (oneTime, coin) = (Ui.Tag("SHOP_ONCE", "blue", textSize), LoadedImage.Icon(coinSize, coinSize));
            Window.Object.Add(oneTime.At(Align.BottomLeft, -4, -12).Object);
            Window.Object.Add(coin.At(Align.TopLeft, 10, 10).Object);
            return (oneTime, coin);
        }
    }

    public static UiTimer Timer(float size = 22)
    {
        var chip = Ui.Chip("mark-clock", "", size);
        return chip.With(new UiTimer { timerText = chip.Object.All<Label>(alsoInactive: true).First(), container = chip.Object });
    }
}
