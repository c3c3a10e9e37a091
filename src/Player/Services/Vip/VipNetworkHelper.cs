namespace TinAndThread;

public sealed class VipCollectResponse : BaseLootResponse
{
    public int lastCollectLvl;

    public VipCollectResponse() => baseSource = ReceivableSourceEnum.VIP;
}

/// <summary>Pays the levels that the player has reached, each once and in their order.</summary>
public static class VipNetworkHelper
{
    public static void Collect(NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var vip = UserInfo.Get()!.VipManager;
        if (vip.lastCollected >= vip.lvl || GameDataManager.Current?.vipData.lvls.ElementAtOrDefault(vip.lastCollected) is not { } level) return NetworkResult.Failure("NOT_AVAILABLE");
        var response = new VipCollectResponse { lastCollectLvl = vip.lastCollected + 1 };
        OfflineHelper.AddRewardsLocally([.. level.rewards.Select(reward => new LongReward(reward.item, reward.quantity))], response, ReceivableSourceEnum.VIP);
        vip.UpdateCollected(response.lastCollectLvl);
        return new NetworkResult(response);
    });
}
