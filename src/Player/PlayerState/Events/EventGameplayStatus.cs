namespace TinAndThread;

/// <summary>When an event can be played.</summary>
public sealed class EventGameplayStatus
{
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>The occurrence that it comes from; 0 is none.</summary>
    public int schedulerEventId;

    public void UpdateFromScheduler(ScheduleEvent? scheduled) =>
        (schedulerEventId, startTimeTick, endTimeTick) = (scheduled?.id ?? 0, scheduled?.startTimeTicks ?? 0, scheduled?.endTimeTicks ?? 0);

    public bool IsActiveAndRunning() => schedulerEventId != 0 && TickSpan.IsRunning(startTimeTick, endTimeTick);
    public long GetMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);

    /// <summary>None without an end or outside the time.</summary>
    public string? GetRemainingTime() =>
        endTimeTick == 0 || !IsActiveAndRunning() ? null : TimeSyncManager.GetTimeString(GetMillissecondsBeforeEnd(), upRounded: true);

    /// <summary>Whether another opening of the event takes the place of this one: what runs stays, then comes the next.</summary>
    public bool IsMoreImportant(ScheduleEvent other)
    {
        if (IsActiveAndRunning()) return false;
        if (other.IsActiveAndRunning()) return true;
        if (endTimeTick < TickSpan.Now && endTimeTick < other.startTimeTicks) return true;
        return other.startTimeTicks < startTimeTick && other.startTimeTicks > TickSpan.Now;
    }
}
