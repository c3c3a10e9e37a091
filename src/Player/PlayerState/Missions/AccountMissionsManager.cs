namespace TinAndThread;

/// <summary>The saved form of <see cref="MissionsStatusManager"/>.</summary>
public sealed class AccountMissionsManager
{
    /// <summary>By the list's number.</summary>
    public Dictionary<int, AccountMissionList> missions = [];
}

public sealed class AccountMissionList
{
    public int eventId;
    public DateTime startTime;
    public DateTime endTime;
    public List<CriteriaValue> criteriaStatuses = [];
    public Dictionary<int, CollectedValue> missionStatus = [];
    public Dictionary<int, CollectedValue> chestStatus = [];
}

public sealed class CriteriaValue
{
    public int type;
    public List<int> parameters = [];
    public long value;
}

public sealed class CollectedValue
{
    public bool collected;
    public long timeCollected;
}
