namespace TinAndThread;

/// <summary>Progress that counts within one occurrence of the schedule. Times in ticks.</summary>
public abstract class ScheduledProgress
{
    /// <summary>The occurrence; 0 is none.</summary>
    public int eventId;
    public long startTimeTick;
    public long endTimeTick;

    public bool IsActiveAndRunning() => eventId != 0 && TickSpan.IsRunning(startTimeTick, endTimeTick);
    public long getMillisecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);

    /// <summary>No occurrence unbinds it.</summary>
    public virtual void UpdateFromScheduler(ScheduleEvent? scheduled) =>
        (eventId, startTimeTick, endTimeTick) = scheduled is null ? (0, 0, 0) : (scheduled.id, scheduled.startTimeTicks, scheduled.endTimeTicks);

    public abstract void ResetProgression();
}
