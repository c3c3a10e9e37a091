/*
 * Decides for each kind of reminder whether to schedule one, and for when. An update method first
 * takes the old notification back, then checks what its kind depends on, and hands a local time to
 * ScheduleLocalNotification, which drops times that are not in the future. So a method that stops
 * after the first step leaves none of its kind scheduled. Times from the server pass through
 * ToLocal, while remaining milliseconds are simply added to Now.
 */
namespace TinAndThread;

public sealed partial class LocalNotificationsManager
{
    static DateTime Now => TimeSyncManager.GetCurrentLocalTimeAsDateTime();

    public void UpdateInactiveNotifications()
    {
        if (platform is null) return;
        ClearInactiveNotifications();
        for (var i = 0; i < inactiveNotificationTimers.Count; i++)
        {
            var hours = inactiveNotificationTimers[i];
            // Debugging turns days into minutes by whole division: 72 hours become 3 minutes, and
            // anything under 24 becomes 0, which is not scheduled.
            ScheduleLocalNotification("NOTIFICATION_INACTIVE_TITLE", "NOTIFICATION_INACTIVE_TEXT",
                debugNotifications ? Now.AddMinutes(hours / 24) : Now.AddHours(hours), LocalNotificationIds.NOT_CONNECTED_ID + i, Channel.GENERIC);
        }
    }

    /// <summary>
    /// With three timers this clears the ids 56 to 61, though only 56 to 58 are in use.
    /// </summary>
    public void ClearInactiveNotifications()
    {
        // Twice as many as there are now: the list may have been longer before.
        for (var i = 0; i < inactiveNotificationTimers.Count * 2; i++) ClearNotification(LocalNotificationIds.NOT_CONNECTED_ID + i);
    }

    public void UpdateIdleNotification()
    {
        if (!Begin(LocalNotificationIds.IDLE_FULL, enableIdleNotifications) || UserInfo.Get()?.GetIdleManager() is not { } idle) return;
        if (idle.IsStarted())
            ScheduleLocalNotification("NOTIFICATION_IDLE_FULL_TITLE", "NOTIFICATION_IDLE_FULL_TEXT", ToLocal(idle.GetFullTime()), LocalNotificationIds.IDLE_FULL, Channel.IDLE);
    }

    /// <summary>When the castle of the house is built anew, for whoever climbs in it. At the start of a session he stands in none yet.</summary>
    public void UpdateResetCastleNotification()
    {
        if (!Begin(LocalNotificationIds.RESET_CASTLE, enableResetcastleNotifications) || GameDataManager.Current is not { } data) return;
        if (UserInfo.Get()?.GetCastleHistoryManager().GetAccountCastle(data.GetCastleId()) is { } run && run.IsActiveAndRunning() && HasEnd(run.getMillisecondsBeforeEnd()))
            ScheduleLocalNotification("NOTIFICATION_RESET_CASTLE_TITLE", "NOTIFICATION_RESET_CASTLE_TEXT",
                Now.AddMilliseconds(run.getMillisecondsBeforeEnd()), LocalNotificationIds.RESET_CASTLE, Channel.RESET_CASTLE);
    }

    /// <summary>Of several lists that end, the last one is announced.</summary>
    public void UpdateMissionNotification()
    {
        if (!Begin(LocalNotificationIds.MISSION, enableMissionNotifications) || UserInfo.Get()?.GetMissionsStatusManager() is not { } missions) return;
        // Each match is scheduled under the same id, so a later one replaces an earlier one. The
        // time is the end less minuteBeforeNotification: with 90 minutes left and 60 before, it
        // comes in 30. With only 45 left that moment has passed, and a notification from an
        // earlier list stays.
        foreach (var (id, list) in GameDataManager.Current?.GetMissionListDataList() ?? new Dictionary<int, MissionListData>())
            if (list.NeedToBeNotify() && missions.GetMissionListStatus(id) is { } status && status.IsActiveAndRunning() && HasEnd(status.getMillisecondsBeforeEnd()))
                ScheduleLocalNotification(list.titleLocalNotification, list.descriptionLocalNotification,
                    Now.AddMilliseconds(status.getMillisecondsBeforeEnd()).AddMinutes(-list.minuteBeforeNotification), LocalNotificationIds.MISSION, Channel.MISSION);
    }

    public void UpdateFreeGachaNotification()
    {
        if (!Begin(LocalNotificationIds.FREE_GACHA, enableFreeGachaNotifications) || ShopManager.GetInstance() is not { } shop) return;
        // Takes the first free offer that isn't locked; if there is none, the old reminder is
        // already gone and no new one comes.
        if (ShopManager.GetShopSections().SelectMany(section => section.shopDatas).FirstOrDefault(offer => offer.IsFree() && offer.IsNotLocked()) is not { } free)
        {
            Log.Error("No free shop data found");
            return;
        }
        var refresh = shop.GetActiveRefreshTime(free);
        // Both are server times here; only the time handed on is turned into local time.
        if (TimeSyncManager.GetCurrentServerTime() < refresh)
            ScheduleLocalNotification("NOTIFICATION_FREE_GACHA_TITLE", "NOTIFICATION_FREE_GACHA_TEXT", ToLocal(refresh), LocalNotificationIds.FREE_GACHA, Channel.FREE_GACHA);
    }

    /// <summary>Takes the old one back; false when no new one is wanted.</summary>
    bool Begin(int id, bool isEnabled)
    {
        // Comes before the test, so that a kind which was switched off also loses what was
        // scheduled earlier.
        ClearNotification(id);
        return platform is not null && isEnabled;
    }

    /// <summary>
    /// The largest long means that there is no end; added to Now as milliseconds it would throw, so
    /// callers ask here first.
    /// </summary>
    static bool HasEnd(long millisecondsBeforeEnd) => millisecondsBeforeEnd != long.MaxValue;
    static DateTime ToLocal(long serverTime) => TimeSyncManager.MillisecondsToDateTime(TimeSyncManager.GetLocalTimeByOffset(serverTime));
}
