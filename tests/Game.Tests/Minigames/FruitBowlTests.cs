/*
 * Checks fruits that live without the jar: bowls that drop and merge them, lamps that answer, and
 * the fruits foes leave in battle. The host is made anew for each test case and disposed of after
 * it. Place builds a bowl from types and weights, In reads what lies in it, and time passes only
 * when a test runs the host.
 */
using System.Numerics;
using BattleLib;
using SkiaSharp;
using static TinAndThread.FruitDropper;

namespace TinAndThread.Tests;

/// <summary>Fruits outside of the jar.</summary>
public sealed class FruitBowlTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly FruitAssetFactory factory = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Single throws unless exactly one config has the type. The FeedbackPlayer sits beside the
    /// bowl on the same object, where the merging test finds it to count the answers.
    /// </summary>
    FruitDropper Place(params (FruitType Type, float Weight)[] fruits)
    {
        var bowl = new FruitDropper(4) { fruits = [.. fruits.Select(fruit => new FruitPrefab(factory.FruitAssetsConfigs.Single(config => config.fruitType == fruit.Type).gamePrefab, fruit.Weight))] };
        host.World.Scenes.Place(new SceneObject("Bowl", bowl, new FeedbackPlayer()));
        return bowl;
    }

    /// <summary>
    /// Sorted by the enum's values, so the order of falling doesn't matter. The query is lazy and
    /// reads the bowl anew each time it is gone through.
    /// </summary>
    static IEnumerable<FruitType> In(FruitDropper bowl) => bowl.Object.All<FruitMerge>().Select(static fruit => fruit.Type).Order();

    /// <summary>Both hear of their meeting, and yet there is one larger fruit, and one answer.</summary>
    [Theory]
    [InlineData(FruitType.Lime, 2, new[] { FruitType.Banana })]
    [InlineData(FruitType.Lime, 3, new[] { FruitType.Lime, FruitType.Banana })]
    [InlineData(FruitType.Watermelon, 2, new[] { FruitType.Watermelon, FruitType.Watermelon })]
    [InlineData(FruitType.RainbowPopCorn, 2, new[] { FruitType.RainbowPopCorn, FruitType.RainbowPopCorn })]
    public void TwoThatBecomeTheSameMakeIt(FruitType type, int dropped, FruitType[] left)
    {
        var bowl = Place((type, 1));
        var answers = 0;
        bowl.Get<FeedbackPlayer>()!.Completed += () => answers++;
        for (var i = 0; i < dropped; i++)
        {
            bowl.DropFruit();
            // Gives the fruit time to fall and meet the one before it prior to the next drop.
            host.RunSeconds(1.5f);
        }
        Assert.Equal(left, In(bowl));
        // A merge turns two fruits into one, so the number missing is the number of merges: three
        // limes leave two fruits and one answer, two watermelons stay two and give none.
        Assert.Equal(dropped - left.Length, answers);
    }

    [Fact]
    public void HeavierOnesFallMoreOften()
    {
        RandomHelper.SetSeed(1);
        var bowl = Place((FruitType.Cherry, 3), (FruitType.Tomato, 0), (FruitType.Peach, 1));
        // No time passes between the drops, so nothing merges before the counting. Weights of 3 to
        // 1 let about 300 of the 400 be cherries, and a weight of 0 must give none.
        for (var i = 0; i < 400; i++) bowl.DropFruit();
        Assert.Equal((true, 0), (In(bowl).Count(static type => type == FruitType.Cherry) is > 260 and < 340, In(bowl).Count(static type => type == FruitType.Tomato)));
        // When the weights add up to nothing, the first fruit falls and a line is logged.
        var weightless = Place((FruitType.Lime, 0), (FruitType.Peach, 0));
        weightless.DropFruit();
        Assert.Equal([FruitType.Lime], In(weightless));
        Assert.Contains(host.World.Log.Lines, static line => line.Text == "Total weight is zero. Please check fruit weights.");
        // A bowl without fruits has to take the call without throwing.
        Place().DropFruit();
    }

    /// <summary>How strong a lamp of strength 0.2 is at once, halfway and in the end, when it is asked to answer twice.</summary>
    [Theory]
    [InlineData(LightFeedback.Modes.Instant, 0.8f, 0.8f, 0.8f)]
    [InlineData(LightFeedback.Modes.OverTime, 0.2f, 0.4f, 0.8f)]
    [InlineData(LightFeedback.Modes.ToDestination, 0.2f, 0.5f, 0.8f)]
    public void LampsAnswer(LightFeedback.Modes mode, float atOnce, float halfway, float inTheEnd)
    {
        // An alpha of 51 out of 255 is the strength 0.2 the lamp begins with.
        var light = Ui.Glow(SKColors.White.WithAlpha(51));
        var lamp = light.With(new LightFeedback(light) { mode = mode, duration = 1, intensityOne = 0.8f });
        host.World.Scenes.Place(Ui.Screen("Default", light));
        lamp.Play();
        Assert.Equal(atOnce, lamp.Intensity, 0.01f);
        host.RunSeconds(0.5f);
        // Whoever still answers isn't disturbed.
        lamp.Play();
        // Halfway, ToDestination lies between 0.2 and 0.8 at 0.5, while OverTime is at half of
        // 0.8, which is 0.4.
        Assert.Equal(halfway, lamp.Intensity, 0.03f);
        // Makes 1.1 seconds since the first call, past the duration of 1. Had the second call
        // started the lamp again, it would be only 0.6 on its way and miss the end value.
        host.RunSeconds(0.6f);
        Assert.Equal(inTheEnd, lamp.Intensity, 0.01f);
    }

    /// <summary>It shows the fruit, flies only after it has landed, and takes its picture along when it goes.</summary>
    [Fact]
    public void FoesCanDropFruits()
    {
        var drop = new BattleFruitDrop(FruitType.Peach, factory);
        host.World.Scenes.Place(new SceneObject("Drop", drop));
        // Held from the start, so that its destruction can be checked once the drop is gone.
        var picture = Assert.Single(drop.Object.All<Sprite>());
        drop.DropOnField(new(500, 500));
        var isThere = false;
        // Asked for before the fruit has landed. After 0.45 seconds it has only hopped aside,
        // after 1.35 it is still on its way, and by 2.15 it must have arrived.
        drop.MoveToTarget(static () => new Vector2(2500, 500), _ => isThere = true);
        host.RunSeconds(0.45f);
        Assert.InRange(MathF.Abs(drop.Transform.X - 500), 60, 150);
        host.RunSeconds(0.9f);
        Assert.False(isThere);
        host.RunSeconds(0.8f);
        Assert.True(isThere);
        drop.Release();
        host.Run(2);
        Assert.True(picture.IsDestroyed && drop.IsDestroyed);
        // A factory without configs answers with null and doesn't throw.
        Assert.Null(new FruitAssetFactory([]).GetLootVisual(FruitType.Peach));
    }
}
