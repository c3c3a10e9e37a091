/*
 * Carries the answers to range and rank questions; the lists start empty, so no result needs no
 * null check.
 */
namespace TinAndThread;

public sealed class LeaderboardScore
{
    public string player = "";
    public int rank;
    public long score;
}

public sealed class LeaderboardRangeResponse : BaseResponse
{
    public List<LeaderboardScore> entries = [];
}

public sealed class LeaderboardRanksResponse : BaseResponse
{
    public List<int> ranks = [];
}
