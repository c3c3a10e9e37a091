namespace TinAndThread;

/// <summary>What the player has bought.</summary>
public static partial class OfflineHelper
{
    /// <summary>A new record joins the account with the first purchase that it counts.</summary>
    public static AccountShopRecord GetOrCreateAccountShopRecord(ShopData shop)
    {
        var known = Player.GetAccountShopManager().GetShopRecord(shop.internalId);
        if (known is AccountShopScheduledRecord == shop.ComesBack) return known ?? new();

        // Also an offer that was once sold on another shelf: without a schedule, or only with one.
        var record = shop.ComesBack ? new AccountShopScheduledRecord() : new AccountShopRecord();
        if (known is not null) (record.count, record.lastBuyTimestamp, record.adsRecord) = (known.count, known.lastBuyTimestamp, known.adsRecord);
        return record;
    }

    /// <summary>Counts a purchase. An offer that opens by the schedule counts anew in each occurrence; without one it cannot be bought.</summary>
    public static bool UpdateShopRecord(AccountShopRecord record, ShopData shop)
    {
        var occurrence = record is AccountShopScheduledRecord ? ShopManager.GetWindow(shop) : null;
        if (record is AccountShopScheduledRecord scheduled)
        {
            if (occurrence is null) return false;
            scheduled.countDuringScheduler = scheduled.eventId == occurrence.id ? scheduled.countDuringScheduler + 1 : 1;
            (scheduled.eventId, scheduled.endTimeTick) = (occurrence.id, occurrence.endTimeTicks);
        }
        Count(record, shop);
        return true;
    }

    static void Count(AccountShopRecord record, ShopData shop)
    {
        record.count++;
        record.lastBuyTimestamp = TimeSyncManager.GetCurrentServerTime();
        Player.GetAccountShopManager().Update(shop.internalId, record);
    }

    /// <summary>Counts a watched ad. Soon after the one before it counts against the ad's limit, later it begins anew.</summary>
    public static void UpdateAdsRecord(AccountShopRecord record, ShopData shop)
    {
        var ads = record.adsRecord ??= new AccountShopAdsRecord();
        // The film may have ended after the time of the offer.
        if (!UpdateShopRecord(record, shop)) Count(record, shop);
        var period = shop.GetConfig<ShopAdsConfig>() is { } ad ? TimeUnit.GetDurationInMilliseconds((int)ad.refreshTimeUnit, ad.refreshTime) : 0;
        var isSoonAfterTheLast = ads.lastBuyTimestamp != 0 && record.lastBuyTimestamp < ads.lastBuyTimestamp + period;
        ads.currentCount = isSoonAfterTheLast ? ads.currentCount + 1 : 1;
        ads.count++;
        ads.lastBuyTimestamp = record.lastBuyTimestamp;
    }
}
