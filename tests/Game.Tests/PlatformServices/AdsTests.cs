/*
 * Drives AdsManager in a headless game and checks what it asks a back end to load and play, and
 * which result it hands to the caller. The constructor puts the manager into the scene and marks
 * the first run as finished. A test then sets a back end and calls InitAdsManager, except where
 * the absence of a service is the point. SlowService and the completion callbacks write into one
 * shared diary, so a single list proves the order of loads, plays and results.
 */
namespace TinAndThread.Tests;

public sealed class AdsTests
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly AdsManager ads = new();
    readonly List<string> diary = [];

    public AdsTests()
    {
        host.World.Scenes.Place(new SceneObject("ads", ads));
        UserHelper.FinishFtue(true);
    }

    /// <summary>An ad service whose loads and ads end when the test says so.</summary>
    sealed class SlowService(List<string> diary) : AdsManagerInternal
    {
        public override void OpenDebugIfExists() { }
        protected override void Initialize_Internal()
        {
            IsInit = true;
            LoadNextAdOnPreloadList();
        }

        protected override void LoadRewarded_Internal(string placementId)
        {
            diary.Add($"load {placementId}");
            // Stays LOADING until the test calls Loaded, which holds the queue at this placement
            // for as long as the test likes.
            loadedAds[placementId].isLoad = AdLoadState.LOADING;
        }

        protected override void LoadInterstitial_Internal(string placementId) => LoadRewarded_Internal(placementId);
        protected override void PlayRewardedAd_Internal(string placementId) => diary.Add($"play {placementId}");
        protected override void PlayInterstitialAd_Internal(string placementId) => PlayRewardedAd_Internal(placementId);

        public void Loaded(string placementId)
        {
            loadedAds[placementId].isLoad = AdLoadState.LOADED;
            // Without this call the placements that still wait would not get their turn.
            LoadNextAdOnPreloadList();
        }

        public void End(AdsShowCompletionState state) => Finish(state);
    }

    /// <summary>
    /// The back end has to be set before InitAdsManager, which starts it.
    /// </summary>
    SlowService UseSlowService()
    {
        var service = new SlowService(diary);
        ads.BackEnd = service;
        ads.InitAdsManager();
        return service;
    }

    void Show(string placement) => ads.ShowRewarded("test", placement, null, state => diary.Add(state.ToString()));

    [Fact]
    public void WithoutAServiceARequestEndsAtOnceAndUnrewarded()
    {
        ads.ShowRewarded("revive", "revive", _ => diary.Add("asked"), state => diary.Add(state.ToString()));
        Assert.Equal(["UNKNOWN"], diary);
        Assert.False(ads.IsAdPlaying);
    }

    /// <summary>
    /// "early" is asked for during the first run and is dropped, not kept for later. Then "a" loads
    /// at once, while "i" and "b" wait; "b" overtakes the older "i" because it is rewarded. The
    /// repeated "b", "i" and "a" cause no second load.
    /// </summary>
    [Fact]
    public void PlacementsLoadOneByOneRewardedOnesFirstAndNoneBeforeTheFirstRunIsOver()
    {
        var service = UseSlowService();
        UserHelper.FinishFtue(false);
        ads.LoadRewarded(["early"]);
        UserHelper.FinishFtue(true);
        ads.Load("a");
        ads.LoadInterstitials(["i", "i"]);
        ads.LoadRewarded(["b", "b", "a"]);
        Assert.Equal(["load a"], diary);
        service.Loaded("a");
        service.Loaded("b");
        service.Loaded("i");
        Assert.Equal(["load a", "load b", "load i"], diary);
    }

    [Fact]
    public void AnAdThatStillLoadsIsWaitedForButNotForever()
    {
        var service = UseSlowService();
        ads.Load("a");
        Show("a");
        host.RunSeconds(2);
        Assert.True(ads.IsAdPlaying);
        service.Loaded("a");
        host.Run(2);
        service.End(AdsShowCompletionState.SKIPPED);
        Assert.Equal(["load a", "play a", "SKIPPED"], diary);

        ads.Load("b");
        Show("b");
        // At 4.9 seconds the request still waits, at 5.2 it has been given up, so the limit lies
        // at about five seconds.
        host.RunSeconds(4.9f);
        Assert.True(ads.IsAdPlaying);
        host.RunSeconds(0.3f);
        Assert.Equal("UNKNOWN", diary[^1]);
        Assert.False(ads.IsAdPlaying);
    }

    [Fact]
    public void WhoDeclinesTheConditionHearsNothingMore()
    {
        UseSlowService();
        ads.ShowInterstitial("test", "a", answer => answer(false), state => diary.Add(state.ToString()));
        Assert.Empty(diary);
        Assert.False(ads.IsAdPlaying);
    }

    [Fact]
    public void ASponsorsCardEarnsItsRewardWhenItsTimeIsOver()
    {
        ads.BackEnd = new SponsorCards();
        ads.InitAdsManager();
        Show("revive");
        // Four seconds into the card there is neither a close button nor a result; the reward is
        // reported once that button has been tapped.
        host.RunSeconds(4);
        Assert.False(host.Shows("SPONSOR_CLOSE"));
        Assert.Empty(diary);
        host.Tap("SPONSOR_CLOSE");
        Assert.Equal(["COMPLETED"], diary);
        Assert.False(ads.IsAdPlaying);
    }
}
