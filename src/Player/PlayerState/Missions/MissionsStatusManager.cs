namespace TinAndThread;

/// <summary>The progress of the missions, by the number of their list.</summary>
public sealed partial class MissionsStatusManager : ProgressFollower<MissionListStatus>
{
    static IReadOnlyDictionary<int, MissionListData> Lists => GameDataManager.Current?.GetMissionListDataList() ?? new Dictionary<int, MissionListData>();

    /// <summary>Every list of the game has its progress, and what was saved of lists that are gone is kept.</summary>
    public void SetMissionsStatus(Dictionary<int, AccountMissionList>? missionsStatus)
    {
        progress.Clear();
        foreach (var id in Lists.Keys) progress[id] = new();
        foreach (var (id, saved) in missionsStatus ?? [])
        {
            progress[id] = new() { eventId = saved.eventId, startTimeTick = saved.startTime.Ticks, endTimeTick = saved.endTime.Ticks };
            Take(progress[id], saved);
        }
        RememberPasses();
        RefreshScheduledEvents();
        StartScheduleListening();
    }

    static void Take(MissionListStatus status, AccountMissionList saved)
    {
        status.criteriaCurrentValue = saved.criteriaStatuses.GroupBy(entry => new MissionListStatusCriteria(entry.type, entry.parameters), entry => entry.value)
            .ToDictionary(counter => counter.Key, counter => counter.Last());
        status.missionCollectedStatus = saved.missionStatus.ToDictionary(entry => entry.Key, entry => entry.Value.collected);
        status.chestCollectedStatus = saved.chestStatus.ToDictionary(entry => entry.Key, entry => entry.Value.collected);
    }

    public void UpdateAccountModel(AccountMissionsManager accountMissionsManager) => accountMissionsManager.missions =
        progress.ToDictionary(entry => entry.Key, entry => new AccountMissionList
        {
            eventId = entry.Value.eventId,
            startTime = new(entry.Value.startTimeTick),
            endTime = new(entry.Value.endTimeTick),
            criteriaStatuses = [.. entry.Value.criteriaCurrentValue.Select(counter => new CriteriaValue { type = counter.Key.type, parameters = [.. counter.Key.parameters], value = counter.Value })],
            missionStatus = Saved(entry.Value.missionCollectedStatus),
            chestStatus = Saved(entry.Value.chestCollectedStatus),
        });

    public void Reset()
    {
        EndScheduleListening();
        progress.Clear();
        seasonPassSaved.Clear();
    }

    public MissionListStatus? GetMissionListStatus(int id) => progress.GetValueOrDefault(id);

    public MissionListStatus GetOrCreateMissionListStatus(int id) => GetOrCreate(id);

    /// <summary>The new value wins, whatever the change took for the old one.</summary>
    public void SetCriteriaNewValue(MissionCriteriaChangeTracer change)
    {
        if (GetMissionListStatus(change.missionListId) is { } status)
        {
            var criteria = new MissionListStatusCriteria(change.type, change.parameters);
            if (status.criteriaCurrentValue.TryGetValue(criteria, out var stored) && stored != change.oldValue)
                Log.Error($"Criteria old value not corresponding : {stored} vs {change.oldValue}");
            status.criteriaCurrentValue[criteria] = change.newValue;
        }
        Announce(change.missionListId);
    }

    public long GetCriteriaCurrentValue(int missionListId, MissionObjectiveType type, List<int> paramList) =>
        GetMissionListStatus(missionListId)?.criteriaCurrentValue.GetValueOrDefault(new((int)type, paramList)) ?? 0;

    public bool IsMissionClaimed(int missionListId, int missionId) => GetMissionListStatus(missionListId)?.missionCollectedStatus.GetValueOrDefault(missionId) == true;
    public bool IsChestClaimed(int missionListId, int chestIndex) => GetMissionListStatus(missionListId)?.chestCollectedStatus.GetValueOrDefault(chestIndex) == true;

    /// <summary>Some steps wait until another one is claimed.</summary>
    public bool IsAvailable(int missionListId, MissionData.Step step) => step.enabled && (step.unlockId < 1 || IsMissionClaimed(missionListId, step.unlockId));

    public void SetMissionsClaimed(int missionListId, List<int> missions)
    {
        if (GetMissionListStatus(missionListId) is not { } status) return;
        foreach (var id in missions) status.missionCollectedStatus[id] = true;
        Announce(missionListId);
    }

    public void SetChestClaimed(int missionListId, List<int> chests)
    {
        if (GetMissionListStatus(missionListId) is not { } status) return;
        foreach (var index in chests) status.chestCollectedStatus[index] = true;
        Announce(missionListId);
    }

    /// <summary>The steps that are done and not yet collected. Passes and side quests offer all at once, the others one of each mission.</summary>
    public int GetNumberOfClaimableMissions(int missionListId)
    {
        if (GetMissionListStatus(missionListId)?.IsActiveAndRunning() != true) return 0;
        if (Lists.GetValueOrDefault(missionListId) is not { } list || !list.IsUnlocked()) return 0;
        var all = list.type is MissionListData.Type.SIDE_QUEST or MissionListData.Type.SEASON_PASS;
        return list.missions.Sum(mission => mission.steps
            .Where(step => !IsMissionClaimed(missionListId, step.id))
            .Take(all ? int.MaxValue : 1)
            .Count(step => IsAvailable(missionListId, step) && mission.IsCompleted(this, missionListId, step.goal)));
    }

    /// <summary>Of several seasons at once only one is shown with the missions.</summary>
    public int GetNumberOfClaimableMissions(bool includeSideQuest)
    {
        var season = GetCurrentSeasonPass();
        return Lists.Values.Where(list => list.type switch
        {
            MissionListData.Type.SIDE_QUEST => includeSideQuest,
            MissionListData.Type.SEASON_PASS => list == season,
            _ => true,
        }).Sum(list => GetNumberOfClaimableMissions(list.internalId));
    }

    /// <summary>Chests that the player's stamps open, and that are still closed.</summary>
    public int GetNumberOfReadyChests(int missionListId)
    {
        if (GetMissionListStatus(missionListId)?.IsActiveAndRunning() != true) return 0;
        if (Lists.GetValueOrDefault(missionListId) is not { chestData: { chestItem: { } stamps } chests } list || !list.IsUnlocked()) return 0;
        var held = UserInfo.Get()!.GetInventoryManager().GetQuantityOfItem(stamps);
        return chests.chestSteps.Where((step, index) => held >= step.currencyValueNeeded && !IsChestClaimed(missionListId, index)).Count();
    }

    /// <summary>Everything that waits to be collected on the page of the missions.</summary>
    public int GetNumberOfGifts(bool includeSideQuest) => GetNumberOfClaimableMissions(includeSideQuest) + Lists.Keys.Sum(GetNumberOfReadyChests);

    /// <summary>Something that missions read from the player's state has changed.</summary>
    public void SetSaveDependentDirty()
    {
        foreach (var list in Lists.Values.Where(list => list.IsSaveDependent() && GetNumberOfClaimableMissions(list.internalId) > 0)) Announce(list.internalId);
    }

    public MissionListData? GetCurrentSeasonPass() => Lists.Values.FirstOrDefault(list =>
        list.type == MissionListData.Type.SEASON_PASS && !IsEventPass(list) && GetMissionListStatus(list.internalId)?.IsActiveAndRunning() == true);

    /// <summary>Events have passes of their own, which open from their pages.</summary>
    static bool IsEventPass(MissionListData list) =>
        list.type == MissionListData.Type.SEASON_PASS && GameDataManager.Current?.GetRegistryEventData().Records.Any(data => data.MissionList == list) == true;

    /// <summary>Whether this is the step that the player works on in its mission.</summary>
    public bool IsShortcutAvailable(MissionListData missionList, int missionId) => missionList.missions
        .Select(mission => mission.steps.Find(step => !IsMissionClaimed(missionList.internalId, step.id)))
        .Any(step => step?.id == missionId && IsAvailable(missionList.internalId, step));

    static Dictionary<int, CollectedValue> Saved(Dictionary<int, bool> collected) =>
        collected.ToDictionary(entry => entry.Key, entry => new CollectedValue { collected = entry.Value });

    protected override int? OwnerOf(ScheduleEvent scheduled) =>
        scheduled.GetDataAsIfKindMatch<MissionScheduleEventData>(ScheduleManager.Kind.Mission)?.missionListId;

    /// <summary>What was gathered for the chests of the last occurrence is worth nothing in the next.</summary>
    protected override void Restart(int id, MissionListStatus status)
    {
        base.Restart(id, status);
        var begun = UserInfo.Get()?.FindBegun(static past => past.missions, id, status.eventId);
        if (begun is not null) Take(status, begun.progress);
        if (Lists.GetValueOrDefault(id)?.chestData.chestItem is { } chestItem) UserInfo.Get()?.GetInventoryManager().BeginPoints(chestItem, begun, ReceivableSourceEnum.MISSION);
    }

    protected override void Announce(int id) => NotificationManager.GetInstance()?.Notify(new MissionListUpdateNotification(id), forced: true);
}
