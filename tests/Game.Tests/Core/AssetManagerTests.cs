/*
 * Checks how AddressableAssetManager, ComponentReference and AddressableMassComponentLoader load,
 * share and release templates. Requests are answered while the world steps, so tests call Run
 * before they look at results. Loaded, the number of templates held in memory, shows whether a
 * release really freed one, and built shows how often the soldier was made. Both managers are
 * placed in the world and run once before any test begins.
 */
using System.Numerics;

namespace TinAndThread.Tests;

public class AssetManagerTests
{
    /// <summary>
    /// The constructor adds a template for soldier and attic, but none for missing, which stands
    /// for content that cannot be found.
    /// </summary>
    static readonly UnitVisualConfigAssetReference soldier = new("looks/soldier"), missing = new("looks/missing");
    static readonly ComponentReference<UnitVisualConfig> typedSoldier = new(soldier.id), typedMissing = new(missing.id);
    static readonly UIRegionAssetReference attic = new("regions/attic");

    readonly World world = new();
    readonly AddressableAssetManager assets = new();
    readonly DLCManager downloads = new();
    /// <summary>
    /// Rises each time the soldier's template function runs, for the shared template as well as for
    /// each copy.
    /// </summary>
    int built;

    public AssetManagerTests()
    {
        world.Assets.Add(new Template(soldier.id, () =>
        {
            built++;
            // Place and rotation differ from zero, so that a test can tell whether a copy kept
            // them or had them replaced.
            return new SceneObject("soldier", new UnitVisualConfig()) { Transform = { X = 3, Rotation = 40 } };
        }));
        world.Assets.Add(new Template(attic.id, () => new SceneObject("attic", new UiRegion())));
        world.Scenes.Keep(new SceneObject("managers", downloads, assets));
        Run();
    }

    int Loaded => world.Assets.LoadedCount;

    void Run(int frames = 5)
    {
        for (var i = 0; i < frames; i++) world.Step(0.05);
    }

    [Fact]
    public void CopiesShareOneTemplateUntilTheLastIsReleased()
    {
        var placed = new List<UnitVisualConfig?>();
        assets.InstantiateUnitAsync(soldier, null, (unit, id) => { Assert.Equal(soldier.id, id); placed.Add(unit); });
        assets.InstantiateUnitAsync(soldier, null, (unit, _) => placed.Add(unit), shouldStayCached: true);
        // Even the first request is not answered within the call.
        Assert.Empty(placed);
        Run();
        // Two copies and the one template they share make three built, with one template loaded.
        Assert.Equal((2, 3, 1), (placed.Count, built, Loaded));
        assets.ReleaseUnit(placed[0], soldier);
        Assert.Equal(1, Loaded);
        // The release works by id as well as by reference. With the last user gone the template
        // goes too, although the second request asked for it to stay.
        assets.ReleaseUnit(placed[1], soldier.id);
        Run();
        Assert.Equal(0, Loaded);
        Assert.Empty(world.Scenes.All<UnitVisualConfig>());
        Assert.Empty(world.Log.Lines);
    }

    [Fact]
    public void ALookThatIsToStayOutlivesItsUsers()
    {
        assets.InstantiateUnitAsync(soldier, null, shouldStayCached: true);
        Run();
        // No copy is handed over here, so just the count of users falls. The template stays until
        // all cached units are released.
        assets.ReleaseUnit(null, soldier);
        Assert.Equal(1, Loaded);
        assets.ReleaseAllCachedUnits();
        Assert.Equal(0, Loaded);
    }

    [Fact]
    public void ALookLoadedWithoutCacheGoesAfterTheCallback()
    {
        UnitVisualConfig? seen = null;
        assets.LoadUnitAsync(soldier, (unit, _) => seen = unit, shouldBeCached: false);
        Run();
        Assert.NotNull(seen);
        // The template is gone once the callback has had it, so seen is good for a null check but
        // not for further use.
        Assert.Equal(0, Loaded);
    }

    [Fact]
    public void MistakesAreLogged()
    {
        var calls = 0;
        assets.InstantiateUnitAsync(missing, null, (unit, _) => { Assert.Null(unit); calls++; });
        // The region was never loaded, so there is nothing to release and an error is logged.
        assets.ReleaseRegion(attic);
        assets.LoadUnitAsync(soldier);
        Run();
        // Soldier was loaded but never placed, so its count of users is already zero.
        assets.ReleaseUnit(null, soldier);
        assets.LoadAddressableAssetAsync<UnitVisualConfig>(missing, _ => calls++);
        Run();
        // Two requests for the missing look fail, but just one of them calls back.
        Assert.Equal(1, calls);
        Assert.Equal(
            ["ReleaseRegion - element not cached: regions/attic", "DecreaseRefCount called on a fully released item", "LoadAddressableAssetAsync errorr: could not load looks/missing"],
            world.Log.Errors);
    }

    /// <summary>
    /// An unused look is still kept after 29 seconds and dropped after 31, so the limit lies
    /// between. One in use stays however long it has been there.
    /// </summary>
    [Theory]
    [InlineData(29, false, 1)]
    [InlineData(31, false, 0)]
    [InlineData(31, true, 1)]
    public void WhenMemoryRunsLowUnusedLooksGo(int seconds, bool isUsed, int left)
    {
        if (isUsed) assets.InstantiateUnitAsync(soldier, null);
        else assets.LoadUnitAsync(soldier);
        // Ten steps of 0.1 make one second, so 31 seconds take 310 steps.
        for (var time = 0; time < seconds * 10; time++) world.Step(0.1);
        world.ReportLowMemory();
        Assert.Equal(left, Loaded);
    }

    [Fact]
    public void NewContentEmptiesTheCachesEvenWhileALoadIsUnderWay()
    {
        UnitVisualConfig? seen = null;
        var called = false;
        // Keeps called apart from seen, as null alone could also mean that the callback never
        // came.
        assets.InstantiateUnitAsync(soldier, null, (unit, _) => (seen, called) = (unit, true));
        // No step has run yet, so the load is still under way. Its callback must come all the
        // same, with null.
        assets.ClearCache();
        Run();
        Assert.True(called);
        Assert.Null(seen);
        Assert.Equal(0, Loaded);
        Assert.Single(world.Log.Lines, line => line.Text.EndsWith("count: 1"));
    }

    [Fact]
    public void AReferencePlacesAnUprightCopyWhereItIsAskedTo()
    {
        // Stands away from the origin, so that places relative to the room and places in the world
        // differ.
        var room = new SceneObject("room") { Transform = { X = 100, Z = 2 } };
        world.Scenes.Place(room);
        var load = typedSoldier.InstantiateAsync(new Vector3(10, 20, 5), rotation: 90, room);
        var free = typedSoldier.InstantiateAsync(room, instantiateInWorldSpace: true);
        Run();
        var placed = load.Result!.Transform;
        // The given position counts in the world and is not moved by the room's 100. The copy
        // stands upright: neither the 90 asked for nor the template's 40 is kept.
        Assert.Equal((new Vector2(10, 20), 5f, 0f), (placed.WorldPosition, placed.WorldZ, placed.Rotation));
        // In world space the copy keeps the template's X of 3; counted from the room it would be
        // 103.
        Assert.Equal(3, free.Result!.Transform.WorldPosition.X);
        typedSoldier.ReleaseInstance(load);
        typedSoldier.ReleaseInstance(free);
        Run();
        Assert.Empty(room.Children);
        Assert.Equal(0, Loaded);
    }

    [Fact]
    public void AMassLoadTellsOnceWhenAllAreThere()
    {
        var loader = new AddressableMassComponentLoader<UnitVisualConfig>();
        var done = 0;
        loader.SetOnComplete(() => done++);
        // With nothing to wait for, the callback runs at once.
        Assert.Equal(1, done);
        loader.LoadAsset(typedSoldier);
        loader.LoadAsset(typedSoldier);
        loader.LoadAsset(typedMissing);
        loader.LoadAsset(null);
        Assert.Null(loader.GetAsset(typedSoldier));
        Run();
        // Three loads, one of them failed, add a single call to the first. The null reference is
        // passed over, and a failure does not hold up the end.
        Assert.Equal(2, done);
        Assert.NotNull(loader.GetAsset(typedSoldier));
        Assert.Null(loader.GetAsset(typedMissing));
        loader.ReleaseAll();
        Assert.Equal(0, Loaded);
    }
}
