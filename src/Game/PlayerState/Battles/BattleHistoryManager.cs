using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The battles that the player has won.</summary>
public sealed partial class BattleHistoryManager
{
    /// <summary>By the region's number.</summary>
    public Dictionary<int, RegionHistorySummary> battleHistorySummaries = [];

    /// <summary>An account was loaded.</summary>
    [JsonIgnore] public bool Initialized { get; private set; }

    public void Load(BattleHistoryManager? saved)
    {
        if (saved is null) return;
        battleHistorySummaries = saved.battleHistorySummaries;
        Initialized = true;
    }

    public void Reset()
    {
        battleHistorySummaries = [];
        Initialized = false;
    }

    /// <summary>The first record of a battle in any region.</summary>
    public BattleHistorySummary? GetBattleHistorySummary(int battleId) =>
        battleHistorySummaries.Values.Select(region => region.regionBattleHistories.GetValueOrDefault(battleId)).FirstOrDefault(summary => summary is not null);

    bool IsCompleted(RegionData region, int battleId) => battleHistorySummaries.GetValueOrDefault(region.internalId)?.IsBattleCompleted(battleId) == true;

    /// <summary>How many regions are finished from the first on.</summary>
    public int GetCompletedRegionCount(RegionListData? list) => list?.regionList.TakeWhile(region => IsCompleted(region, region.EndBattleId)).Count() ?? 0;

    /// <summary>How many battles are won from the first on.</summary>
    public int GetLastBeatenBattleIndex(RegionData region) => region.GetBattleDatas().TakeWhile(battle => battle is not null && IsCompleted(region, battle.internalId)).Count();
    public int GetLastBeatenBattleIndex(RegionListData? list) => list?.regionList.Select(GetLastBeatenBattleIndex).TakeWhile(count => count > 0).Sum() ?? 0;

    public bool IsBattleFinished(int battleId) => battleHistorySummaries.Values.Any(region => region.IsBattleCompleted(battleId));
}
