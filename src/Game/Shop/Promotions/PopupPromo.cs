namespace TinAndThread;

/// <summary>Presents offers and toys one after the other.</summary>
public sealed partial class PopupPromo : BasePopup
{
    PromoPopupNavigationData navData = null!;
    bool headersChanged;

    public PromoPopupData Shown { get; private set; } = null!;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        navData = (PromoPopupNavigationData)navigationData;
        DisplayNext();
    }

    void DisplayNext()
    {
        if (navData.FindShown() is not { } next)
        {
            Close();
            return;
        }
        Shown = next;
        navData.Open();
        ShowHeaders(next.headers);
        Display(next);
        Unsettle();
    }

    /// <summary>An offer may need other counters than the menu below.</summary>
    void ShowHeaders(List<HeaderParam> headers)
    {
        if (headers.Count == 0 && !headersChanged || MenuManager.GetInstance()?.CurrentMenu is not { } menu) return;
        headersChanged = headers.Count > 0;
        menu.ShowHeaders(headersChanged ? headers : menu.headers);
        isUnderHeader = headersChanged;
        MenuManager.GetInstance()!.UpdateHeaderOrder(isUnderHeader);
    }

    public override void Close()
    {
        ShowHeaders([]);
        base.Close();
    }

    public override void OnReturnButton()
    {
        if (!IsSettled || !CanClickToClose()) return;
        navData.See();
        DisplayNext();
    }

    /// <summary>Makes room for another page. Whatever is left greets the player when he comes back.</summary>
    public void TemporaryClose()
    {
        if (!this.Exists()) return;
        if (navData.GoesOn) PromoPopupManager.GetInstance()!.WaitingPopup(navData);
        Close();
    }

    void SeePopupAndClose()
    {
        navData.See();
        TemporaryClose();
    }

    void SelectPurchase(UiShopItem item)
    {
        var redirect = ((ShopPromoPopupData)Shown).redirect;
        item.Purchase.MenuCallback = TemporaryClose;
        if (item.ShopData.IsCustom()) Leave(new MenuCustomPack.NavData(item.Purchase));
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.InstantPurchase) item.Purchase.OnPurchaseConfirmed();
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.None) PopupManager.OpenPopup(new ShopPurchaseData(item.Purchase) { onDetailMenu = TemporaryClose });
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.SeasonPass && UserInfo.Get()!.GetMissionsStatusManager().GetCurrentSeasonPass() is { } season) Leave(new MenuSeasonPass.NavigationData(season, openPremiumRewards: true));
        else if (redirect == ShopPromoPopupData.ShopPopupRedirect.RoyalPass && item.ShopData.GetMissionListShortcut() is { } missions) Leave(MenuMissions.WithOffer(missions));
    }

    void Leave(NavigationLayerData destination)
    {
        SeePopupAndClose();
        MenuLoader.GetInstance()!.OpenMenu(destination);
    }

    void OnMoreInfos() => Leave(new UnitDetailMenuData(UserInfo.Get()!.GetUnitManager().GetUnitConfig(((UnitPromoPopupData)Shown).unit), ((UnitPromoPopupData)Shown).unit));

    /// <summary>What can't be bought any more leaves the table, and nobody has to close an empty one.</summary>
    void OnShopDone(ShopDoneNotification done)
    {
        if (Shown is not ShopPromoPopupData offers || !offers.shops.Contains(done.shopData)) return;
        if (offers.ForSale.Any())
        {
            Display(Shown);
            return;
        }
        navData.See();
        DisplayNext();
    }

    protected override void OnEnabled() => this.Hears<ShopDoneNotification>([Notification.Type.SHOP_DONE], OnShopDone);
}
