using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

public class ExtensionTests
{
    [Fact]
    public void EnumerationsGoRound()
    {
        Assert.Equal(DayOfWeek.Monday, DayOfWeek.Sunday.Next());
        Assert.Equal(DayOfWeek.Sunday, DayOfWeek.Saturday.Next());
        Assert.Equal(DayOfWeek.Sunday, ((DayOfWeek)99).Next());
        Assert.True(SceneType.MENU.IsOneOf(SceneType.DLC, SceneType.MENU));
        Assert.False(SceneType.MENU.IsOneOf());
    }

    [Fact]
    public void JsonMembersHaveDefaults()
    {
        var token = JToken.Parse("""{"level":null,"id":7,"name":"","list":[],"big":5000000000,"on":true}""");
        Assert.Equal((0, 7, 3), (token.Int("level"), token.Int("id"), token.Int("none", 3)));
        Assert.Equal(("", 5_000_000_000, true), (token.String("name", "x"), token.Long("big"), token.Bool("on")));
        Assert.Equal([false, true, true, true, false], new[] { token["none"], token["level"], token["name"], token["list"], token["id"] }.Select(JsonExtended.IsNullOrEmpty));
    }

    [Fact]
    public void ADirectChildIsFoundBeforeADeeperOne()
    {
        var tree = new SceneObject("root")
        {
            new SceneObject("a") { new SceneObject("x") { new SceneObject("deep") } },
            new SceneObject("b") { new SceneObject("y") },
            new SceneObject("x"),
        };
        Assert.Same(tree.Children[2].Transform, tree.Transform.FindChildRecursively("x"));
        Assert.Same(tree.Children[1].Children[0].Transform, tree.Transform.FindChildRecursively("y"));
        Assert.Null(tree.Transform.FindChildRecursively("z"));
    }

    [Fact]
    public void FiltersOfEachEnumerationMustAllMatch()
    {
        var filters = new FilterList();
        filters.UpdateFilter(SceneType.MENU);
        filters.UpdateFilter(SceneType.DLC);
        Assert.True(filters.ValidateFilter([SceneType.DLC, ScreenType.HOME]));
        Assert.False(filters.ValidateFilter([SceneType.BATTLE]));
        Assert.True(filters.ValidateFilter([]));
        filters.UpdateFilter(ScreenType.SHOP);
        Assert.False(filters.ValidateFilter([SceneType.DLC, ScreenType.HOME]));
        filters.UpdateFilter(ScreenType.SHOP);
        Assert.True(filters.ValidateFilter([SceneType.DLC, ScreenType.HOME]));
        filters.UpdateFilter(null);
        Assert.True(filters.ValidateFilter([SceneType.BATTLE]));
    }
}
