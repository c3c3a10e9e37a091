/*
 * Holds a player's score and rank, alone or paired with the key of the board they belong to.
 */
namespace TinAndThread;

/// <summary>One player's place on a leaderboard.</summary>
public sealed class NetworkLeaderboardData
{
    public long score;
    public string player = "";
    public int rank;
}

public sealed class NetworkLeaderboardStateData
{
    public string leaderboardKey = "";
    public NetworkLeaderboardData leaderboardData = new();
}
