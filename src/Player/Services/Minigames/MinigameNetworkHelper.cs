namespace TinAndThread;

/// <summary>Pays for a small adventure that was played to its end, and remembers it.</summary>
public static class MinigameNetworkHelper
{
    /// <summary>The first time it gives its first loot, later the usual one, once a day.</summary>
    public static void Complete(MinigameEndRequest request, NetworkCallback? callback) => OfflineService.Answer(callback, () =>
    {
        if (GameDataManager.Current?.GetRegistryMinigameData().Get(request.minigameId) is not { } minigame) return NetworkResult.Failure(ServerError.UNKOWN_ERROR);
        var history = UserInfo.Get()!.GetMinigameStatusManager();
        var response = new MinigameRequestResponse { success = true };
        var isFirstTime = history.GetMinigameStatuses(minigame.internalId) != MinigameStatuses.COMPLETED;
        if (history.MayReward(minigame.internalId)) OfflineHelper.ComputeLootsLocally(minigame.loots, response, ReceivableSourceEnum.MINIGAME, isFirstTime, ratio: 1);
        history.Complete(minigame.internalId, request.score);
        return new NetworkResult(response);
    });
}
