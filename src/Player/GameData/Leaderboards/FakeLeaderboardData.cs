namespace TinAndThread;

/// <summary>A ranking of made-up players, listed from the highest score down.</summary>
public sealed partial class FakeLeaderboardData : DataAsset
{
    public List<PlayerData> players = [];

    /// <summary>A score stands before every player who has no more.</summary>
    public int GetFakeRank(long score) => players.TakeWhile(player => player.score > score).Count() + 1;

    /// <summary>All of them, and the player among them.</summary>
    public List<EventBoard.Place> GetPlaces(long score)
    {
        var own = GetFakeRank(score);
        List<EventBoard.Place> places = [.. players.Select((player, i) => new EventBoard.Place(i + 1 < own ? i + 1 : i + 2, player, null, player.score))];
        places.Insert(own - 1, new(own, null, null, score));
        return places;
    }
}
