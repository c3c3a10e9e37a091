namespace TinAndThread;

/// <summary>The progress of one mission list within one occurrence of the schedule.</summary>
public sealed class MissionListStatus : ScheduledProgress
{
    public Dictionary<MissionListStatusCriteria, long> criteriaCurrentValue = [];

    /// <summary>By the id of the step.</summary>
    public Dictionary<int, bool> missionCollectedStatus = [];

    /// <summary>By the place of the chest.</summary>
    public Dictionary<int, bool> chestCollectedStatus = [];

    public override void ResetProgression()
    {
        criteriaCurrentValue.Clear();
        missionCollectedStatus.Clear();
        chestCollectedStatus.Clear();
    }
}
