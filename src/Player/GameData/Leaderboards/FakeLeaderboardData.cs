namespace TinAndThread;

/// <summary>A ranking of made-up players, listed from the highest score down.</summary>
public sealed partial class FakeLeaderboardData : DataAsset
{
    public List<PlayerData> players = [];

    /// <summary>A score stands before every player who has no more.</summary>
    public int GetFakeRank(long score) => players.TakeWhile(player => player.score > score).Count() + 1;
}
