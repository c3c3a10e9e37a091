/*
 * Holds the status of each mission list and converts it from and to the account's records.
 * SetMissionsStatus fills the map, SetCriteriaNewValue moves the counters, and UpdateAccountModel
 * writes everything out as new records. Claimable steps are worked out on request from the
 * counters, the collected flags and the game data. Lists without a status read as no progress.
 */
namespace TinAndThread;

/// <summary>The progress of the missions, by the number of their list.</summary>
public sealed partial class MissionsStatusManager
{
    readonly Dictionary<int, MissionListStatus> missionListsStatus = [];

    public void SetMissionsStatus(Dictionary<int, AccountMissionList>? missionsStatus)
    {
        // Replaces whatever was held: lists missing from the account are gone, and null leaves the
        // map empty.
        missionListsStatus.Clear();
        foreach (var (id, saved) in missionsStatus ?? [])
            missionListsStatus[id] = new()
            {
                eventId = saved.eventId,
                startTime = saved.startTime.Ticks,
                endTime = saved.endTime.Ticks,
                criteriaCurrentValue = saved.criteriaStatuses.ToDictionary(entry => new MissionListStatusCriteria(entry.type, entry.parameters), entry => entry.value),
                missionCollectedStatus = saved.missionStatus.ToDictionary(entry => entry.Key, entry => entry.Value.collected),
            };
    }

    public void UpdateAccountModel(AccountMissionsManager accountMissionsManager) => accountMissionsManager.missions =
        missionListsStatus.ToDictionary(entry => entry.Key, entry => new AccountMissionList
        {
            eventId = entry.Value.eventId,
            startTime = new(entry.Value.startTime),
            endTime = new(entry.Value.endTime),
            criteriaStatuses = [.. entry.Value.criteriaCurrentValue.Select(counter => new CriteriaValue { type = counter.Key.type, parameters = [.. counter.Key.parameters], value = counter.Value })],
            missionStatus = entry.Value.missionCollectedStatus.ToDictionary(step => step.Key, step => new CollectedValue { collected = step.Value }),
        });

    public void SetCriteriaNewValue(MissionCriteriaChangeTracer change)
    {
        // A counter for a list without a status is dropped, yet the notification below still goes
        // out.
        if (GetMissionListStatus(change.missionListId) is { } status) status.criteriaCurrentValue[new(change.type, change.parameters)] = change.newValue;
        NotificationManager.GetInstance()?.Notify(new MissionListUpdateNotification(change.missionListId), forced: true);
    }

    public void Reset() => missionListsStatus.Clear();

    public MissionListStatus? GetMissionListStatus(int id) => missionListsStatus.GetValueOrDefault(id);

    /// <summary>
    /// A new status is stored with event id 0, so it counts as not running until the schedule binds
    /// it.
    /// </summary>
    public MissionListStatus GetOrCreateMissionListStatus(int id)
    {
        if (!missionListsStatus.TryGetValue(id, out var status)) missionListsStatus[id] = status = new();
        return status;
    }

    /// <summary>
    /// An unknown list and a counter never set both give 0.
    /// </summary>
    public long GetCriteriaCurrentValue(int missionListId, MissionObjectiveType type, List<int> paramList) =>
        GetMissionListStatus(missionListId)?.criteriaCurrentValue.GetValueOrDefault(new((int)type, paramList)) ?? 0;

    public bool IsMissionClaimed(int missionListId, int missionId) => GetMissionListStatus(missionListId)?.missionCollectedStatus.GetValueOrDefault(missionId) == true;

    /// <summary>The steps that are done and not yet collected. Passes and side quests offer all at once, the others one of each mission.</summary>
    public int GetNumberOfClaimableMissions(int missionListId)
    {
        // Nothing can be claimed outside the occurrence's time, even if steps are done.
        if (GetMissionListStatus(missionListId)?.IsActiveAndRunning() != true) return 0;
        if (GameDataManager.Current?.GetMissionListDataList().GetValueOrDefault(missionListId) is not { } list || !list.IsUnlocked()) return 0;
        var all = list.type is MissionListData.Type.SIDE_QUEST or MissionListData.Type.SEASON_PASS;
        // Take stands before Count, so for ordinary lists only the first uncollected step of each
        // mission is tested. With step 1 collected and steps 2 and 3 done, an ordinary list counts
        // 1 and a pass 2. If step 2 is not done, the ordinary list counts 0 whatever step 3 says.
        return list.missions.Sum(mission => mission.steps
            .Where(step => !IsMissionClaimed(missionListId, step.id))
            .Take(all ? int.MaxValue : 1)
            .Count(step => step.enabled && mission.IsCompleted(this, missionListId, step.goal)));
    }
}
