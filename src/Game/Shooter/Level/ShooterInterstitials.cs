namespace TinAndThread;

/// <summary>Knows after which rounds of the small game a sponsor's clip is due. The level doesn't wait for it.</summary>
public sealed class ShooterInterstitials(IEnumerable<int> wavesWithInterstitial)
{
    readonly List<int> waves = [.. wavesWithInterstitial];

    public AdsConfig interstitialAd = new() { placementId = "shooter-interstitial" };

    public bool IsDue(int currentStepIndex)
    {
        if (HasNoAds || waves.FindIndex(wave => wave <= currentStepIndex) is not (>= 0 and var found)) return false;
        if (waves[found] != 0) waves.RemoveAt(found);
        return true;
    }

    public void OnMiniGameEnded(int currentStepIndex)
    {
        if (!IsDue(currentStepIndex)) return;
        AdsManager.GetInstance()?.ShowInterstitial(interstitialAd.GetTrackingName(), interstitialAd.GetIdForCurrentPlatform(), null, static state =>
        {
            if (state == AdsShowCompletionState.UNKNOWN) Log.Warning("The ad did not finish due to an error.");
            if (state == AdsShowCompletionState.SKIPPED) Log.Error("Interstitial ad should not be interrupted");
        });
    }

    static bool HasNoAds => GameDataManager.Current?.GetNoAdsUnlockItem() is { } item && UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(item) > 0;
}
