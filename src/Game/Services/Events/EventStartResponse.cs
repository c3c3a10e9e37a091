namespace TinAndThread;

/// <summary>The player enters an event.</summary>
public sealed class EventStartResponse : BaseLootResponse
{
    public AccountEvent accountEvent = new();
    public AccountCastle? accountCastle;
    public AccountMissionsManager? accountMissionsManager;
    public NetworkLeaderboardData? leaderboardData;

    /// <summary>By the region's number.</summary>
    public Dictionary<int, RegionHistorySummary>? battleHistorySummaries;
    public List<NetworkLeaderboardStateData>? leaderboards;
    public int[]? team;
}
