namespace TinAndThread;

/// <summary>How far the player is with one calendar in one occurrence of it. Times in ticks.</summary>
public sealed class DailyLoginStatus
{
    /// <summary>The occurrence of the schedule; 0 is none.</summary>
    public int eventId;

    /// <summary>The day of the last collection, by its start in server milliseconds.</summary>
    public long lastDayCollected;
    public int totalCollected;
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>A moment that the calendar announces, as the release of a unit.</summary>
    public long additionalTimer;

    public bool IsActiveAndRunning() => eventId != 0 && TickSpan.IsRunning(startTimeTick, endTimeTick);
    public long GetMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);

    /// <summary>None without an end or outside the time.</summary>
    public string? GetRemainingTime() => endTimeTick != 0 && IsActiveAndRunning() ? TimeSyncManager.GetTimeString(GetMillissecondsBeforeEnd(), true) : null;

    /// <summary>No occurrence unbinds the calendar.</summary>
    public void UpdateFromScheduler(ScheduleEvent? scheduleEvent, DailyLoginScheduleEventData? data = null)
    {
        (eventId, startTimeTick, endTimeTick) = (scheduleEvent?.id ?? 0, scheduleEvent?.startTimeTicks ?? 0, scheduleEvent?.endTimeTicks ?? 0);
        if (scheduleEvent is null) additionalTimer = 0;
        else if (data is { additionalTimer: not "" }) additionalTimer = TimeSyncManager.ParseServerTimeString(data.additionalTimer).Ticks;
    }

    public void ResetProgression() => (lastDayCollected, totalCollected) = (0, 0);
}
