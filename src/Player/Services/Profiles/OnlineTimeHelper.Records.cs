/*
 * Holds the requests and answers about when players were last online: a request makes one entry
 * for each player, and Format turns the answer's time texts into dates.
 */
namespace TinAndThread.UGC;

public sealed partial class OnlineTimeHelper
{
    public sealed class OnlineTimeRequest(List<string> players) : BaseRequest
    {
        public List<OnlineTimeDataRequest> entry = players.ConvertAll(player => new OnlineTimeDataRequest { player = player });
    }
}

public sealed class OnlineTimeDataRequest
{
    public string player = "";
    public string appId = StaticGameConfigData.AppId;
}

public sealed class OnlineTimeDataResponse
{
    public string player = "";

    /// <summary>A server time.</summary>
    public string time = "";
}

public sealed class OnlineTimeResponse : BaseResponse
{
    public List<OnlineTimeDataResponse> entry = [];

    /// <summary>By player.</summary>
    public Dictionary<string, DateTime> Format()
    {
        var times = new Dictionary<string, DateTime>();
        // Setting by key lets a later entry for the same player replace an earlier one, where Add
        // would throw.
        foreach (var answer in entry) times[answer.player] = TimeSyncManager.ParseServerTimeString(answer.time);
        return times;
    }
}

public sealed class ChatTimeResponse : BaseResponse
{
    public OnlineTimeDataResponse? entry;
}
