namespace TinAndThread;

/// <summary>Presents offers and toys one after the other.</summary>
/// <param name="seenNotIgnored">False for one that the player asked for: it may greet him again.</param>
public sealed class PromoPopupNavigationData(List<PromoPopupData> data, bool seenNotIgnored = true) : NavigationLayerData(SceneType.MENU, ScreenType.PROMO_POPUP)
{
    public List<PromoPopupData> data = data;
    public bool seenNotIgnored = seenNotIgnored;

    /// <summary>When the first of them was shown; all count as seen then.</summary>
    public long time = TimeSyncManager.GetCurrentServerTime();
}

public sealed partial class PopupPromo : BasePopup
{
    PromoPopupNavigationData navData = null!;

    /// <summary>The place of what is shown, and how many offers were.</summary>
    int current = -1, displayed;

    public PromoPopupData Shown => navData.data[current];

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        navData = (PromoPopupNavigationData)navigationData;
        Next();
    }

    /// <summary>Toys are always introduced; offers only up to the limit.</summary>
    void Next()
    {
        do current++;
        while (current < navData.data.Count && !(Shown.IsAvailable() && (displayed == 0 || displayed + Shown.DisplayedInc <= PromoPopupManager.Limit)));
        if (current >= navData.data.Count) Close();
        else Display(Shown);
    }

    void See()
    {
        displayed += Shown.DisplayedInc;
        if (!navData.seenNotIgnored) return;
        PromoPopupManager.GetInstance()!.OnPopupSeen(Shown, navData.time);
        if (Shown is ShopPromoPopupData offers) ShopManager.GetInstance()!.AddItemSaves(offers.shops);
    }

    public override void OnReturnButton()
    {
        if (!IsSettled || !CanClickToClose()) return;
        See();
        Next();
    }

    void SeePopupAndClose()
    {
        See();
        Close();
    }

    void SelectPurchase(UiShopItem item)
    {
        var redirect = ((ShopPromoPopupData)Shown).redirect;
        if (item.ShopData.IsCustom()) Leave(new MenuCustomPack.NavData(item.Purchase));
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.InstantPurchase) item.Purchase.OnPurchaseConfirmed();
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.None) PopupManager.OpenPopup(new ShopPurchaseData(item.Purchase) { onDetailMenu = SeePopupAndClose });
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.SeasonPass && UserInfo.Get()!.GetMissionsStatusManager().GetCurrentSeasonPass() is { } season) Leave(new MenuSeasonPass.NavigationData(season));
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.RoyalPass && item.ShopData.GetMissionListShortcut() is { } missions) Leave(new MenuMissions.NavigationData(missions));
    }

    void Leave(NavigationLayerData destination)
    {
        SeePopupAndClose();
        MenuLoader.GetInstance()!.OpenMenu(destination);
    }

    void OnMoreInfos() => Leave(new UnitDetailMenuData(UserInfo.Get()!.GetUnitManager().GetUnitConfig(((UnitPromoPopupData)Shown).unit), ((UnitPromoPopupData)Shown).unit));

    /// <summary>What was bought shows itself; nobody should have to close an offer that he took.</summary>
    void OnShopDone(Notification notification)
    {
        if (Shown is ShopPromoPopupData offers && offers.shops.Contains(((ShopDoneNotification)notification).shopData)) SeePopupAndClose();
    }

    protected override void OnEnabled() => NotificationManager.GetInstance()?.AddListener(Notification.Type.SHOP_DONE, OnShopDone, ignorePreviousNotifications: true);
    protected override void OnDisabled() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.SHOP_DONE, OnShopDone);
}
