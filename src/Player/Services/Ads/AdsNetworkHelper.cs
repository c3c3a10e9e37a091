namespace TinAndThread;

/// <summary>What the player has earned by watching a sponsor's card for an event: a boost for a while, or something to go on with.</summary>
public sealed class AdsNetworkHelper : Component
{
    /// <summary>How long a boost lasts.</summary>
    public const long BoostTime = TimeUnit.HOUR_IN_MS;

    public static void RequestBoost(int adId, Action<AdsBoostResponse> succeded, Action failed) => OfflineService.Answer(result =>
    {
        if (result is { error: null } && result.GetResponse<AdsBoostResponse>() is { } response) succeded(response);
        else failed();
    }, () =>
    {
        if (GameDataManager.Current?.AdsRegistry.GetRegistryPairWithId(adId)?.dataObject is not AdsEvent ad || GetCooldown(ad) > 0) return NetworkResult.Failure("ACTION_NOT_AVAILABLE");
        var now = TimeSyncManager.GetCurrentServerTime();
        var response = new AdsBoostResponse { baseSource = ReceivableSourceEnum.ADS, boost = new() { cooldownStart = now, endTime = ad is AdsEventBoost ? now + BoostTime : 0 } };
        foreach (var loot in ad.loots) EventEnergy.Settle(loot.lootData.GetFeatureItem()!);
        OfflineHelper.ComputeLootsLocally(ad.loots, response, ReceivableSourceEnum.ADS, isFirstTime: false, ratio: 1);
        UserInfo.Get()!.UpdateBoost(adId, response.boost);
        return new NetworkResult(response);
    });

    /// <summary>Milliseconds until the card can be watched again.</summary>
    public static long GetCooldown(AdsEvent ad)
    {
        if (UserInfo.Get()?.GetBoost(ad.internalId) is not { } boost) return 0;
        var again = ad is AdsRefill refill ? boost.cooldownStart + refill.CD : boost.endTime;
        return Math.Max(0, again - TimeSyncManager.GetCurrentServerTime());
    }

    public class AdsBoostRequest : BaseRequest
    {
        public int adsId = -1;
    }

    public sealed class AdsBoostResponse : BaseLootResponse
    {
        public PlayerBoost? boost;
    }
}
