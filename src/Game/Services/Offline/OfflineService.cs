namespace TinAndThread;

/// <summary>The contract of every service: one answer before the call returns, no exception across it, and a save that holds what the callback applied.</summary>
static class OfflineService
{
    /// <summary>Success is answered and then saved; a failure changes nothing and saves nothing.</summary>
    public static void Answer(NetworkCallback? callback, Func<NetworkResult?> compute)
    {
        NetworkResult? result;
        try { result = compute(); }
        catch (Exception fault)
        {
            Log.Error(fault, "A service failed");
            result = NetworkResult.Failure(ServerError.UNKOWN_ERROR);
        }
        Call(callback, result);
        if (result?.error is null) User.GetInstance()?.SaveLocally();
    }

    public static void Call(NetworkCallback? callback, NetworkResult? result)
    {
        try { callback?.Invoke(result); }
        catch (Exception fault) { Log.Error(fault, "A screen could not use a service's answer"); }
    }
}
