/*
 * Checks that AdditiveSceneLoader loads its list of scenes in turn, skips what it cannot find and
 * notices scenes closed by others. Templates exist for attic and cellar but not for missing.
 * Loading and unloading take several steps of the world, so Run comes between a request and its
 * check.
 */
namespace TinAndThread.Tests;

public class AdditiveSceneTests
{
    readonly World world = new();
    readonly AdditiveSceneLoader loader = new();
    readonly SceneField attic = new("attic"), cellar = new("cellar"), missing = new("missing");

    public AdditiveSceneTests()
    {
        foreach (var name in new[] { "attic", "cellar" }) world.Assets.Add(new Template($"scenes/{name}", () => new SceneObject(name)));
        world.Scenes.Keep(new SceneObject("loader", loader));
    }

    void Run(int frames = 20)
    {
        for (var i = 0; i < frames; i++) world.Step(0.02);
    }

    IEnumerable<string> Open => world.Scenes.Open.Select(scene => scene.Name);

    [Fact]
    public void ScenesLoadOneAfterTheOtherAndUnloadInThatOrder()
    {
        loader.scenes = [attic, missing, cellar];
        loader.LoadAll();
        // Attic is already in the list, so this second request must not open it twice.
        loader.Load(attic);
        Run();
        // The world starts with the scene Empty, which the loader leaves alone.
        Assert.Equal(["Empty", "attic", "cellar"], Open);
        Assert.Empty(loader.scenes);
        Assert.False(loader.IsLoaded(missing));

        var closed = new List<string>();
        world.Scenes.Unloaded += scene => closed.Add(scene.Name);
        loader.UnloadAll();
        Run();
        Assert.Equal(["attic", "cellar"], closed);
        Assert.Equal(["Empty"], Open);
    }

    [Fact]
    public void ASceneThatOthersCloseIsNoLongerLoaded()
    {
        loader.Load(attic);
        Run();
        Assert.True(loader.IsLoaded(attic));
        world.Scenes.Unload(world.Scenes.Open.Single(scene => scene.Name == "attic"));
        // No step is run in between: the loader must know at once.
        Assert.False(loader.IsLoaded(attic));
    }
}
