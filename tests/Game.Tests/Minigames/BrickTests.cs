/*
 * Runs the game of pulling brick buildings apart in a headless host and checks that the buildings
 * stand, that the chest's count is right, that a round waits for its last effects and that choice
 * and strength matter. Each test opens its host first, since FileOf reads from the current world
 * and Begin places the game there. Tests that depend on chance then set the seed before the
 * building is loaded. Rounds are played by tapping bricks and letting time run, and their end is
 * learned through a callback.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class BrickTests
{
    /// <summary>
    /// The building is chosen by going on from the first round: 0 stays with what LoadLevel brings,
    /// 2 loads two rounds more. The power is set before loading.
    /// </summary>
    static BrickGameManager Begin(int building, float power = 1)
    {
        var game = new Template<BrickGameManager>("bricks", BrickGameManager.Template).Place();
        game.VehiclePower = power;
        game.LoadLevel();
        for (var i = 0; i < building; i++) game.LoadNextRound();
        game.StartRound();
        return game;
    }

    static TextAsset FileOf(string building) => new(building, World.Current.Content.Text($"levels/bricks/{building}.json"));

    [Fact]
    public void ABuildingMayBeHarderToPullApart()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var file = FileOf("tower");
        Assert.Equal(1, BrickBuilding.Read(file).GetResistanceModifier());
        // The key is slipped into a copy of the text in front of the bricks, so the file needs no
        // variant of its own; without the key the modifier is 1, as checked above.
        Assert.Equal(2.5f, BrickBuilding.Read(file with { Text = file.Text.Replace("\"bricks\"", "\"buildingResistanceModifier\": 2.5, \"bricks\"") }).GetResistanceModifier());
    }

    [Fact]
    public void EveryBuildingStandsStill()
    {
        for (var building = 0; building < 3; building++)
        {
            using var host = new HeadlessHost(GameWorld.Create());
            var game = Begin(building);
            // A second to settle, so that the first small movements don't count.
            host.RunSeconds(1);
            // ToList takes the places now. A lazy query would read them after the thirty seconds
            // and compare each brick with itself.
            var before = game.Bricks.Select(static brick => brick.Body.Place).ToList();
            host.RunSeconds(30);
            Assert.True(game.Bricks.Zip(before).All(static pair => (pair.First.Body.Place - pair.Second).Length() < 0.05f), $"building {building} moves");
        }
    }

    [Fact]
    public void AMissingBuildingIsLeftOut()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var game = new Template<BrickGameManager>("bricks", BrickGameManager.Template).Place();
        // The first entry names no building. It must be passed over with a single logged error,
        // and the bridge behind it must be built.
        game.SetLevelsListOverride(new BrickMinigameConfigOverride { buildingConfigs = [new(), new() { building = FileOf("bridge") }] });
        game.LoadLevel();
        game.StartRound();
        host.RunSeconds(1);
        Assert.NotEmpty(game.Bricks);
        Assert.Single(host.World.Log.Errors);
    }

    /// <summary>What a sign blows away will never lie in the chest.</summary>
    [Fact]
    public void TheChestWaitsOnlyForWhatCanCome()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        RandomHelper.SetSeed(1);
        var game = Begin(0);
        var count = game.Bricks.Count;
        host.RunSeconds(1);
        host.Tap(game.PlaceOf(game.Bricks.First(static brick => brick.GetBrickType() == BrickType.Actionable)));
        host.RunSeconds(10);
        // The total on the label drops by the brick that was tapped: with 20 bricks and 5 in the
        // chest it reads 5 of 19.
        Assert.Contains($"{game.Score}<size=60%>/{count - 1}</size>", host.World.Scenes.All<Label>().Select(static label => label.Text));
        // Every other brick is accounted for, either in the score or still among the bricks: 5 +
        // 14 = 19 in the same example.
        Assert.Equal(count - 1, game.Score + game.Bricks.Count);
    }

    /// <summary>What the last sign has set going is waited for: burning blocks fall, too, and lie in the chest before the round is over.</summary>
    [Theory, InlineData(BrickActionType.Explosion), InlineData(BrickActionType.Fire), InlineData(BrickActionType.Earthquake)]
    public void TheLastSignCountsAsWell(BrickActionType action)
    {
        foreach (var building in new[] { "tower", "gatehouse", "bridge" })
        {
            using var host = new HeadlessHost(GameWorld.Create());
            RandomHelper.SetSeed(1);
            var game = new Template<BrickGameManager>("bricks", BrickGameManager.Template).Place();
            // Offering one action leaves chance no other kind, so each run tests exactly the
            // action it is given.
            game.SetLevelsListOverride(new BrickMinigameConfigOverride { buildingConfigs = [new() { building = FileOf(building), actionableBrickCount = 3, actions = [action] }] });
            game.LoadLevel();
            game.StartRound();
            var isOver = false;
            // Set before the tap, so that an end which comes early isn't missed.
            game.SetGameplayEndedCallBack(() => isOver = true);
            host.RunSeconds(1);
            host.Tap(game.PlaceOf(game.Bricks.First(static brick => brick.GetBrickType() == BrickType.Actionable)));
            // Asks for the end straight after the tap, while the sign's effect is still at work;
            // the round may report its end only when no brick burns or is marked as moved.
            game.End();
            host.Until(() => isOver, "the round ends", 1200);
            Assert.DoesNotContain(game.Bricks, static brick => brick.IsBurning || brick.State == BrickBlock.BrickState.Moved);
        }
    }

    /// <summary>Who finds the foot brings down most of it, who hooks the top a little; a strong toy shakes the gatehouse, which a weak one can't.</summary>
    [Fact]
    public void ItMattersWhatIsHookedAndWhoPulls()
    {
        for (var building = 0; building < 3; building++)
        {
            // The same play with two tastes: one prefers bricks of the foot, the other the highest
            // brick.
            var (foot, top) = (Share(building, 1, static brick => brick.IsFoot ? 1 : 0), Share(building, 1, static brick => brick.Body.Place.Y));
            Assert.True(foot >= 0.5f && foot > top && top > 0, $"building {building}: {foot}, {top}");
        }
        // On the second building, four times the power must bring at least a fifth of all bricks
        // more.
        Assert.True(Share(1, 2, static brick => brick.IsFoot ? 1 : 0) > Share(1, 0.5f, static brick => brick.IsFoot ? 1 : 0) + 0.2f);
    }

    /// <summary>
    /// Average part of a building that ends in the chest, over the seeds 1 to 4, each in a host of
    /// its own. Of the bricks that can be hooked, the one with the highest value of choice is
    /// tapped; among equals MaxBy takes the first, so a taste for the foot still finds a brick when
    /// no foot is left.
    /// </summary>
    static float Share(int building, float power, Func<BrickBlock, float> choice) => Enumerable.Range(1, 4).Average(seed =>
    {
        using var host = new HeadlessHost(GameWorld.Create());
        RandomHelper.SetSeed(seed);
        var game = Begin(building, power);
        // The count is taken before play, because bricks leave the list on their way into the
        // chest.
        var (isOver, count) = (false, game.Bricks.Count);
        game.SetGameplayEndedCallBack(() => isOver = true);
        host.RunSeconds(1);
        while (!isOver)
        {
            // Taps only while the game waits and something can be hooked; otherwise time just runs
            // on until the callback ends the loop.
            if (game.IsWaiting && game.Bricks.Where(static brick => brick.CanBeHooked()).ToList() is { Count: > 0 } left) host.Tap(game.PlaceOf(left.MaxBy(choice)!));
            host.RunSeconds(0.3f);
        }
        // Without the cast, whole numbers would be divided and 12 of 20 would give 0 instead of
        // 0.6.
        return (float)game.Score / count;
    });
}
