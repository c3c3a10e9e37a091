namespace TinAndThread;

/// <summary>One occurrence of something that opens and closes by time.</summary>
public sealed class ScheduleEvent
{
    public int id = -1;

    /// <summary>What comes again and again has one number for all its occurrences; 0 is for what comes once.</summary>
    public int recurringId = -1;
    public ScheduleManager.Kind kind;
    public BaseScheduleEventData? data;

    /// <summary>In ticks; 0 is no bound.</summary>
    public long startTimeTicks = -1;
    public long endTimeTicks = -1;

    public bool IsActiveAndRunning() => TickSpan.IsRunning(startTimeTicks, endTimeTicks);
    public bool IsFinished() => endTimeTicks != 0 && TickSpan.Now >= endTimeTicks;
    public long getMillisecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTicks);
    public long getMillisecondsBeforeStart() => TickSpan.MillisecondsBefore(startTimeTicks);

    /// <summary>None without an end or while it is closed.</summary>
    public string? getRemainingTime() => endTimeTicks != 0 && IsActiveAndRunning() ? TimeSyncManager.GetTimeString(getMillisecondsBeforeEnd(), true) : null;
    public string? getTimeBeforeStart() =>
        startTimeTicks != 0 && !IsFinished() && !IsActiveAndRunning() ? TimeSyncManager.GetTimeString(getMillisecondsBeforeStart(), true) : null;

    /// <summary>The data, when the occurrence is of that kind.</summary>
    public T? GetDataAsIfKindMatch<T>(ScheduleManager.Kind wanted) where T : BaseScheduleEventData => kind == wanted ? data as T : null;

    public bool IsSame(ScheduleEvent other) =>
        (id, recurringId, kind, startTimeTicks, endTimeTicks) == (other.id, other.recurringId, other.kind, other.startTimeTicks, other.endTimeTicks)
        && (data?.Equals(other.data) ?? other.data is null);
}
