namespace TinAndThread;

/// <summary>What the player has bought.</summary>
public static partial class OfflineHelper
{
    public static AccountShopRecord GetOrCreateAccountShopRecord(ShopData shop, int sectionId)
    {
        var shops = Player.GetAccountShopManager();
        if (shops.GetShopRecord(shop.internalId) is { } known) return known;
        var isScheduled = shop.IsScheduled || Data.GetRegistryShopSectionData().Records.Any(section => section.internalId == sectionId && section.IsScheduled());
        var record = isScheduled ? new AccountShopScheduledRecord() : new AccountShopRecord();
        shops.Update(shop.internalId, record);
        return record;
    }

    /// <summary>The occurrence in which a scheduled offer runs now; none for others.</summary>
    public static ScheduleEvent? FindOccurrence(ShopData shop) =>
        ShopManager.GetInstance()?.GetShopScheduled(shop.IsScheduled ? shop.SchedulerId : shop.FindSection()) is { } scheduler
            ? ScheduleManager.GetInstance()?.GetEventInfo(scheduler.eventId) : null;

    /// <summary>Counts a purchase. An offer that opens by the schedule counts anew in each occurrence; without one it cannot be bought.</summary>
    public static bool UpdateShopRecord(AccountShopRecord record, ShopData shop)
    {
        var occurrence = record is AccountShopScheduledRecord ? FindOccurrence(shop) : null;
        if (record is AccountShopScheduledRecord scheduled)
        {
            if (occurrence is null) return false;
            scheduled.countDuringScheduler = scheduled.eventId == occurrence.id ? scheduled.countDuringScheduler + 1 : 1;
            (scheduled.eventId, scheduled.endTimeTick) = (occurrence.id, occurrence.endTimeTicks);
        }
        record.count++;
        record.lastBuyTimestamp = TimeSyncManager.GetCurrentServerTime();
        return true;
    }
}
