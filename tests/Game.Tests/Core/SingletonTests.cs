namespace TinAndThread.Tests;

public class SingletonTests
{
    readonly World world = new();

    sealed class Keeper : Singleton<Keeper>;
    sealed class Successor : SingletonCurrentInstance<Successor>;

    T Place<T>() where T : Component, new()
    {
        var component = new T();
        world.Scenes.Place(new SceneObject(typeof(T).Name, component));
        return component;
    }

    [Fact]
    public void TheFirstKeepsThePlaceUntilItIsGone()
    {
        Assert.Null(Keeper.GetInstance());
        var first = Place<Keeper>();
        var second = Place<Keeper>();
        world.Step(0.02);
        Assert.Same(first, Keeper.GetInstance());
        Assert.False(second.Exists());

        world.Scenes.OpenEmpty();
        Assert.Null(Keeper.GetInstance());
        Assert.Same(Place<Keeper>(), Keeper.GetInstance());
    }

    [Fact]
    public void TheNewestTakesThePlace()
    {
        var first = Place<Successor>();
        var second = Place<Successor>();
        Assert.Same(second, Successor.GetInstance());
        world.Step(0.02);
        Assert.False(first.Exists());
        Assert.True(second.Exists());
    }

    [Fact]
    public void GamesSideBySideHaveTheirOwn()
    {
        var here = Place<Keeper>();
        _ = new World();
        Assert.Null(Keeper.GetInstance());
        world.Enter();
        Assert.Same(here, Keeper.GetInstance());
    }
}
