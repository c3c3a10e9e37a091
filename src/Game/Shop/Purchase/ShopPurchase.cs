namespace TinAndThread;

/// <summary>
/// Gets one offer for the player, for money of the game, for a sponsor's card or for nothing: from the confirmation to the reward.
/// </summary>
public sealed partial class ShopPurchase(ShopData shopData, int shopSectionId, string mode)
{
    public enum PurchaseError { Nothing, MaxPull, Lacking, NotRefresh, Expire }

    const string Title = "ERROR_SHOP_GACHA_TITLE";

    bool purchaseRunning;

    public ShopData ShopData => shopData;

    /// <summary>Called before the player is led to another page.</summary>
    public Action? MenuCallback { get; set; }

    /// <summary>What the player put into a pack.</summary>
    public List<GroupPairId> Choices { get; set; } = [];

    /// <summary>See <see cref="ShopManager.GetExpiringTime"/>.</summary>
    public long ExpiringTime => ShopManager.GetExpiringTime(shopData);

    public (PurchaseError Error, ItemData? Lacking) CanConfirm()
    {
        var check = ShopManager.GetInstance()!.CanDoShop(shopData);
        var error = check.atMaxPull ? PurchaseError.MaxPull
            : check.lackingResource is not null ? PurchaseError.Lacking
            : !check.IsAvailable() ? PurchaseError.NotRefresh
            : ExpiringTime == 0 ? PurchaseError.Expire
            : PurchaseError.Nothing;
        return (error, check.lackingResource);
    }

    /// <summary>Tells what stands against it, or gets the offer.</summary>
    public void OnPurchaseConfirmed()
    {
        if (purchaseRunning) return;
        var (error, lacking) = CanConfirm();
        switch (error)
        {
            case PurchaseError.MaxPull: GenericErrorPopup.ShowError(Title, "ERROR_SHOP_MAX_PULL"); break;
            case PurchaseError.Lacking when lacking is CurrencyItemData money: GenericErrorPopup.ShowError(Title, "ERROR_NOT_ENOUGH_" + money.currencyType); break;
            case PurchaseError.Lacking: GenericErrorPopup.ShowError(Title, ("NOT_ENOUGH_ITEM", TextProvider.GetText(lacking!.nameLoca))); break;
            case PurchaseError.NotRefresh: GenericErrorPopup.ShowError(Title, "ERROR_SHOP_NOT_REFRESHED"); break;
            case PurchaseError.Expire:
                PopupManager.NotifyUserLoca("SHOP_NOTIFICATION_EXPIRED");
                PopupManager.GoBack();
                break;
            default:
                // A greeting stays for its other offers; whatever else asked has its answer.
                var confirmation = MenuManager.GetInstance()?.ActivePopup is { } popup and not PopupPromo ? popup : null;
                if (shopData.GetCurrencyMode() == ShopData.CurrencyMode.ADS) WatchAd(confirmation);
                else Buy(confirmation);
                break;
        }
    }

    void Buy(BasePopup? confirmation)
    {
        purchaseRunning = true;
        var request = new ShopGachaRequest { shopId = shopData.internalId, listId = shopSectionId, scope = (int)shopData.scope, lootGroupChoices = Choices };
        ShopNetworkHelper.DoShopGacha(request, result =>
        {
            purchaseRunning = false;
            if (result is not { error: null, responseData: ShopResponse response })
            {
                GenericErrorPopup.ShowError(Title, result?.error ?? ServerError.UNKOWN_ERROR);
                return;
            }
            confirmation?.OnReturnButton();
            Announce(response, $"{request.transaction_id}");
            if (OpensChest(response)) OpenChests(response);
            else ShowResult(response);
            if (shopData.IsFree()) LocalNotificationsManager.GetInstance()!.UpdateFreeGachaNotification();
            else TrackingManager.UseGemsEvent(shopData.GetConfig<VirtualCurrencyConfig>()!);
            UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.SHOP);
        });
    }

    void Announce(ShopResponse response, string transactionId = "")
    {
        new ShopTransactionData(shopData, response, transactionId, mode).RecordEvent();
        NotificationManager.GetInstance()?.Notify(new ShopDoneNotification(shopData, response.shopRecord));
        if (!shopData.IsSpecial) return;
        var (opener, time) = response.shopUnlockRecordList.Find(chance => chance.used) is { } spent ? (spent.unlockId, spent.id)
            : (shopData.SchedulerId, (response.shopRecord as AccountShopScheduledRecord)?.eventId ?? -1);
        NotificationManager.GetInstance()?.Notify(new PromoPurchasedNotification(shopData.promoType, new(shopData.internalId, opener, time)));
    }

    /// <summary>Toys and their pieces are revealed one by one, unless everybody knew what was in it.</summary>
    bool OpensChest(ShopResponse response) =>
        shopData.displayChestOnLootUnit && !shopData.IsSimpleLoot() && !shopData.IsCustom() && PopupItemOpeningUtility.ShouldDisplayItemOpening(response.loots) > 0;

    /// <summary>Who buys again at the table of chests stays there.</summary>
    void OpenChests(ShopResponse response)
    {
        var many = new MenuMultiGacha.NavigationData(response.loots, this);
        MenuCallback?.Invoke();
        if (MenuManager.GetInstance()?.GetCurrentMenu<MenuMultiGacha>() is { } table) table.Init(many);
        else MenuLoader.GetInstance()!.OpenMenu(PopupItemOpeningUtility.ShouldDisplayItemOpening(response.loots) > 1 ? many : new MenuGacha.NavigationData(response.loots, shopData));
    }

    void ShowResult(ShopResponse response)
    {
        if (CollectedLoots.ToysIn(response).Count > 0) MenuCallback?.Invoke();
        CollectedLoots.ShowPopup(response);
    }
}
