namespace TinAndThread;

/// <summary>
/// The contract of every service: what it gives and takes is booked and saved before anybody hears of it, so that neither a screen that fails
/// nor a game that ends there can lose it. One answer before the call returns, no exception across it.
/// </summary>
static class OfflineService
{
    /// <summary>A failure changes nothing and saves nothing.</summary>
    public static void Answer(NetworkCallback? callback, Func<NetworkResult?> compute, bool boundingText = false)
    {
        NetworkResult? result;
        OfflineHelper.Bill = [];
        try
        {
            result = compute();
            if (result is { error: null, responseData: BaseLootResponse response })
            {
                response.paid = OfflineHelper.Bill;
                UserInfo.Get()?.TakeLoots(response, null, boundingText);
            }
        }
        catch (Exception fault)
        {
            Log.Error(fault, "A service failed");
            result = NetworkResult.Failure(ServerError.UNKOWN_ERROR);
        }
        if (result?.error is null) User.GetInstance()!.SaveLocally();
        else OfflineHelper.GiveBack(OfflineHelper.Bill);
        Call(callback, result);
    }

    public static void Call(NetworkCallback? callback, NetworkResult? result)
    {
        try { callback?.Invoke(result); }
        catch (Exception fault) { Log.Error(fault, "A screen could not use a service's answer"); }
    }
}
