namespace TinAndThread;

/// <summary>The battles that the player has won.</summary>
public sealed partial class BattleHistoryManager
{
    /// <summary>By the region's number.</summary>
    public Dictionary<int, RegionHistorySummary> battleHistorySummaries = [];

    public bool IsBattleFinished(int battleId) => battleHistorySummaries.Values.Any(region => region.IsBattleCompleted(battleId));
}
