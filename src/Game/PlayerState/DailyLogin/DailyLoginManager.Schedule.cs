/*
 * Binds each login calendar to one scheduled occurrence and restarts its progress when that
 * occurrence changes. A refresh first takes over new times for the bound occurrence, then searches
 * the schedule if nothing usable is bound. Schedule notifications lead into the same choice, made
 * by CheckIfBestSuitedScheduleEvent: a running occurrence wins, otherwise the nearest one to come.
 * Both paths change the status objects in dailyCalendarMap in place.
 */
namespace TinAndThread;

/// <summary>Keeps every calendar bound to the occurrence that suits it best. A new occurrence begins at the first day.</summary>
public sealed partial class DailyLoginManager
{
    public void RefreshScheduledEvents()
    {
        foreach (var (id, status) in dailyCalendarMap) RefreshScheduledEvent(id, status);
    }

    public void RefreshScheduledEvent(int dailyListId, DailyLoginStatus dailyLoginStatus)
    {
        if (ScheduleManager.GetInstance() is not { } schedule) return;
        var before = dailyLoginStatus.eventId;
        if (before != 0 && schedule.GetEventInfo(before) is { } known) dailyLoginStatus.UpdateFromScheduler(known, DataOf(known));
        // The search runs only when the calendar is unbound, its occurrence has left the schedule
        // or it is not running. Any stops at the first candidate that returns true.
        if (before == 0 || schedule.GetEventInfo(before) is null || !dailyLoginStatus.IsActiveAndRunning())
            _ = schedule.eventList.Values.Any(scheduled =>
                DataOf(scheduled) is { } data && data.dailyListId == dailyListId && CheckIfBestSuitedScheduleEvent(scheduled, dailyLoginStatus, data));
        // Binding an unbound calendar or choosing a future occurrence leaves progress alone, so
        // the change of id is checked here.
        if (dailyLoginStatus.eventId != before && dailyLoginStatus.eventId > 0) dailyLoginStatus.ResetProgression();
    }

    /// <summary>May bind the calendar to the occurrence. Whether the search can end.</summary>
    public bool CheckIfBestSuitedScheduleEvent(ScheduleEvent scheduleEvent, DailyLoginStatus dailyLoginStatus, DailyLoginScheduleEventData data)
    {
        var status = dailyLoginStatus;
        if (status.eventId == 0 || status.eventId == scheduleEvent.id)
        {
            status.UpdateFromScheduler(scheduleEvent, data);
            return status.IsActiveAndRunning();
        }
        if (status.IsActiveAndRunning())
        {
            // A running occurrence that the schedule still knows is kept. If it is gone, only a
            // later start may replace it.
            if (ScheduleManager.GetInstance()?.GetEventInfo(status.eventId) is not null) return true;
            return status.startTimeTick < scheduleEvent.startTimeTicks && Restart();
        }
        if (scheduleEvent.IsActiveAndRunning()) return Restart();
        var now = TickSpan.Now;
        // Picks the nearest start to come. With now at 100 and a bound start of 50, a candidate at
        // 300 is taken, then 200 replaces it, and 250 does not.
        if (now < scheduleEvent.startTimeTicks && (status.startTimeTick < now || scheduleEvent.startTimeTicks < status.startTimeTick))
            status.UpdateFromScheduler(scheduleEvent, data);
        return false;

        bool Restart()
        {
            status.UpdateFromScheduler(scheduleEvent, data);
            status.ResetProgression();
            return status.IsActiveAndRunning();
        }
    }

    public void StartScheduleListening()
    {
        EndScheduleListening();
        NotificationManager.GetInstance()?.AddListener(Notification.Type.SCHEDULEDEVENT_UPDATED, OnScheduleEvent, ignorePreviousNotifications: true);
    }

    public void EndScheduleListening() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.SCHEDULEDEVENT_UPDATED, OnScheduleEvent);

    public void OnScheduleEvent(Notification notification)
    {
        if (notification is not SchedulerNotification changes) return;
        foreach (var removed in changes.removedEvents ?? [])
        {
            if (DataOf(removed) is not { } data || GetDailyLoginStatus(data.dailyListId) is not { } status || status.eventId != removed.id) continue;
            // Looks for a successor first; the calendar is unbound only if it still holds the
            // removed id.
            RefreshScheduledEvent(data.dailyListId, status);
            if (status.eventId == removed.id) status.UpdateFromScheduler(null);
        }
        foreach (var updated in changes.updatedEvents ?? [])
        {
            if (DataOf(updated) is not { } data) continue;
            // A new status has id 0, so the check below binds it at once, running or not.
            if (!dailyCalendarMap.TryGetValue(data.dailyListId, out var status)) dailyCalendarMap[data.dailyListId] = status = new();
            CheckIfBestSuitedScheduleEvent(updated, status, data);
        }
    }

    static DailyLoginScheduleEventData? DataOf(ScheduleEvent scheduled) =>
        scheduled.GetDataAsIfKindMatch<DailyLoginScheduleEventData>(ScheduleManager.Kind.DailyLogin);
}
