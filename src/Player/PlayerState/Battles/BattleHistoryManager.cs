/*
 * Keeps the player's win records by region and battle, along with taken towers and the daily count
 * of mirror refreshes. A win enters through FinishBattle, which writes the record, remembers the
 * battle and then looks for unlocks; UpdateBattleHistorySummary does the same with a finished
 * record. The unlock rules read these records, so a record has to be in place before unlocks are
 * checked. Load adopts a saved state and Reset returns to an empty one. Daily limits compare
 * stored day starts with server time, so old counts lapse without a timer.
 */
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The battles that the player has won, and what that opens.</summary>
public sealed partial class BattleHistoryManager
{
    public HashSet<int> takenTowers = [];

    /// <summary>By the region's number.</summary>
    public Dictionary<int, RegionHistorySummary> battleHistorySummaries = [];

    /// <summary>Refreshes of the mirror in the server day that began then.</summary>
    public int mirrorInstantRefreshedToday;
    /// <summary>
    /// 0 means that no day is noted yet, and then the count isn't rolled over.
    /// IncrementMirrorRefreshCount stores the start of the day here, not the moment of the refresh.
    /// </summary>
    public long mirrorInstantRefreshedTime;

    /// <summary>The last win; the screens clear it when they have shown what it changed.</summary>
    [JsonIgnore] public BattleData? lastBeatenBattle;

    /// <summary>Begun last, however it ended; its map opens there, and forgets it.</summary>
    [JsonIgnore] public BattleData? lastFoughtBattle;
    /// <summary>
    /// Filled only by SetTowersTaken, so towers that come with a loaded save are not news.
    /// </summary>
    readonly HashSet<int> newTowersTaken = [];

    /// <summary>An account was loaded.</summary>
    [JsonIgnore] public bool Initialized { get; private set; }

    public void Load(BattleHistoryManager? saved)
    {
        // Without a save everything stays as it was, and Initialized is not set.
        if (saved is null) return;
        // The collections are taken over, not copied: later wins also change the saved object.
        battleHistorySummaries = saved.battleHistorySummaries;
        takenTowers = saved.takenTowers;
        // The order of the arguments matters: reading the count first may move the saved time to
        // today. Three refreshes from yesterday thus arrive as 0 with today's start, not as 0 with
        // yesterday's.
        SetCurrentMirrorRefreshInfo(saved.GetCurrentMirrorRefreshCount(), saved.mirrorInstantRefreshedTime);
        Initialized = true;
    }

    public void Reset()
    {
        // New collections instead of Clear, so that an object whose collections Load took over
        // keeps its contents.
        battleHistorySummaries = [];
        takenTowers = [];
        newTowersTaken.Clear();
        (lastBeatenBattle, lastFoughtBattle) = (null, null);
        SetCurrentMirrorRefreshInfo(0, 0);
        ForgetUnlocks();
        battleProgresses.Clear();
        Initialized = false;
    }

    public void FinishBattle(BattleData battleData, int star, List<int> team)
    {
        // Must come before the unlock check, which reads this record. The call counts as a win
        // whatever the stars are, so it is only for battles won.
        AddBattleHistory(battleData, star, team);
        lastBeatenBattle = battleData;
        CheckUnlockedBattles(battleData.regionDataId, registerNewUnlocks: true);
    }

    /// <summary>The player has come home since: maps open where his way goes on. What a first win has changed is still news there.</summary>
    public void ForgetLastFight()
    {
        lastFoughtBattle = null;
        // A count of 1 is a first win and stays; from the second win on it is dropped. Without a
        // record the comparison is false and the battle stays too.
        if (lastBeatenBattle is { } won && GetBattleHistorySummary(won)?.count > 1) lastBeatenBattle = null;
    }

    /// <summary>Stars of the battles that stars open don't count for the region.</summary>
    public void AddBattleHistory(BattleData battleData, int star, List<int> team)
    {
        if (!battleHistorySummaries.TryGetValue(battleData.regionDataId, out var region)) battleHistorySummaries[battleData.regionDataId] = region = new();
        if (!region.regionBattleHistories.TryGetValue(battleData.internalId, out var record))
            region.regionBattleHistories[battleData.internalId] = record = BattleHistorySummary.Of(battleData.mode);
        // Only the first win sets the time, so this must run before the count goes up.
        if (record.count == 0) record.wonAt = TickSpan.Now;
        record.count++;
        if (battleData.mode is BattleModeEnum.MIRROR or BattleModeEnum.SPECIAL) CountDaily(battleData, record, team);
        // Stands after the counting, because a win with no more stars than before still counts as
        // a win and towards the day.
        if (star <= record.star) return;
        // Only the gain is added: going from 2 stars to 3 raises the region by 1.
        if (battleData.nodeType != BattleNodeEnum.Type.SPOT_STAR) region.totalStars += star - record.star;
        record.star = star;
    }

    static void CountDaily(BattleData battleData, BattleHistorySummary record, List<int> team)
    {
        if (record is MirrorBattleHistorySummary daily)
        {
            var today = TimeSyncManager.GetServerMirrorStartTime();
            (daily.startTime, daily.dailyCount) = daily.startTime < today ? (today, 0) : (daily.startTime, daily.dailyCount + 1);
            // The team is copied, so later changes to the caller's list don't reach the record. An
            // empty team leaves the previous one in place.
            if (battleData.mode == BattleModeEnum.SPECIAL && team.Count > 0) daily.team = [.. team];
        }
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.DAILY_REMAINING_BATTLE), forced: true);
    }

    /// <summary>Takes a record as a whole.</summary>
    public void UpdateBattleHistorySummary(BattleHistorySummary summary, BattleData battleData, bool isBeatenBattle)
    {
        if (!battleHistorySummaries.TryGetValue(battleData.regionDataId, out var region)) battleHistorySummaries[battleData.regionDataId] = region = new();
        // The old record's stars must be read before the next line replaces it. Going from 1 star
        // to 3 adds 2; a record with fewer stars lowers the sum.
        region.totalStars += summary.star - (region.GetBattleHistoryIfExists(battleData.internalId)?.star ?? 0);
        region.regionBattleHistories[battleData.internalId] = summary;
        if (isBeatenBattle)
        {
            lastBeatenBattle = battleData;
            CheckUnlockedBattles(battleData.regionDataId, registerNewUnlocks: true);
        }
        UserInfo.Get()?.GetMissionsStatusManager().SetSaveDependentDirty();
    }

    /// <summary>An event begins anew: the regions that are known start from these records.</summary>
    public void ReplaceBattleHistorySummaries(Dictionary<int, RegionHistorySummary> summaries)
    {
        // Regions without any record so far are passed over.
        foreach (var (regionId, summary) in summaries.Where(entry => battleHistorySummaries.ContainsKey(entry.Key)))
        {
            battleHistorySummaries[regionId] = summary;
            // Forgetting comes first, since RegisterRegion ignores a region it already knows. The
            // new records are in place by then, so the unlocks follow from them.
            ForgetUnlocks(regionId);
            RegisterRegion(regionId);
        }
    }

    /// <summary>The first record of a battle in any region.</summary>
    public BattleHistorySummary? GetBattleHistorySummary(int battleId) =>
        battleHistorySummaries.Values.Select(region => region.GetBattleHistoryIfExists(battleId)).FirstOrDefault(summary => summary is not null);
    public BattleHistorySummary? GetBattleHistorySummary(BattleData battle) => Region(battle.regionDataId)?.GetBattleHistoryIfExists(battle.internalId);
    public BattleHistorySummary? GetBattleHistorySummaryIfBattleCompleted(int regionId, int battleId) => Region(regionId)?.GetBattleHistoryIfBattleCompleted(battleId);
    public Dictionary<int, RegionHistorySummary> GetBattleHistorySummaries() => battleHistorySummaries;
    public bool IsBattleCompleted(int battleId) => IsBattleFinished(battleId);
    /// <summary>
    /// Without a region all of them are searched; the overload below looks only in the battle's own
    /// region.
    /// </summary>
    public bool IsBattleFinished(int battleId) => battleHistorySummaries.Values.Any(region => region.IsBattleCompleted(battleId));
    public bool IsBattleFinished(BattleData battle) => Region(battle.regionDataId)?.IsBattleCompleted(battle.internalId) == true;

    public void SetTowersTaken(HashSet<int>? towers)
    {
        if (towers is null) return;
        // The difference has to be taken before takenTowers is replaced. With 1 and 2 known, a set
        // of 1, 2 and 3 adds only 3; earlier news stays until it is cleared.
        newTowersTaken.UnionWith(towers.Except(takenTowers));
        takenTowers = towers;
    }

    public HashSet<int> GetTowersTaken() => takenTowers;
    public IReadOnlySet<int> GetNewlyUnlockedTowers() => newTowersTaken;
    public void ClearNewlyUnlockedTowers() => newTowersTaken.Clear();

    /// <summary>Mirror battles can be won only so often a day.</summary>
    public bool CanStart(BattleData battle)
    {
        // Other modes, a missing config and a limit of 0 or less all mean no limit.
        if (battle.mode != BattleModeEnum.MIRROR || battle.GetInstantModeConfig() is not { NumPlaysPerDay: > 0 and var limit }) return true;
        if (GetBattleHistorySummaryIfBattleCompleted(battle.regionDataId, battle.internalId) is not MirrorBattleHistorySummary daily) return true;
        // The stored count is reset only by a later win, so the age of its day decides here
        // whether it still applies.
        var isOver = daily.startTime < TimeSyncManager.GetCurrentServerTime() - GameConstants.mirrorModeRefreshInterval * TimeUnit.HOUR_IN_MS;
        return isOver || daily.dailyCount < limit;
    }

    public int GetCurrentMirrorRefreshCount()
    {
        var today = TimeSyncManager.GetServerMirrorStartTime();
        // Reading also writes: the first call in a new server day sets the count to 0 and notes
        // that day.
        if (mirrorInstantRefreshedTime != 0 && mirrorInstantRefreshedTime < today) SetCurrentMirrorRefreshInfo(0, today);
        return mirrorInstantRefreshedToday;
    }

    /// <summary>
    /// Goes through the getter so that an old day is dropped first: 3 from yesterday becomes 1, not
    /// 4.
    /// </summary>
    public void IncrementMirrorRefreshCount() => SetCurrentMirrorRefreshInfo(GetCurrentMirrorRefreshCount() + 1, TimeSyncManager.GetServerMirrorStartTime());
    public long GetCurrentMirrorRefreshTime() => mirrorInstantRefreshedTime;
    public void SetCurrentMirrorRefreshInfo(int value, long refreshTime) => (mirrorInstantRefreshedToday, mirrorInstantRefreshedTime) = (value, refreshTime);

    /// <summary>
    /// Null for a region without records, which callers must allow for.
    /// </summary>
    RegionHistorySummary? Region(int id) => battleHistorySummaries.GetValueOrDefault(id);
}
