namespace TinAndThread;

/// <summary>When the player may buy an offer again.</summary>
public partial class ShopManager
{
    static AccountShopRecord? Record(ShopData offer) => UserInfo.Get()?.GetAccountShopManager().GetShopRecord(offer.internalId);

    /// <summary>Server time from which it can be bought; 0 for now.</summary>
    public long GetActiveRefreshTime(ShopData shopData) => shopData.activeRefreshTime > 0 && Record(shopData) is { } record
        ? record.lastBuyTimestamp + shopData.activeRefreshTime * TimeUnit.MIN_IN_MS : 0;

    /// <summary>The same for an offer that a sponsor pays: so many films in each span of time.</summary>
    public long GetActiveAdsRefreshTime(ShopData shopData)
    {
        if (shopData.GetConfig<ShopAdsConfig>() is not { PlacementId.Length: > 0 } ads || Record(shopData)?.adsRecord is not { lastBuyTimestamp: > 0 } watched) return 0;
        var end = watched.lastBuyTimestamp + TimeUnit.GetDurationInMilliseconds((int)ads.refreshTimeUnit, ads.refreshTime);
        return TimeSyncManager.GetCurrentServerTime() >= end || watched.currentCount < ads.useLimit ? 0 : end;
    }

    /// <summary>Server time from which it can be had again, however it is paid; 0 for now.</summary>
    public long GetNextTime(ShopData shopData) => Math.Max(GetActiveRefreshTime(shopData), GetActiveAdsRefreshTime(shopData));

    /// <summary>Server time at which an offer ends: -1 for one that stays, 0 for one that is not open.</summary>
    public static long GetExpiringTime(ShopData shopData)
    {
        if (shopData.IsUnlock) return GetUnlocked(shopData.UnlockId) is [var first, ..] ? first.endTimestamp : 0;
        return !shopData.ComesBack ? -1 : GetWindow(shopData) switch { null => 0, { endTimeTicks: 0 } => -1, var window => EndOf(window) };
    }

    /// <summary>The time in which an offer that comes back is open now.</summary>
    public static ScheduleEvent? GetWindow(ShopData shopData) => GetShopScheduled(shopData.IsScheduled ? shopData.SchedulerId : shopData.FindSection());

    /// <summary>In server time.</summary>
    static long EndOf(ScheduleEvent window) => window.endTimeTicks == 0 ? long.MaxValue : TimeSyncManager.GetCurrentServerTime() + window.getMillisecondsBeforeEnd();

    public ShopCheckResult CanDoShop(ShopData shopData)
    {
        var result = new ShopCheckResult { atMaxPull = IsAtMaxPull(shopData) };
        if (GetNextTime(shopData) is > 0 and var refresh) result.activeRefreshTime = refresh - TimeSyncManager.GetCurrentServerTime();
        if (shopData.GetConfig<VirtualCurrencyConfig>() is { mode: ShopData.CurrencyMode.VIRTUAL, isFree: false } price)
            result.lackingResource = price.costs.Find(static cost => EventEnergy.GetSpendable(cost.item) < cost.quantity)?.item;
        return result;
    }

    public static bool IsAtMaxPull(ShopData offer) => offer.maxPull > 0 && Record(offer) is { } record && (offer.ComesBack
        ? record is AccountShopScheduledRecord scheduled && scheduled.IsRunning() && scheduled.countDuringScheduler >= offer.maxPull
        : record.count >= offer.maxPull);
}
