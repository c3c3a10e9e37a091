namespace TinAndThread;

/// <summary>One occurrence of something that opens and closes by time.</summary>
public partial class ScheduleEvent
{
    public int id = -1;
    public ScheduleManager.Kind kind;
    public BaseScheduleEventData? data;

    /// <summary>In ticks; 0 is no bound.</summary>
    public long startTimeTicks = -1;
    public long endTimeTicks = -1;

    public bool IsActiveAndRunning() => TickSpan.IsRunning(startTimeTicks, endTimeTicks);
    public bool IsFinished() => endTimeTicks != 0 && TickSpan.Now >= endTimeTicks;

    /// <summary>The data, when the occurrence is of that kind.</summary>
    public T? GetDataAsIfKindMatch<T>(ScheduleManager.Kind wanted) where T : BaseScheduleEventData => kind == wanted ? data as T : null;
}
