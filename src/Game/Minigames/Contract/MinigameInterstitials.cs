namespace TinAndThread;

/// <summary>Here and there a sponsor shows his card after a game. Nobody waits for it, and whoever has bought peace from ads has it here too.</summary>
static class MinigameInterstitials
{
    /// <param name="waves">From which waves on one is due. Each is taken off the list once it was shown, but for 0, which stands for every game.</param>
    public static void ShowDue(AdsConfig ad, List<int> waves, int wave)
    {
        if (GameDataManager.Current?.GetNoAdsUnlockItem() is { } peace && UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(peace) > 0) return;
        var due = waves.FindIndex(one => one <= wave);
        if (due < 0) return;
        if (waves[due] != 0) waves.RemoveAt(due);
        AdsManager.GetInstance()!.ShowInterstitial(ad.GetTrackingName(), ad.GetIdForCurrentPlatform(), null, static state =>
        {
            if (state == AdsShowCompletionState.UNKNOWN) Log.Warning("The ad did not finish due to an error.");
            if (state == AdsShowCompletionState.SKIPPED) Log.Error("Interstitial ad should not be interrupted");
        });
    }
}
