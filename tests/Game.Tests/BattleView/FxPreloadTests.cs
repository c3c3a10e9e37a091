/*
 * Counts the users of a skill's visual: its prefab stays loaded until as many unloads as preloads
 * have come. Every test starts with a fresh world that holds an asset manager and one template,
 * "boom", and steps that world by hand, because a preload is finished only some steps after it was
 * asked for.
 */
namespace TinAndThread.Tests;

public class FxPreloadTests
{
    readonly World world = new();
    readonly SkillFxWithTarget fx = new() { prefabRef = new("boom") };

    public FxPreloadTests()
    {
        world.Scenes.Place(new SceneObject("assets", new AddressableAssetManager()));
        world.Assets.Add(new Template("boom", () => new SceneObject("boom", new SkillFx())));
    }

    void Steps(int count)
    {
        for (var i = 0; i < count; i++) world.Step(0.02);
    }

    [Fact]
    public void ATemplateStaysUntilItsLastUserLeaves()
    {
        fx.PreloadFx();
        fx.PreloadFx();
        Assert.False(fx.IsPreloaded);
        Steps(5);
        Assert.NotNull(fx.LoadedPrefab);
        fx.UnloadFx();
        Assert.True(fx.IsPreloaded);
        // Two preloads need two unloads: the first left the prefab to the other user, this one
        // lets it go.
        fx.UnloadFx();
        Assert.Equal((false, null), (fx.IsPreloaded, fx.LoadedPrefab));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void WhoLeavesWhileItLoadsTakesNothingFromTheOthers(int users, bool isThere)
    {
        for (var i = 0; i < users; i++) fx.PreloadFx();
        fx.UnloadFx();
        Steps(5);
        Assert.Equal(isThere, fx.IsPreloaded);
    }

    [Fact]
    public void ASkillIsReadyWithAllItBringsAlong()
    {
        // The visual hangs on the linked skill alone, so the outer skill is ready only if
        // preloading follows the links of its effects.
        var linked = new SkillData { internalId = 2, skillFxData = { skillFxList = [fx] } };
        var skill = new SkillData { internalId = 1, skillEffectDatas = [new() { skillEffectData = new() { linkedSkill = linked } }] };
        Assert.False(skill.IsFXPreloaded());
        skill.PreloadFx();
        Steps(5);
        Assert.True(skill.IsFXPreloaded());
        skill.UnloadFx();
        Assert.False(skill.IsFXPreloaded());
    }
}
