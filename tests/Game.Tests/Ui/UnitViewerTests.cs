/*
 * Tests the image that shows one toy at a time: requests that overtake each other, taps, and
 * removal. Toys here are bare records with just a look. A figure isn't there at once, so the tests
 * run ten frames before they read Shown, which lists the looks found inside the viewer.
 */
namespace TinAndThread.Tests;

public sealed class UnitViewerTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly UnitViewerImage viewer;

    public UnitViewerTests()
    {
        CoreServices.Place();
        host.World.Scenes.Place(Ui.Screen("Default", (viewer = UnitViewerImage.Make(300, 400)).At(Align.Centre)));
    }

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    static PlayableUnitData Toy(string look) => new() { prefabAssetReference = look == "" ? null : new(look) };
    IEnumerable<string> Shown => viewer.Object.All<UnitVisualConfig>().Select(unit => unit.skeleton!.Look.Id);

    [Fact]
    public void OnlyTheUnitAskedForLastIsShown()
    {
        viewer.Init(Toy("tin-soldier"), null);
        // Grey is set while the first toy is still awaited, and has to carry over to the second,
        // which replaces it before a frame has run.
        viewer.ForceGreyout(true);
        viewer.SetUnit(Toy("bear-medic"));
        host.Run(10);
        Assert.Equal(["bear-medic"], Shown);
        Assert.True(viewer.GetUnitVisualConfig()!.CurrentMaterial.Grey > 0);
        viewer.SetUnit(Toy("volt-robot"));
        // Comes straight after a request, so it must both remove bear-medic and keep volt-robot
        // from turning up later.
        viewer.Deactivate();
        host.Run(10);
        Assert.Empty(Shown);
        viewer.SetUnit(Toy(""));
        // A toy without a prefab has nothing to wait for and counts as loaded at once.
        Assert.True(viewer.IsVisualLoaded());
    }

    [Fact]
    public void ATapReachesWhoeverAskedForIt()
    {
        var taps = 0;
        host.World.Scenes.Place(Ui.Screen("Default", UnitViewerImage.Make(300, 400, () => taps++).At(Align.Left)));
        // The constructor has placed a viewer already, so the new one is found as the other of
        // two.
        var tapped = host.World.Scenes.All<UnitViewerImage>().Single(other => other != viewer);
        tapped.Init(Toy("tin-soldier"), null);
        host.Run(10);
        host.Tap(tapped);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void AViewerThatIsGoneLeavesNothingBehind()
    {
        viewer.Init(Toy("tin-soldier"), null);
        viewer.Object.Destroy();
        host.Run(10);
        // Inactive objects are searched too, so a figure that arrived late and stayed hidden would
        // be found.
        Assert.Empty(host.World.Scenes.All<UnitVisualConfig>(alsoInactive: true));
    }
}
