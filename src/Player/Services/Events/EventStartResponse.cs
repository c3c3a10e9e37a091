namespace TinAndThread;

public class EventBaseRequest : BaseRequest
{
    public int playerEventId = -1;
}

/// <summary>The player enters an event.</summary>
public sealed class EventStartResponse : BaseLootResponse
{
    public AccountEvent accountEvent = new();
    public AccountCastle? accountCastle;
    public AccountMissionsManager? accountMissionsManager;

    /// <summary>The player's place on the event's own leaderboard, or on several.</summary>
    public NetworkLeaderboardData? leaderboardData;
    public List<NetworkLeaderboardStateData>? leaderboards;

    /// <summary>By region.</summary>
    public Dictionary<int, RegionHistorySummary>? battleHistorySummaries;
    public int[]? team;
}
