/*
 * Runs the loading and showing that ad services share, and leaves the real work to the abstract
 * methods ending in _Internal. A load request starts at once or joins a queue, and the service
 * calls LoadNextAdOnPreloadList after each load to start the next. A play request begins at once
 * if the ad is ready, and otherwise waits in a routine for a limited time. Either way the caller's
 * callback is kept in finishedAd until Finish takes it out and runs it.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>
/// What ad services have in common: one load at a time, a queue for the others, and a short wait for an ad that is on its way.
/// A service keeps the states of its placements, and ends a shown ad with <see cref="Finish"/>.
/// </summary>
public abstract class AdsManagerInternal
{
    /// <summary>
    /// A class, so a service can change the state in place through loadedAds; a new one starts as
    /// NOT_LOADED, the first value of the enum.
    /// </summary>
    protected sealed class LoadedAd
    {
        public AdLoadState isLoad;
    }

    protected readonly Dictionary<string, LoadedAd> loadedAds = [];

    /// <summary>
    /// Ids that were asked for before IsInit or during another load; each id stands at most once in
    /// its queue.
    /// </summary>
    readonly Queue<string> rewardedPlacementToPreload = [], interstitialPlacementToPreload = [];
    /// <summary>
    /// There is room for one callback, that of the ad being shown.
    /// </summary>
    Action<AdsShowCompletionState>? finishedAd;
    bool isAdLoading;

    public bool IsInit { get; protected set; }

    /// <summary>From the request to its end.</summary>
    public bool IsAdPlaying { get; set; }

    /// <summary>Seconds that a player waits for an ad that still loads.</summary>
    public float PreloadWaitTimer { get; set; } = 5;

    /// <summary>
    /// Null until Initialize. Play needs it to start the waiting routine when an ad isn't ready.
    /// </summary>
    protected AdsManager connector { get; private set; } = null!;

    public abstract void OpenDebugIfExists();
    protected abstract void Initialize_Internal();
    protected abstract void PlayRewardedAd_Internal(string placementId);
    protected abstract void LoadRewarded_Internal(string placementId);
    protected abstract void PlayInterstitialAd_Internal(string placementId);
    protected abstract void LoadInterstitial_Internal(string placementId);

    public void Initialize(AdsManager connector)
    {
        // Set first, so that Initialize_Internal can already use it.
        this.connector = connector;
        Initialize_Internal();
    }

    /// <summary>
    /// Virtual, so a service that needs no loading can answer by its own rule.
    /// </summary>
    public virtual bool IsAdsReady(string placementId) => loadedAds.GetValueOrDefault(placementId)?.isLoad == AdLoadState.LOADED;

    public bool IsAdsLoading(string placementId) => rewardedPlacementToPreload.Contains(placementId) || interstitialPlacementToPreload.Contains(placementId)
        || loadedAds.GetValueOrDefault(placementId)?.isLoad == AdLoadState.LOADING;

    public void LoadRewarded(string placementId) => Load(placementId, rewardedPlacementToPreload, LoadRewarded_Internal);
    public void LoadInterstitial(string placementId) => Load(placementId, interstitialPlacementToPreload, LoadInterstitial_Internal);

    /// <summary>To be called whenever a load has ended.</summary>
    public void LoadNextAdOnPreloadList()
    {
        // Has to be cleared before the next load, which would otherwise go straight back into its
        // queue. Interstitials get their turn only when no rewarded ad is waiting.
        isAdLoading = false;
        if (rewardedPlacementToPreload.TryDequeue(out var rewarded)) LoadRewarded(rewarded);
        else if (interstitialPlacementToPreload.TryDequeue(out var interstitial)) LoadInterstitial(interstitial);
    }

    public void PlayRewarded(string placementId, Action<AdsShowCompletionState> callback) => Play(placementId, callback, PlayRewardedAd_Internal);
    public void PlayInterstitial(string placementId, Action<AdsShowCompletionState> callback) => Play(placementId, callback, PlayInterstitialAd_Internal);

    protected void Finish(AdsShowCompletionState state)
    {
        // The callback is taken out before it runs: a second Finish then calls nothing, and a
        // callback that starts another ad doesn't lose the new one.
        var finished = finishedAd;
        finishedAd = null;
        IsAdPlaying = false;
        finished?.Invoke(state);
    }

    void Load(string placementId, Queue<string> queue, Action<string> load)
    {
        // The entry is made even if the id only joins the queue, so a service finds it in
        // loadedAds when its load starts.
        if (!loadedAds.TryGetValue(placementId, out var ad)) loadedAds[placementId] = ad = new LoadedAd();
        if (IsInit && !isAdLoading)
        {
            isAdLoading = true;
            // An id that is loading or loaded already needs no new load; moving on lowers the flag
            // just raised. With A and B queued before IsInit, the first call to
            // LoadNextAdOnPreloadList takes A, and the call after A's load takes B.
            if (ad.isLoad == AdLoadState.NOT_LOADED) load(placementId);
            else LoadNextAdOnPreloadList();
        }
        else if (!queue.Contains(placementId)) queue.Enqueue(placementId);
    }

    void Play(string placementId, Action<AdsShowCompletionState> callback, Action<string> play)
    {
        if (IsAdsReady(placementId)) Begin(placementId, callback, play);
        else connector.StartRoutine(PlayWhenReady(placementId, callback, play));
    }

    void Begin(string placementId, Action<AdsShowCompletionState> callback, Action<string> play)
    {
        finishedAd = callback;
        play(placementId);
    }

    IEnumerator PlayWhenReady(string placementId, Action<AdsShowCompletionState> callback, Action<string> play)
    {
        var clock = World.Current.Clock;
        var (waited, isShown) = (0f, false);
        // An ad that is neither queued nor loading skips the loop and ends at once. Otherwise the
        // wait stops when the load ends or after PreloadWaitTimer seconds, 5 unless changed.
        while (IsAdsLoading(placementId) && waited < PreloadWaitTimer)
        {
            if (!isShown) IScreens.Current?.ShowLoading(true);
            isShown = true;
            yield return null;
            waited += clock.UnscaledDelta;
        }
        if (isShown) IScreens.Current?.ShowLoading(false);
        if (IsAdsReady(placementId))
        {
            Begin(placementId, callback, play);
            yield break;
        }
        // Goes through Finish as a shown ad does, so IsAdPlaying is lowered and the caller is
        // told.
        finishedAd = callback;
        Finish(AdsShowCompletionState.UNKNOWN);
    }
}
