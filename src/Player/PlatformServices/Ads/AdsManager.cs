/*
 * Takes requests from the game to preload or show ads and passes them to the service held in
 * BackEnd. That service has to be set before InitAdsManager is called, whether directly or by
 * WaitForConsent once the player has answered. Both show methods go through Show, which marks the
 * service as playing, asks the optional condition, plays the ad, and hands the end state to the
 * caller's callback and then to tracking.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>Preloads and shows ads through whichever service the game is built with, and tells how they ended.</summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    public string engineIosGameId = "";
    public string engineAndroidGameId = "";

    /// <summary>Whose names of the placements count.</summary>
    public AdsMediator adsMediator = AdsMediator.NONE;

    AdsManagerInternal? adsManagerInternal;

    /// <summary>
    /// Without an instance this is NONE, so Choose then gives an empty name instead of failing.
    /// </summary>
    public static AdsMediator CurrentAdsMediator => GetInstance()?.adsMediator ?? AdsMediator.NONE;

    public string EngineIosGameId => engineIosGameId;
    public string EngineAndroidGameId => engineAndroidGameId;
    /// <summary>The player's answer about personal ads; whoever asks for it writes it here.</summary>
    public ConsentState CMPConsent { get; set; }
    public bool IsAdPlaying => adsManagerInternal?.IsAdPlaying == true;

    /// <summary>Without one, every request ends at once and unrewarded.</summary>
    public AdsManagerInternal? BackEnd { get => adsManagerInternal; set => adsManagerInternal = value; }

    /// <summary>
    /// Holds back the load methods only; showing an ad doesn't ask for it.
    /// </summary>
    static bool MayPreload => UserHelper.IsFtueFinished();

    public void Load(string placementId)
    {
        // An empty id, as Choose gives without a mediator, is dropped here.
        if (MayPreload && placementId != "") adsManagerInternal?.LoadRewarded(placementId);
    }

    public void LoadRewarded(List<string>? placementIds)
    {
        if (!MayPreload || placementIds is null) return;
        foreach (var id in placementIds) adsManagerInternal?.LoadRewarded(id);
    }

    public void LoadInterstitials(List<string>? placementIds)
    {
        if (!MayPreload || placementIds is null) return;
        foreach (var id in placementIds) adsManagerInternal?.LoadInterstitial(id);
    }

    /// <param name="condition">Is given the way to go on (true) or to give up (false); giving up ends without a callback.</param>
    public void ShowRewarded(string trackingName, string placementId, Action<Action<bool>>? condition, Action<AdsShowCompletionState>? finishedAdCallback) =>
        Show(trackingName, placementId, condition, finishedAdCallback, static (backEnd, id, finished) => backEnd.PlayRewarded(id, finished));

    public void ShowInterstitial(string trackingName, string placementId, Action<Action<bool>>? condition, Action<AdsShowCompletionState>? finishedAdCallback) =>
        Show(trackingName, placementId, condition, finishedAdCallback, static (backEnd, id, finished) => backEnd.PlayInterstitial(id, finished));

    public void Reset()
    {
        // Clears the flag only: a callback that the service still holds stays there and runs when
        // its ad ends.
        if (adsManagerInternal is not null) adsManagerInternal.IsAdPlaying = false;
    }

    public void OpenDebugIfExists() => adsManagerInternal?.OpenDebugIfExists();
    public void InitAdsManager() => adsManagerInternal?.Initialize(this);

    /// <summary>
    /// Looks at the answer once a frame. A refusal starts the service just as an approval does; the
    /// service can read which it was from CMPConsent through its connector.
    /// </summary>
    public IEnumerator WaitForConsent()
    {
        while (CMPConsent == ConsentState.WAITING) yield return null;
        InitAdsManager();
    }

    /// <summary>What each service calls a placement; empty without one.</summary>
    internal static string Choose(string ofEngine, string ofOthers) => CurrentAdsMediator switch
    {
        AdsMediator.ENGINE_ADS => ofEngine,
        AdsMediator.MEDIATED_ADS or AdsMediator.PUBLISHER_ADS => ofOthers,
        _ => "",
    };

    void Show(string trackingName, string placementId, Action<Action<bool>>? condition, Action<AdsShowCompletionState>? finishedAdCallback,
        Action<AdsManagerInternal, string, Action<AdsShowCompletionState>> play)
    {
        // The service is kept in a local, so GoOn uses the same one even if BackEnd changes while
        // the condition waits for its answer.
        if (adsManagerInternal is not { } backEnd)
        {
            Finish(AdsShowCompletionState.UNKNOWN);
            return;
        }
        // Set before the condition is asked, so IsAdPlaying is already true while the player
        // decides. The condition therefore has to call GoOn in the end, also to decline, or the
        // flag stays up until Reset.
        backEnd.IsAdPlaying = true;
        if (condition is null) GoOn(true);
        else condition(GoOn);

        void GoOn(bool accepted)
        {
            if (!accepted)
            {
                backEnd.IsAdPlaying = false;
                return;
            }
            TrackingManager.TrackInteraction("WATCH_AD", TrackingManager.UiActionType.OPEN, IScreens.Current?.GetStringNavigation(true) ?? "");
            play(backEnd, placementId, Finish);
            TrackingManager.ClickAdsEvent(placementId);
        }

        // The caller hears first, then tracking. A request without a service comes here too and is
        // tracked as UNKNOWN.
        void Finish(AdsShowCompletionState state)
        {
            finishedAdCallback?.Invoke(state);
            TrackingManager.TrackAdView(trackingName, placementId, state);
        }
    }
}
