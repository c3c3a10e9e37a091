namespace TinAndThread;

/// <summary>Sound and the services around the game. They outlive every change of scene.</summary>
public static class PlatformServices
{
    public static SceneObject Place()
    {
        var ads = new AdsManager { adsMediator = AdsMediator.ENGINE_ADS, BackEnd = new SponsorCards() };
        var services = new SceneObject("Platform", Sound(), ads, new LocalNotificationsManager { inactiveNotificationTimers = [24, 72, 168] }, new AttributionObjectScript());
        World.Current.Scenes.Keep(services);
        // The cards collect nothing, so nobody has to agree first.
        ads.InitAdsManager();
        return services;
    }

    static SoundManager Sound() => new()
    {
        defaultSnapshotName = "Normal",
        fadeoutSnapshotName = "Fadeout",
        battleAudioPriorities = [128, 16, 64, 96, 200],
        refusal = Tap("error"),
        switching = Tap("toggle"),
        genericButtonAudioClips =
        [
            Tap("action"), Tap("open"), Tap("close"), Tap("select"), Tap("open", 0.5f), Tap("open-soft"),
            Tap("start-fight"), Tap("collect"), Tap("popup"), new MenuSound(),
        ],
    };

    /// <summary>Never quite the same twice.</summary>
    static MenuSound Tap(string name, float volume = 1) => new()
    {
        clip = new SoundReference($"interface/{name}"), pitchRandomizer = new(0.97f, 1.03f), volumeRandomizer = new(volume * 0.9f, volume), maxLocalSound = 4, maxGlobalSound = 4,
    };
}
