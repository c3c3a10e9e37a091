namespace TinAndThread;

/// <summary>What a sponsor's card multiplies in an event, and for how long. Good friends of the house get it without a card.</summary>
public sealed class EventBoostPopup : BasePopup
{
    static readonly Dictionary<GameEventType, VipLevel.AdsBypass> converter = new()
    {
        [GameEventType.HERO] = VipLevel.AdsBypass.HERO_BOOST, [GameEventType.SEASONAL] = VipLevel.AdsBypass.SPECIAL_BOOST, [GameEventType.REGIONAL] = VipLevel.AdsBypass.SPECIAL_BOOST,
    };

    Label title = null!, desc = null!, factor = null!;
    LoadedImage icon = null!;
    Button watch = null!;
    OpenShopButton shopButton = null!;
    RulesEventData eventData = null!;
    bool free;

    [Screen(ScreenType.HERO_EVENT_BOOST_POPUP)]
    static EventBoostPopup Template() => Ui.For<EventBoostPopup>(popup =>
    {
        popup.icon = LoadedImage.Icon(190, 190);
        popup.watch = Ui.Button("ENERGY_WATCH", Look.Go, popup.WatchAd, "mark-sponsor", 100);
        var stall = Ui.Button("EVENT_STALL", Look.Way, popup.Close, "nav-shop", 100);
        popup.shopButton = OpenShopButton.On(stall);
        return Ui.Popup("EVENT_BOOST", 900, Ui.Column(26,
            Ui.Row(32,
                Ui.Piece(Kit.Window("purple"), Ui.Glow(Palette.Gold.WithAlpha(150)).Fill(-40), popup.icon.At(Align.Centre, 0, -8), (popup.factor = Ui.Text("", Style.Reward)).At(Align.BottomRight, -18, -6)).Size(270, 240),
                Ui.Column(14, popup.title = Ui.Text("", Style.Heading), (popup.desc = Ui.Paragraph("", Style.Label.Sized(28))).Height(150)).Wide()),
            Ui.Row(24, stall.Share(), popup.watch.Share())), close: popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        eventData = (RulesEventData)((EventMenuNavigationData)navigationData).eventData;
        var boost = eventData.boostAd;
        AdsManager.GetInstance()?.Load(boost.GetIdForCurrentPlatform() ?? "");
        title.Says(boost.title);
        desc.Says(boost.desc);
        factor.Text = $"×{boost.GetBoost(eventData.ScoreItem)}";
        icon.LoadIcon(eventData.ScoreItem?.iconRef);
        shopButton.Follow(eventData);
        free = converter.TryGetValue(eventData.GetEventType(), out var perk) && UserInfo.Get()!.VipManager.IsBypassed(perk);
        watch.Icon!.Object.IsActive = !free;
        if (free) watch.Label!.Key = "FREE_AD";
    }

    public void WatchAd()
    {
        if (!canClickToClose) return;
        canClickToClose = false;
        if (free) Boost();
        else AdsManager.GetInstance()!.ShowRewarded(eventData.boostAd.GetTrackingName() ?? "", eventData.boostAd.GetIdForCurrentPlatform() ?? "", null, state =>
        {
            if (state.IsEarned()) Boost();
            else canClickToClose = true;
        });
    }

    void Boost() => AdsNetworkHelper.RequestBoost(eventData.boostAd.ID, answer =>
    {
        Header.GetInstance()?.IncrementCurrencies();
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.BOOST), forced: true);
        NotificationManager.GetInstance()?.Notify(new AdWatchedNotification(EventAdType.BOOST, answer.loots), forced: true);
        canClickToClose = true;
        Close();
    }, () =>
    {
        canClickToClose = true;
        PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");
    });
}
