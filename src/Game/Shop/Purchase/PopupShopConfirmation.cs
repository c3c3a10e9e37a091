using System.Collections;

namespace TinAndThread;

/// <summary>Shows an offer closely: what is in it, what the chances are, what it costs and how long it stays.</summary>
public sealed class PopupShopConfirmation : BasePopup
{
    const float Width = 980, Margin = 60;

    Appear frame = null!;
    Image window = null!;
    LoadedImage picture = null!;
    Label descText = null!, oneTimeText = null!;
    SceneObject lootInfoParent = null!;
    ScrollView loots = null!;
    Button uiInfoIcon = null!;
    UIShopCost cost = null!;
    UiTimer uiTimer = null!;
    ShopPurchaseData asked = null!;

    /// <summary>Whoever taps on after a gift has opened an offer without looking: he does not buy it as well.</summary>
    readonly HastyFinger finger = new();

    [Screen(ScreenType.SHOP_CONFIRMATION_POPUP)]
    static PopupShopConfirmation Template() => Ui.For<PopupShopConfirmation>(popup =>
    {
        popup.picture = LoadedImage.Icon(230, 230);
        popup.uiTimer = ShopCards.Timer(26);
        popup.loots = Ui.Scroll(popup.lootInfoParent = Ui.Column(8).Object);
        popup.window = Ui.Piece(Kit.Window("violet"), Ui.Glow(Palette.Gold.WithAlpha(130)).Size(330, 330).At(Align.Centre), popup.picture.At(Align.Centre)).Size(290, 290);
        return popup.frame = Ui.Popup("", Width, Ui.Column(30,
            Ui.Piece(Kit.Card, Ui.Row(30, popup.window, Ui.Column(16,
                popup.descText = Ui.Paragraph("", Style.Paper.Sized(28)),
                popup.oneTimeText = Ui.Paragraph("", Style.PaperNote),
                Ui.Layers(popup.loots, Ui.ScrollBar(popup.loots).Along(Align.Right, (0, 0, -23, 0))),
                popup.uiInfoIcon = Ui.Button("SHOP_CHANCES", Look.Second, popup.OpenDetailRatesMenu, height: 68)).Share()).Pad(20, 20, 28, 30)),
            Ui.Row(24, popup.uiTimer.Container!, (popup.cost = UIShopCost.Make(Look.Go, popup.OnClick, 104)).Wide())), close: popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        finger.Surprise();
        asked = (ShopPurchaseData)navigationData;
        var offer = asked.shopData;
        frame.Object.All<Label>(alsoInactive: true).Last(label => label.Key == "").Key = offer.nameLoca;
        descText.Key = offer.rewardDescriptionLoca;
        picture.LoadIcon(offer.GetIcon());
        window.Piece = UiShopItemBase.WindowOf(offer.rarity);
        oneTimeText.Object.IsActive = offer.maxPull == 1;
        oneTimeText.Key = offer.ComesBack ? "SHOP_ONE_TIME_HERE" : "SHOP_ONE_TIME";
        uiInfoIcon.Object.IsActive = offer.GetRates().Count > 0;
        // What a pack shows in the shop are examples; here it is what the player put into it, and what lies in it anyway.
        foreach (var thing in offer.GetChosen(asked.purchase.Choices).OfType<NormalLootGroupData>())
            if (LootInfo.Make(thing.itemData, thing.quantity, lootInfoParent) is var given && given != thing.itemData) descText.Key = given.descriptionLoca;
        foreach (var loot in offer.IsCustom() ? offer.SureLoots : offer.GetVisualLoots()) LootInfo.Make(loot.item, loot.quantity, lootInfoParent);
        loots.Object.Parent!.IsActive = lootInfoParent.Children.Count > 0;
        cost.Init(offer);
        Repeat(0, 1, UpdateTimer);
    }

    /// <summary>It opens in its full height.</summary>
    protected override void OnStarted()
    {
        Layout.RebuildNow(frame.Rect);
        loots.Height(loots.Content.Height);
        Layout.RebuildNow(frame.Rect);
    }

    protected override void OnFrame() => finger.Fade(cost.button);

    /// <summary>However much an offer holds, its price stays in the window.</summary>
    protected override void OnLateFrame()
    {
        var rest = frame.Rect.Height - loots.Rect.Height;
        loots.Height(MathF.Min(loots.Content.Height, ((RectTransform)frame.Object.Parent!.Transform).Height - 2 * Margin - rest));
    }

    public void OnClick()
    {
        if (finger.IsOn(cost.button)) return;
        Track(TrackingManager.UiActionType.OK);
        asked.purchase.OnPurchaseConfirmed();
    }

    public override void Close()
    {
        Track(TrackingManager.UiActionType.CLOSE);
        base.Close();
    }

    /// <summary>Until it can be had again, else until it is gone.</summary>
    void UpdateTimer()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var (next, end) = (ShopManager.GetInstance()!.GetNextTime(asked.shopData), asked.purchase.ExpiringTime);
        uiTimer.Container!.IsActive = next > now || end != -1;
        uiTimer.UpdateTimer(TimeSyncManager.GetTimeString((next > now ? next : end) - now, upRounded: true) ?? TextProvider.GetText("SHOP_ITEM_EXPIRED"));
        cost.Refresh();
    }

    void OpenDetailRatesMenu()
    {
        var menus = MenuManager.GetInstance()!;
        var page = menus.CurrentMenu!;
        asked.onDetailMenu?.Invoke();
        Close();
        MenuLoader.GetInstance()!.OpenMenu(new ShopLayerData(asked.shopData, SceneType.MENU, ScreenType.GACHA_RATES_DETAILS));
        if (asked.onDetailMenu is null) menus.StartRoutine(AskAgain(asked, menus, page));
    }

    /// <summary>Who went to look at the chances was about to buy.</summary>
    static IEnumerator AskAgain(ShopPurchaseData question, MenuManager menus, BaseMenu page)
    {
        do yield return null;
        while (page.Exists() && (menus.CurrentMenu != page || SceneFieldManager.GetInstance()!.IsFadingInOrActive));
        if (page.Exists()) PopupManager.OpenPopup(question);
    }
}
