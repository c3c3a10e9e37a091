namespace TinAndThread;

/// <summary>How a guild did on the board of an event.</summary>
public sealed class LeaderboardHistoryData
{
    /// <summary>Of the board.</summary>
    public string key = "";
    public int eventId = -1;

    /// <summary>Server time.</summary>
    public long endTime = -1;

    /// <summary>-1 is unknown, as is the rank.</summary>
    public long score = -1;
    public int rank = -1;
}

public sealed class LeaderboardHistoryResponse : BaseResponse
{
    public List<LeaderboardHistoryData> list = [];
}

/// <summary>What each member added to a result.</summary>
public sealed class LeaderboardContributionResponse : BaseResponse
{
    public List<(string PlayerId, long Score)> list = [];
}
