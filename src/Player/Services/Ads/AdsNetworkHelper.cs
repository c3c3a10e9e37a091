namespace TinAndThread;

/// <summary>What the player has earned by watching a sponsor's card for an event: a boost for a while or for a floor, or something to go on with.</summary>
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
        if (EventOf(ad)?.IsCurrentGameplayRunning() == false) return NetworkResult.Failure("EVENT_BATTLES_OVER");
        var response = new AdsBoostResponse { baseSource = ReceivableSourceEnum.ADS, boost = Grant(ad) };
        OfflineHelper.ComputeLootsLocally(ad.loots, response, ReceivableSourceEnum.ADS, isFirstTime: false, ratio: 1);
        UserInfo.Get()!.UpdateBoost(adId, response.boost);
        return new NetworkResult(response);
    });

    /// <summary>In a castle it holds for the floor on which the player stands, however long that takes.</summary>
    static PlayerBoost Grant(AdsEvent ad)
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        if (EventOf(ad) is not HeroEventData hero) return new() { cooldownStart = now, endTime = ad is AdsEventBoost ? now + BoostTime : 0 };
        return new() { cooldownStart = now, boostedFloors = [.. UserInfo.Get()!.GetBoost(ad.internalId)?.boostedFloors ?? [], hero.CurrentFloor] };
    }

    /// <summary>The event that it is for.</summary>
    static RulesEventData? EventOf(AdsEvent ad) => GameDataManager.Current?.GetRegistryEventData().GetPlayed(data => data.GetAdsIds()?.Contains(ad.internalId) == true) as RulesEventData;

    /// <summary>Milliseconds until the card can be watched again.</summary>
    public static long GetCooldown(AdsEvent ad)
    {
        if (UserInfo.Get()?.GetBoost(ad.internalId) is not { } boost) return 0;
        if (EventOf(ad) is HeroEventData hero) return boost.boostedFloors?.Contains(hero.CurrentFloor) == true ? long.MaxValue : 0;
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
