namespace TinAndThread;

/// <summary>Counts the free and new offers of a shop.</summary>
public sealed class ShopBadge : Badge
{
    public int menuShopId;

    /// <summary>Only what costs nothing: the way into the shop needn't call for every new offer.</summary>
    public bool countsOnlyGifts;
    MenuShopData? data;
    List<ShopSectionData> tracked = [];

    static ShopManager? Shop => ShopManager.GetInstance();

    /// <summary>Follows another shop from now on.</summary>
    public void ChangeMenuID(int menuShopId)
    {
        this.menuShopId = menuShopId;
        data = ShopManager.GetMenuShop(menuShopId);
        Track();
    }

    public static bool IsFreeAvailable(ShopData shopData, long currentTime) =>
        currentTime >= (shopData.GetCurrencyMode() == ShopData.CurrencyMode.ADS ? Shop?.GetActiveAdsRefreshTime(shopData) : Shop?.GetActiveRefreshTime(shopData));

    public static bool IsNewAvailable(ShopData shopData) => Shop?.HasNewBadge(shopData) == true;
    public static bool IsNewAvailable(ShopSectionData section) => Shop?.HasNewBadge(section) == true;

    protected override void OnEnabled()
    {
        data ??= ShopManager.GetMenuShop(menuShopId);
        Track();
        this.Hears([Notification.Type.SHOP_CHECK, Notification.Type.SHOP_UPDATE, Notification.Type.SHOP_REMOVE], Count);
    }

    void Track()
    {
        tracked = [.. data?.tabs.Where(tab => tab.GetState() == TabShopData.State.BASIC).SelectMany(tab => tab.sections) ?? []];
        Count();
    }

    /// <summary>No further than it can show.</summary>
    void Count()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var count = 0;
        foreach (var section in tracked.Where(section => section.IsAvailable() && section.prefab is not null))
        {
            count += section.GetShopDatas().Where(offer => Counts(offer, now)).Take(Math.Max(1, maxValue - count)).Count();
            if (!countsOnlyGifts && IsNewAvailable(section) && ++count >= maxValue) break;
        }
        if (count < maxValue && data?.vipBadge == true && UserInfo.Get()?.VipManager is { } vip) count += Math.Max(0, vip.lvl - vip.lastCollected);
        UpdateText(count);
    }

    bool Counts(ShopData offer, long now)
    {
        if (!offer.IsOpen() || offer.IsHidden || ShopManager.IsAtMaxPull(offer)) return false;
        // A sponsor's card is there for whoever asks.
        if (offer.GetCurrencyMode() == ShopData.CurrencyMode.ADS) return false;
        return offer.IsFree() ? IsFreeAvailable(offer, now) : !countsOnlyGifts && IsNewAvailable(offer);
    }
}
