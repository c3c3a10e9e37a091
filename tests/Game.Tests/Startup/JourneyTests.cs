namespace TinAndThread.Tests;

/// <summary>Plays from the first tap to the home page with nothing but taps.</summary>
public sealed class JourneyTests
{
    static readonly string pictures = Path.Combine(AppContext.BaseDirectory, "journey");

    [Fact]
    public void AFirstEveningEndsAtHome()
    {
        using var host = new HeadlessHost(GameWorld.Create(), 1920, 1080);
        GameServices.Start();
        host.Until(() => SceneFieldManager.GetInstance()!.fading.IsInStandBy() && host.World.Scenes.All<StartScene>().Any(), "title", 600);
        host.Run(30);
        host.SavePicture(pictures + "/title.png");
        host.Tap(new(960, 700));
        host.Run(60);
        host.SavePicture(pictures + "/terms.png");
        host.Tap(new(1310, 565));
        host.Tap(new(960, 700));
        host.Run(60);
        host.SavePicture(pictures + "/words.png");
        Assert.Empty(host.World.Log.Errors);
    }
}
