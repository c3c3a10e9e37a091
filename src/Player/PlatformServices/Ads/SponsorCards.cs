namespace TinAndThread;

/// <summary>
/// The game's own ad service: makers of the toys' world advertise on cards that lie in the game. Nothing is loaded or sent, and a card is always there.
/// </summary>
public sealed class SponsorCards : AdsManagerInternal
{
    int next;

    public override bool IsAdsReady(string placementId) => IsInit;
    public override void OpenDebugIfExists() => Show("SPONSOR_BREAK");

    protected override void Initialize_Internal()
    {
        IsInit = true;
        LoadNextAdOnPreloadList();
    }

    protected override void LoadRewarded_Internal(string placementId) => Ready(placementId);
    protected override void LoadInterstitial_Internal(string placementId) => Ready(placementId);
    protected override void PlayRewardedAd_Internal(string placementId) => Show("SPONSOR_WAIT");
    protected override void PlayInterstitialAd_Internal(string placementId) => Show("SPONSOR_BREAK");

    void Ready(string placementId)
    {
        loadedAds[placementId].isLoad = AdLoadState.LOADED;
        LoadNextAdOnPreloadList();
    }

    void Show(string waiting)
    {
        var card = SponsorCard.Open(Sponsor.All[next++ % Sponsor.All.Count], waiting);
        card.Closed += () => Finish(AdsShowCompletionState.COMPLETED);
    }
}
