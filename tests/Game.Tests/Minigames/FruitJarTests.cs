/*
 * Plays the fruit-merging minigame in a headless host and checks what stays in the jar, what it
 * scored and when it ends. Place builds a FruitMerger, gives it a board in JSON if fruits are
 * passed, and puts it on a scene. The tests then let simulated time run, drop fruits by tapping at
 * positions that ToWindow turns into window coordinates, and read the outcome from OnRecord, Score
 * and IsOver. Nothing moves unless the host is run, so a check has to follow a RunSeconds or Until
 * long enough for the fruits to meet.
 */
using System.Numerics;
using BattleLib;
using Newtonsoft.Json;
using Xunit.Abstractions;
using static TinAndThread.FruitBoardRecord;
using static TinAndThread.FruitType;

namespace TinAndThread.Tests;

public class FruitJarTests(ITestOutputHelper output)
{
    /// <summary>
    /// Without fruits, FruitBoards stays untouched and the test lays its own by tapping. With
    /// fruits, the board is set before the game is placed on the scene, so that its first round
    /// already finds it.
    /// </summary>
    static FruitMerger Place(HeadlessHost host, params FruitRecord[] fruits)
    {
        var game = Ui.Make(new FruitMerger(), []).Fill();
        // The fruits travel as JSON text, the form a board has in a file. That is how the null
        // entry and the None fruit in Meetings reach the code that reads boards.
        if (fruits.Length > 0) game.FruitBoards = [new("board", JsonConvert.SerializeObject(new FruitBoardRecord { fruitRecords = [.. fruits] }))];
        host.World.Scenes.Place(Ui.Screen("Default", game));
        return game;
    }

    /// <summary>What lies in the jar, what is left of it after a second, and how much jam it gave.</summary>
    public static readonly TheoryData<string, FruitRecord[], FruitType[], int> Meetings = new()
    {
        { "two of a kind make the next one", [Lies(-0.5f, 0.65f, Banana), Lies(0.5f, 0.65f, Banana)], [Persimmon], 7 },
        { "two kinds stay as they are", [Lies(-0.5f, 0.65f, Banana), Lies(0.5f, 0.55f, Lime)], [Lime, Banana], 0 },
        { "the two largest vanish", [Lies(0, 1.95f, Watermelon), Lies(0.1f, 5.6f, Watermelon)], [], 100 },
        { "a star takes all of that kind, and the two once more", [Lies(-2, 0.55f, Lime, FruitPowerUp.ColorBomb), Lies(-1.1f, 0.55f, Lime), Lies(2, 0.55f, Lime), Lies(1, 0.45f, Cherry)], [Cherry], 16 },
        { "a bomb takes what lies near", [Lies(-2, 0.55f, Lime, FruitPowerUp.VicinityBomb), Lies(-1.1f, 0.55f, Lime), Lies(-0.3f, 0.35f, Blackcurrant), Lies(2, 0.65f, Banana)], [Banana], 13 },
        { "a rare one merges with anything", [Lies(-0.4f, 0.5f, RainbowColorBomb), Lies(0.4f, 0.55f, Lime), Lies(2, 0.55f, Lime)], [], 12 },
        { "a hole in the file and an unknown fruit are passed over", [null!, Lies(0, 1, None), Lies(0, 0.55f, Lime)], [Lime], 0 },
        { "two rare ones only bump", [Lies(-0.4f, 0.5f, RainbowColorBomb), Lies(0.4f, 0.5f, RainbowPopCorn)], [RainbowColorBomb, RainbowPopCorn], 0 },
    };

    /// <summary>
    /// x is counted from the middle of the jar and y upwards: fruits near the floor lie around 0.5,
    /// and the tests drop theirs from 3.
    /// </summary>
    static FruitRecord Lies(float x, float y, FruitType type, FruitPowerUp powerUp = FruitPowerUp.None) => new(x, y, type, powerUp);

    [Theory, MemberData(nameof(Meetings))]
    public void WhatComesOfAMeeting(string what, FruitRecord[] fruits, FruitType[] left, int jam)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var game = Place(host, fruits);
        host.RunSeconds(1.5f);
        // The kinds are sorted by their enum order, not by place, so the expected list in Meetings
        // must be in that order too: Banana and Lime are laid, but Lime, Banana is expected.
        // Putting the row's name into the tuple shows in a failure which row it was.
        Assert.Equal((what, string.Join(", ", left), jam), (what, string.Join(", ", game.OnRecord().fruitRecords.Select(static fruit => fruit.type).Order()), game.Score));
    }

    /// <summary>Where jam is worth something, each spoonful is in the player's hands at once.</summary>
    [Fact]
    public void JamCanBePaid()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        // The currency item and the player's account are both fetched below as non-null, so the
        // services have to be started first.
        GameServices.StartAtHome();
        var game = Place(host, Lies(-0.5f, 0.65f, Banana), Lies(0.5f, 0.65f, Banana));
        game.ScoreItem = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST);
        var before = UserInfo.Get()!.GetCurrencyManager().GetCurrency(CurrencyEnum.MAGIC_DUST);
        host.RunSeconds(1.5f);
        // Two bananas give 7, as in the first row of Meetings. The balance is compared with the
        // one before the merge, so it doesn't matter what the player owns at the start.
        Assert.Equal(before + 7, UserInfo.Get()!.GetCurrencyManager().GetCurrency(CurrencyEnum.MAGIC_DUST));
    }

    /// <summary>A developer lays fruits by hand, and the file lays the same ones again.</summary>
    [Fact]
    public void ABoardThatWasLaidByHandComesBack()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var game = Place(host);
        host.RunSeconds(0.2f);
        foreach (var (type, x) in new[] { (Tomato, -1.5f), (Cherry, 1.8f) })
        {
            // The kind is chosen first, then the tap lets it go at x, and the pause lets it come
            // to rest before the next one is dropped or the board is recorded.
            game.OnSpawnFruit(type);
            host.Tap(game.ToWindow(new(x, 3)));
            host.RunSeconds(2.5f);
        }
        var laid = game.OnRecord();
        Assert.Equal([Tomato, Cherry], laid.fruitRecords.Select(static fruit => fruit.type));
        game.FruitBoards = [new("board", JsonConvert.SerializeObject(laid))];
        game.StartNextRound();
        host.RunSeconds(0.5f);
        // The fruits are compared pair by pair, so the reloaded board must list them in the order
        // in which they were laid. They may settle by less than 0.05 units.
        foreach (var (before, after) in laid.fruitRecords.Zip(game.OnRecord().fruitRecords))
            Assert.True(before.type == after.type && (new Vector2(before.x, before.y) - new Vector2(after.x, after.y)).Length() < 0.05f, $"{before}, {after}");
    }

    /// <summary>
    /// Four different kinds dropped at the same x can't merge, so they could pile up straight. If
    /// they end below the 3 from which they fell, they have rolled off one another.
    /// </summary>
    [Fact]
    public void NobodyBuildsTowersOfFruit()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var game = Place(host);
        foreach (var type in new[] { Tomato, Persimmon, Banana, Lime })
        {
            game.OnSpawnFruit(type);
            host.Tap(game.ToWindow(new(0, 3)));
            host.RunSeconds(3);
        }
        Assert.True(game.OnRecord().fruitRecords.TrueForAll(static fruit => fruit.y < 3));
    }

    /// <summary>Whoever drops them anywhere has a jar full of jam and an end within minutes.</summary>
    [Fact]
    public void TheJarItselfSaysWhenItIsOver()
    {
        List<(int Score, FruitType Largest, float Seconds)> games = [];
        for (var seed = 1; seed <= 8; seed++)
        {
            using var host = new HeadlessHost(GameWorld.Create());
            // Both sources of chance are seeded, the game's own and the one that picks where to
            // drop, and the game's before it is placed. So a seed plays the same game again.
            RandomHelper.SetSeed(seed);
            var random = new Random(seed);
            var game = Place(host);
            var isCooked = false;
            game.Ended += () => isCooked = true;
            host.RunSeconds(1);
            var seconds = 1f;
            // The clock here is a tally of 1.2 per drop. The limit of 600 ends a game that doesn't
            // finish by itself after about 500 drops, and such a game then fails the check for
            // less than 400.
            for (; !game.IsOver && seconds < 600; seconds += 1.2f)
            {
                // Drops are spread from -2.5 to just under 2.5: a random 0.1 gives 0.1 * 5 - 2.5 =
                // -2.
                host.Tap(game.ToWindow(new(random.NextSingle() * 5 - 2.5f, 3)));
                host.RunSeconds(1.15f);
            }
            games.Add((game.Score, game.Largest, seconds));
            // IsOver ends the dropping, but fruits may still lie in the jar; Ended comes once they
            // are used up. The score above is therefore noted before this last phase.
            host.Until(() => isCooked, "all has become jam", 600);
            Assert.Empty(game.OnRecord().fruitRecords);
        }
        output.WriteLine(string.Join("\n", games));
        Assert.True(games.TrueForAll(static game => game is { Score: > 100, Seconds: < 400 }), string.Join(", ", games));
    }
}
