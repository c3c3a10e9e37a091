/*
 * Walks once through the shelf of games, from the title's settings into single boxes, back to the
 * shelf and on into the playable game. It brings its own host and game world, and starts the
 * services itself before waiting for the title.
 */
namespace TinAndThread.Tests;

/// <summary>The shelf of games, from the title and back.</summary>
public sealed class PortalTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create(), 1920, 1080);

    public void Dispose()
    {
        // Any error logged on the way fails the test, even when all its own checks have passed.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    [Fact]
    public void ItLeadsRoundTheShelfAndIntoTheGameThatIsReady()
    {
        GameServices.Start();
        host.Until(() => host.CanTap("TAP_TO_START"), "title", 600);
        Open(ScreenType.SETTINGS);
        host.Tap("PORTAL_OUR_GAMES");
        host.Tap("PORTAL_CRUMB_PATROL");
        host.RunSeconds(1);
        host.Tap("PORTAL_SOCK_DETECTIVES");
        host.Until(() => host.Shows("PORTAL_SOCK_DETECTIVES_DESC"), "the next box", 300);
        host.Tap("PORTAL_SOON");
        host.RunSeconds(1);
        // Tapping a game that is still to come must start nothing. The first steps begin only
        // after PORTAL_PLAY.
        Assert.False(FtueManager.GetInstance()!.isRunning);
        Back();
        Assert.True(host.Shows("PORTAL_CRUMB_PATROL_DESC"));
        Assert.False(host.CanTap("PORTAL_TO_SHELF"));
        host.Tap("PORTAL_SOCK_DETECTIVES");
        host.Tap("PORTAL_TO_SHELF");
        host.Until(() => host.CanTap("PORTAL_QUIET"), "the shelf", 300);
        host.Tap("PORTAL_PLAY");
        host.Until(() => FtueManager.GetInstance()!.isRunning, "the first steps", 900);
    }

    void Back()
    {
        host.Tap(host.World.Scenes.All<BackButtonComponent>().Single());
        host.RunSeconds(2);
    }

    static void Open(ScreenType screen) => MenuLoader.GetInstance()!.OpenMenu(new NavigationLayerData(SceneType.SPLASH, screen));
}
