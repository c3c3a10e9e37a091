namespace TinAndThread;

/// <summary>How far the player is with one calendar in one occurrence of it. Times in ticks.</summary>
public sealed class DailyLoginStatus : ScheduledProgress
{
    /// <summary>The day of the last collection, by its start in server milliseconds.</summary>
    public long lastDayCollected;
    public int totalCollected;

    /// <summary>A moment that the calendar announces, as the release of a unit.</summary>
    public long additionalTimer;

    /// <summary>None without an end or outside the time.</summary>
    public string? GetRemainingTime() => endTimeTick != 0 && IsActiveAndRunning() ? TimeSyncManager.GetTimeString(getMillisecondsBeforeEnd(), true) : null;

    public override void UpdateFromScheduler(ScheduleEvent? scheduled)
    {
        base.UpdateFromScheduler(scheduled);
        if (scheduled is null) additionalTimer = 0;
        else if (scheduled.GetDataAsIfKindMatch<DailyLoginScheduleEventData>(ScheduleManager.Kind.DailyLogin) is { additionalTimer: not "" } data)
            additionalTimer = TimeSyncManager.ParseServerTimeString(data.additionalTimer).Ticks;
    }

    public override void ResetProgression() => (lastDayCollected, totalCollected) = (0, 0);
}
