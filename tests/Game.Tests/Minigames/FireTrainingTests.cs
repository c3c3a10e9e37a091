/*
 * Tests the training with fireballs: how much aiming pays, in which order things are thrown in,
 * and how long a kindled fire lasts. Play runs a whole seeded round in its own host with one of
 * three ways of throwing and returns the score, which the first test averages and compares. The
 * other tests work on the item list or on a placed game directly, after opening a host.
 */
using System.Numerics;

namespace TinAndThread.Tests;

public class FireTrainingTests
{
    /// <summary>
    /// Wild throws at random places, Direct at the target's present place, and Ahead at the place
    /// worked out by WhereItWillBe.
    /// </summary>
    enum Hand { Wild, Direct, Ahead }

    /// <summary>Who taps on what he sees hits more than who throws at nothing, and who has learned to aim ahead twice as much.</summary>
    [Fact]
    public void AimingIsBetterThanHurryingAndPracticePays()
    {
        // Ahead pauses 0.62 and looks for 0.04, which makes the 0.66 of Direct, so these two throw
        // equally often. Wild throws more than three times as often and must still score less.
        var (wild, direct, ahead) = (Score(Hand.Wild, 0.2f), Score(Hand.Direct, 0.66f), Score(Hand.Ahead, 0.62f));
        Assert.True(direct > 25 && direct > wild * 1.2 && ahead > direct * 1.6, $"{wild}, {direct}, {ahead}");

        static double Score(Hand hand, float pause) => Enumerable.Range(1, 12).Average(seed => Play(seed, pause, hand));
    }

    /// <summary>One kind after the other, so many of each; the last has no end, and each new one is announced but the first.</summary>
    [Theory]
    [InlineData("3 2", "A A A B! B B B")]
    [InlineData("1 0 2 0", "A B! C! C D! D")]
    [InlineData("0 1 1", "B! C! C")]
    public void ABattleSaysWhatIsThrownIn(string counts, string expected)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (list, names) = (new FireBallDropItemList(), "ABCD");
        list.ApplyOverride(new FireMinigameConfigOverride
        {
            list = [.. counts.Split(' ').Select((count, i) => new FireMinigameConfigOverride.FireMinigameConfigOverrideItem { item = new("minigames/fire/tin-can"), name = $"{names[i]}", count = int.Parse(count) })],
        });
        // Draws as many things as there are words in expected; IsFirstItem is read after
        // GetNextItem and so speaks of the thing just drawn. With "1 0 2 0" a zero in the middle
        // still gives one B and the last kind goes on as D, while the leading zero of "0 1 1"
        // leaves A out.
        Assert.Equal(expected, string.Join(' ', expected.Split(' ').Select(_ => list.GetNextItem().Name + (list.IsFirstItem ? "!" : ""))));
    }

    /// <summary>
    /// The one thing named can't be found, so the list falls back to its usual things, the first of
    /// which scores 3, and logs one error.
    /// </summary>
    [Fact]
    public void ABattleWithoutThingsThrowsInTheUsualOnes()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var list = new FireBallDropItemList();
        list.ApplyOverride(new FireMinigameConfigOverride { list = [new() { item = new("minigames/fire/nothing"), count = 3 }] });
        Assert.Equal(3, list.GetNextItem().score);
        Assert.Single(host.World.Log.Errors);
    }

    /// <summary>What a player has kindled is his in the next round, but not in a battle that begins anew.</summary>
    [Fact]
    public void TheGreatFireBurnsOnUntilTheBattleBeginsAnew()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        host.World.Scenes.Place(new SceneObject("texts", new TextProvider { PreferredLanguage = () => "en" }));
        var game = new Template<FireMinigameManager>("fire", FireMinigameManager.Template).Place();
        game.StartRound();
        host.Tap(game.Target!.Value);
        host.RunSeconds(0.2f);
        // Going on to the next round must keep the fire, so 0% may not be shown; LoadLevel below
        // begins anew and must bring it back.
        game.LoadNextRound();
        game.StartRound();
        Assert.False(host.Shows("0%"));
        game.LoadLevel();
        game.StartRound();
        Assert.True(host.Shows("0%"));
    }

    static int Play(int seed, float pause, Hand hand)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        BattleLib.RandomHelper.SetSeed(seed);
        var random = new Random(seed);
        var game = new Template<FireMinigameManager>("fire", FireMinigameManager.Template).Place();
        var isOver = false;
        game.SetGameplayEndedCallBack(() => isOver = true);
        game.StartRound();
        // At most 400 turns: with a pause of 0.2 that is 80 seconds, with 0.66 it is 264. A round
        // that isn't over by then fails below.
        for (var i = 0; i < 400 && !isOver; i++)
        {
            // While there is no target nobody throws, not even the wild hand.
            if (game.IsPlaying && game.Target is { } target)
                host.Tap(hand switch { Hand.Wild => new(random.Next(600, 1200), random.Next(60, 500)), Hand.Direct => target, _ => WhereItWillBe(target) });
            host.RunSeconds(pause);
        }
        Assert.Empty(host.World.Log.Errors);
        Assert.True(isOver);
        return game.Score;

        // Takes two sightings 0.04 seconds apart, derives the speed and adds the way covered
        // during the fireball's flight. A target that moved 8 makes 200 a second; at a distance of
        // 720 the ball flies 0.5 seconds, so the aim is 100 ahead.
        Vector2 WhereItWillBe(Vector2 before)
        {
            const float look = 0.04f, fireballSpeed = 1440;
            host.RunSeconds(look);
            // If the target vanished during the look, the old place counts for both sightings and
            // the throw goes there. The clamp below keeps far guesses within the field.
            var now = game.Target ?? before;
            return Vector2.Clamp(now + (now - before) / look * (now - new Vector2(300, 420)).Length() / fireballSpeed, new(320, 10), new(1270, 600));
        }
    }
}
