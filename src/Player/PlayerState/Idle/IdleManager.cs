using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// What the idle towers produce while the player is away. Each item accrues in periods, every one at the number of towers
/// that held when it began. Times in server milliseconds.
/// </summary>
public sealed partial class IdleManager
{
    public int? nextTowerCount;

    /// <summary>By the item's number.</summary>
    public Dictionary<int, IdleStatus> statusMap = [];
    [JsonIgnore] public long startTime = -1;
    [JsonIgnore] public long endTime;
    [JsonIgnore] public int towerCount;

    /// <summary>The battles that hold a tower, in the order taken.</summary>
    public List<int> towerList = [];
    public List<IdleBoost> idleBoosts = [];

    /// <summary>Whether the times and the number of towers were worked out since the last load or collection.</summary>
    bool init;

    static long Now => TimeSyncManager.GetCurrentServerTime();
    static IdleModeLootData? Table => GameDataManager.Current?.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE);

    /// <summary>How long the towers work before the player must collect.</summary>
    internal static long GetIdleDuration() => BaseDuration + (UserInfo.Get()?.VipManager.IdleAfk ?? 0) * TimeUnit.MIN_IN_MS;
    static long BaseDuration => GameConstants.idleModeDuration * TimeUnit.HOUR_IN_MS;

    public void Init()
    {
        init = true;
        startTime = statusMap.Values.Select(status => status.startTime).DefaultIfEmpty(-1).Min();
        endTime = statusMap.Values.Select(status => status.startTime + BaseDuration).DefaultIfEmpty().Max();
        towerCount = statusMap.Values.Select(status => Math.Max(status.towerCount, status.towerOnHold)).Append(towerCount).Max();
    }

    public bool IsStarted() => Derived.statusMap.Count > 0;

    /// <summary>When the pockets are full: friends of the house have larger ones, and hours that were given fill them sooner. 0 before anything is gathered.</summary>
    public long GetFullTime() => statusMap.Values.Select(static status => status.GetEndTime()).DefaultIfEmpty().Max();
    public bool IsFinished() => GetFullTime() is > 0 and var full && Now >= full;
    public bool CanCollect() => IsStarted() && Math.Min(endTime, Now) - startTime >= GetMinimumTimeToDrop();
    public int GetCurrentTowerCount() => Derived.towerCount;
    public List<int> GetTowerList() => towerList;

    /// <summary>In seconds, until something can be collected.</summary>
    public float GetExpectedCollectableTime() => (GetMinimumTimeToDrop() + startTime - Now) / 1000f;

    /// <summary>In seconds, until the towers stop.</summary>
    public float GetExpectedRemainingDuration() => (Derived.endTime - Now) / 1000f + 1;
    public float GetTotalDuration() => IsStarted() ? (endTime - startTime) / 1000f + 1 : 0;

    /// <summary>The work that waits to be collected, with the hours that were given.</summary>
    public long GetGatheredTime() => Derived.statusMap.Values.Select(static status => status.GetTotalDuration(Now)).DefaultIfEmpty().Max();

    /// <summary>Until the first piece of anything is there; -1 when nothing accrues.</summary>
    public long GetMinimumTimeToDrop() =>
        (from entry in Derived.statusMap
         from states in entry.Value.stateList.Values
         where states.Count > 0
         let loot = GetLoot(states[0].towerCount)
         where loot is not null
         select loot.MinimumTimeToDrop(entry.Key)).DefaultIfEmpty(-1).Min();

    /// <summary>What is left of the last boost, and the same less the time before which no other is offered.</summary>
    public (long, long) GetTimers() => idleBoosts is [.., var last]
        ? (last.endTime - Now, last.endTime - Now - GameConstants.idleBoostDurationToUpdate * TimeUnit.HOUR_IN_MS)
        : (0, 0);

    /// <summary>Boosted time counts twice; only whole minutes count.</summary>
    public long GetBoostedTime(long startTime, long endTime) =>
        (endTime - startTime + idleBoosts.Sum(boost => Math.Max(0, Math.Min(boost.endTime, endTime) - Math.Max(boost.startTime, startTime))))
        / TimeUnit.MIN_IN_MS * TimeUnit.MIN_IN_MS;

    /// <summary>A won battle holds a new tower: from now on every item accrues at the rate of all towers.</summary>
    public void AddTower(int battleId)
    {
        towerCount = Derived.towerCount + 1;
        towerList.Add(battleId);
        var now = Now;
        foreach (var loot in GetLoot(towerCount)?.loots ?? [])
        {
            var status = Begin(loot, now);
            if (GameConstants.idleModeUnlockGiftInHour != 0 && (towerCount == 1 || !GameConstants.idleModeUnlockGiftOnlyOnFirstBattle))
                status.UpdateGiftHours(towerCount, GameConstants.idleModeUnlockGiftInHour * TimeUnit.HOUR_IN_MS, now, BaseDuration);
        }
        Init();
    }

    IdleStatus Begin(IdleModeBaseLoot loot, long now)
    {
        if (!statusMap.TryGetValue(loot.itemId, out var status)) statusMap[loot.itemId] = status = new() { startTime = now, towerCount = towerCount };
        status.Add(new() { startTime = now, type = loot.timeUnit, towerCount = towerCount }, now, BaseDuration);
        return status;
    }

    IdleManager Derived
    {
        get
        {
            if (!init) Init();
            return this;
        }
    }

    IdleModeLoot? GetLoot(int towers) => Table?.GetIdleModeLoot(towerList, towers);
}
