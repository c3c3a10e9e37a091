/*
 * Holds the bodies of leaderboard questions: the scores of given players, the entries between two
 * scores, and the ranks that given scores would get. All three name their board through a
 * LeaderboardRequestIdentifier, which adds the app's id to the name.
 */
namespace TinAndThread;

public sealed class LeaderboardRequestIdentifier(string name)
{
    public string appId = StaticGameConfigData.AppId;
    public string name = name;
}

public sealed class LeaderboardPlayersScoreRequest(string name, List<string> players) : BaseRequest
{
    public LeaderboardRequestIdentifier leaderboard = new(name);
    public List<string> players = players;

    public LeaderboardPlayersScoreRequest(string name, string player) : this(name, [player]) { }
}

/// <summary>Who stands between two scores.</summary>
public sealed class LeaderboardRangeRequest(string leaderboardName, long minValue, long maxValue, int limit, bool ascending) : BaseRequest
{
    public LeaderboardRequestIdentifier leaderboard = new(leaderboardName);
    public Query query = new() { limit = limit, ascending = ascending };
    public Range range = new() { maxValue = maxValue, minValue = minValue };

    public sealed class Query
    {
        public bool ascending = true;
        public int limit;
        /// <summary>
        /// Stays 0, the start of the range, unless the caller sets it after construction; the
        /// constructor takes only limit and direction.
        /// </summary>
        public int offset;
    }

    public sealed class Range
    {
        public long maxValue;
        public long minValue;
    }
}

/// <summary>Which ranks scores would have.</summary>
public sealed class LeaderboardRanksRequest(string leaderboardName) : BaseRequest
{
    public LeaderboardRequestIdentifier leaderboard = new(leaderboardName);
    /// <summary>
    /// Not a constructor argument: the caller fills it before sending.
    /// </summary>
    public List<long> scores = [];
}
