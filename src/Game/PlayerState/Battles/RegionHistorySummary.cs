/*
 * Counts a battle as completed once its record exists with a count above 0; BattleHistoryManager
 * builds the player's progress on that.
 */
namespace TinAndThread;

public sealed partial class RegionHistorySummary
{
    /// <summary>By the battle's number.</summary>
    public Dictionary<int, BattleHistorySummary> regionBattleHistories = [];
    public int totalStars;

    public bool IsBattleCompleted(int id) => regionBattleHistories.GetValueOrDefault(id) is { count: > 0 };
}
