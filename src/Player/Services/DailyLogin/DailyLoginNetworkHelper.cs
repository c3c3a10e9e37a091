namespace TinAndThread;

public sealed class DailyLoginResponse : BaseLootResponse
{
    public DailyLoginResponse() => baseSource = ReceivableSourceEnum.DAILY_LOGIN;
}

public static class DailyLoginNetworkHelper
{
    /// <summary>Takes the reward of the night that a calendar showed. The day counts as collected in the same save that holds the reward.</summary>
    public static void Collect(int calendarId, NetworkCallback callback, DailyLoginManager.Night? night = null) => OfflineService.Answer(callback, () =>
    {
        if (UserInfo.Get()!.GetDailyLoginManager().CollectDay(calendarId, night) is not { } day) return NetworkResult.Failure("ACTION_NOT_AVAILABLE");
        var response = new DailyLoginResponse();
        OfflineHelper.ComputeLootsLocally(day.loots, response, ReceivableSourceEnum.DAILY_LOGIN, isFirstTime: false, ratio: 1);
        return new NetworkResult(response);
    }, boundingText: true);
}
