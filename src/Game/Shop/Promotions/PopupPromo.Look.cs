namespace TinAndThread;

public sealed partial class PopupPromo
{
    const float CardHeight = 640, ToyHeight = 250;

    SceneObject content = null!;
    StackLayout? row;
    Label title = null!;
    Button more = null!;
    UiTimer uiTimer = null!;
    Routine? counting;

    [Screen(ScreenType.PROMO_POPUP)]
    static SceneObject Template() => Ui.For<PopupPromo>(popup =>
    {
        popup.uiTimer = ShopCards.Timer(26);
        var frame = Ui.Popup("", 1000, Ui.Column(30,
            Ui.Layers(LightRays.Inside((-22, -70, -22, -146)), popup.content = Ui.Layers().Fill().Object).Height(CardHeight),
            Ui.Row(24, popup.uiTimer.Container!, Ui.Button("PROMO_LATER", Look.Way, popup.OnReturnButton).Wide(), (popup.more = Ui.Button("PROMO_MORE", Look.Go, popup.OnMoreInfos)).Wide())), close: popup.OnReturnButton);
        popup.title = ConfirmPopup.Ribbon(frame).Title;
        return frame;
    });

    void Display(PromoPopupData shown)
    {
        foreach (var old in content.Children.ToArray()) old.DestroyNow();
        more.Object.IsActive = shown is UnitPromoPopupData;
        var isScheduled = shown.GetScheduler() is not null;
        uiTimer.Container!.IsActive = isScheduled;
        counting?.Stop();
        counting = Repeat(0, 1, () =>
        {
            if (isScheduled) uiTimer.CountDown(shown.GetScheduler(), "SHOP_ITEM_EXPIRED");
            foreach (var offer in content.All<UiShopItem>()) offer.UpdateTimer();
        });
        if (shown is ShopPromoPopupData offers) ShowShop(offers);
        else ShowUnit((UnitPromoPopupData)shown);
    }

    void ShowShop(ShopPromoPopupData offers)
    {
        title.Key = offers.title;
        row = Ui.Row(30).Stretched().Aligned(Align.Centre).Fill((0, 24, 0, 0));
        content.Add(row.Object);
        var shown = offers.ForSale.ToList();
        if (shown.Count == 1) row.Object.Add(Shopkeeper());
        foreach (var offer in shown)
            if (offer.GetPrefab(offers.prefabId, soldout: false) is { } look && World.Current.Assets.GetTemplate(look.id) is { } template)
            {
                var item = template.Place(row.Object).GetInChildren<UiShopItem>(alsoInactive: true)!;
                (item.Selected, item.Mode) = (SelectPurchase, "PROMO_POPUP");
                item.Init(offer, ShopManager.GetSectionByItemId(offer.internalId), offers.prefabId);
            }
    }

    protected override void OnFrame()
    {
        // Whoever looks at an offer closely has a paper as large as this one before him: of two he would read none.
        this.Group().Fade(MenuManager.GetInstance()?.ActivePopup == this);
        // Of many offers each is smaller.
        if (row.Exists() && Layout.PreferredSize(row.Rect, 0) is > 0 and var width) row.Rect.Scale = new(MathF.Min(1, row.Rect.Width / width));
    }

    /// <summary>Keeps a single offer company.</summary>
    static LayerLayout Shopkeeper()
    {
        var bear = Ui.Figure("bear-medic", 400, 440);
        bear.Figure.Play("cheer");
        return Ui.Layers(Ui.Glow(Palette.Gold.WithAlpha(70)).Size(560, 520).At(Align.Bottom), bear.At(Align.Bottom, 0, -50)).Width(420);
    }

    void ShowUnit(UnitPromoPopupData shown)
    {
        title.Key = "PROMO_MEET";
        var temple = UnitTemple.Make(ToyHeight);
        content.Add(Ui.Column(12, temple, Ui.Paragraph(shown.desc, Style.Note.Sized(27)).Aligned(Align.Centre)).Fill().Object);
        temple.InitUnit(shown.unit);
    }
}
