namespace TinAndThread;

/// <summary>The player enters an event.</summary>
public sealed class EventStartResponse : BaseLootResponse
{
    public AccountEvent accountEvent = new();

    /// <summary>The player's place on the event's own leaderboard, or on several.</summary>
    public NetworkLeaderboardData? leaderboardData;
    public List<NetworkLeaderboardStateData>? leaderboards;
}
