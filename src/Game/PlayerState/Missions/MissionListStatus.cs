namespace TinAndThread;

/// <summary>The progress of one mission list within one occurrence of the schedule.</summary>
public sealed class MissionListStatus
{
    /// <summary>The occurrence that the list follows; 0 is none.</summary>
    public int eventId;
    public long startTime;
    public long endTime;
    public Dictionary<MissionListStatusCriteria, long> criteriaCurrentValue = [];

    /// <summary>By the id of the step.</summary>
    public Dictionary<int, bool> missionCollectedStatus = [];

    /// <summary>By the place of the chest.</summary>
    public Dictionary<int, bool> chestCollectedStatus = [];

    public bool IsActiveAndRunning() => eventId != 0 && TickSpan.IsRunning(startTime, endTime);
    public long getMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTime);

    public void UpdateFromScheduler(ScheduleEvent? scheduled) =>
        (eventId, startTime, endTime) = scheduled is null ? (0, 0, 0) : (scheduled.id, scheduled.startTimeTicks, scheduled.endTimeTicks);

    public void ResetProgression()
    {
        criteriaCurrentValue.Clear();
        missionCollectedStatus.Clear();
        chestCollectedStatus.Clear();
    }
}
