namespace TinAndThread;

/// <summary>A sponsor's card outside of the shop that comes back the next evening. An offer that no shelf shows says how often, and counts.</summary>
public static class EveningCard
{
    public static bool IsLeft(ShopData? offer) => offer is null || ShopManager.GetInstance()?.CanDoShop(offer).IsAvailable() != false;

    /// <summary>Tells whether it was watched to its end; only then it counts.</summary>
    public static void Show(AdsConfig ad, ShopData? offer, Action<bool> watched)
    {
        if (AdsManager.GetInstance() is not { } ads)
        {
            watched(false);
            return;
        }
        ads.ShowRewarded(ad.GetTrackingName(), ad.GetIdForCurrentPlatform(), null, state =>
        {
            var isWatched = state == AdsShowCompletionState.COMPLETED;
            if (isWatched && offer is not null) Count(offer);
            watched(isWatched);
        });
    }

    public static void Count(ShopData offer) => ShopNetworkHelper.ReserveShopAds(new() { shopId = offer.internalId }, static result =>
    {
        if (result?.GetResponse<ShopAdsPlayResponse>() is { } reserved) ShopNetworkHelper.RewardShopAds(new() { reservedToken = reserved.reservedToken }, static _ => { });
    });
}
