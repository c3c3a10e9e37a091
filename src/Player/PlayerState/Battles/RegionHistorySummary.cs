/*
 * Holds the records of one region's battles and its sum of stars; a battle is completed only with
 * at least one win, so a record with count 0 doesn't suffice.
 */
namespace TinAndThread;

public sealed class RegionHistorySummary
{
    /// <summary>By the battle's number.</summary>
    public Dictionary<int, BattleHistorySummary> regionBattleHistories = [];
    public int totalStars;

    public BattleHistorySummary? GetBattleHistoryIfExists(int id) => regionBattleHistories.GetValueOrDefault(id);
    public BattleHistorySummary? GetBattleHistoryIfBattleCompleted(int id) => GetBattleHistoryIfExists(id) is { count: > 0 } won ? won : null;
    public bool IsBattleCompleted(int id) => GetBattleHistoryIfBattleCompleted(id) is not null;
}
