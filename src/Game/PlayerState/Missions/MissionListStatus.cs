namespace TinAndThread;

/// <summary>The progress of one mission list.</summary>
public sealed partial class MissionListStatus
{
    /// <summary>The occurrence of the schedule that the list follows; 0 is none.</summary>
    public int eventId;
    public long startTime;
    public long endTime;
    public Dictionary<MissionListStatusCriteria, long> criteriaCurrentValue = [];

    /// <summary>By the id of the step.</summary>
    public Dictionary<int, bool> missionCollectedStatus = [];

    public bool IsActiveAndRunning() => eventId != 0 && TickSpan.IsRunning(startTime, endTime);
    public long getMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTime);
}
