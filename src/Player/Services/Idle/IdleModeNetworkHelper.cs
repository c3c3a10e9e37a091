namespace TinAndThread;

public sealed class CollectIdleRewardsResponse : BaseLootResponse
{
    public IdleManager? idleManager;
    public IdleBoost? idleBoost;

    public CollectIdleRewardsResponse() => baseSource = ReceivableSourceEnum.IDLE_MODE_REWARD;
}

public static class IdleModeNetworkHelper
{
    /// <summary>Takes what the idle towers have made and starts their time anew.</summary>
    public static void CollectRewards(NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var idle = UserInfo.Get()!.GetIdleManager();
        var response = new CollectIdleRewardsResponse { idleManager = idle };
        var rewards = idle.GetLootsAndUpdateTimers();
        if (rewards.Count > 0)
        {
            OfflineHelper.AddRewardsLocally(rewards, response, ReceivableSourceEnum.IDLE_MODE_REWARD);
            OfflineHelper.CreateMissionChangetracers(response.changes, 1, ReceivableSourceEnum.IDLE_MODE_REWARD, MissionObjectiveType.COLLECT_NOT_EMPTY_IDLE_LOOT);
        }
        return new NetworkResult(response);
    });

    /// <summary>A boost begins when the one before it ends.</summary>
    public static void ActivateBoost(NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var (idle, now) = (UserInfo.Get()!.GetIdleManager(), TimeSyncManager.GetCurrentServerTime());
        var start = idle.idleBoosts is [.., { } last] ? Math.Max(now, last.endTime) : now;
        var boost = new IdleBoost { startTime = start, endTime = start + GameConstants.idleAdsBoostDurationInHours * TimeUnit.HOUR_IN_MS };
        idle.idleBoosts.Add(boost);
        return new NetworkResult(new CollectIdleRewardsResponse { idleManager = idle, idleBoost = boost });
    });
}
