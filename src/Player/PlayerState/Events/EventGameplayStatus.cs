namespace TinAndThread;

/// <summary>When an event can be played.</summary>
public sealed partial class EventGameplayStatus
{
    public long startTimeTick;
    public long endTimeTick;

    /// <summary>The occurrence that it comes from; 0 is none.</summary>
    public int schedulerEventId;

    public bool IsActiveAndRunning() => schedulerEventId != 0 && TickSpan.IsRunning(startTimeTick, endTimeTick);

    /// <summary>None without an end or outside the time.</summary>
    public string? GetRemainingTime() =>
        endTimeTick == 0 || !IsActiveAndRunning() ? null : TimeSyncManager.GetTimeString(TickSpan.MillisecondsBefore(endTimeTick), upRounded: true);
}
