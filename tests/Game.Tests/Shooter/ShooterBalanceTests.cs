/*
 * Measures shooter battles with the squad and hands of PlayedLevel. One test compares the power
 * set for each battle with what HangarMenu works out for the squad and the guns won before it. The
 * other plays the levels with four kinds of hands and writes a table; it asserts that no game
 * stalls, not how many are won.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Engine;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>The computer plays every level again and again. Look at the table after each change to guns, foes or places.</summary>
public sealed class ShooterBalanceTests(ITestOutputHelper output)
{
    /// <summary>The map shows one beside the other.</summary>
    [Fact]
    public void ALevelAsksForThePowerThatTheHangarShows()
    {
        var data = GameDataManager.Current = GameContent.Load(new World().Content);
        List<PlayableUnitConfig> guns = [];
        // The order matters, because guns grows from battle to battle.
        Assert.All(data.GetBattleDataList().Values.Where(static battle => battle.IsShooter).OrderBy(static battle => battle.internalId), battle =>
        {
            var shown = HangarMenu.PowerOf([guns, [.. PlayedLevel.Squad.Select(name => PlayedLevel.Toy(data, name, battle))]], battle);
            output.WriteLine($"{battle.AssetName} {shown}");
            // Added after the power was taken, so the guns won here count only from the next
            // battle on.
            foreach (var won in battle.GetLoots().Select(static loot => (loot.lootData as SimpleLootData)?.itemData).OfType<UnitItemData>())
            {
                var gun = new PlayableUnitConfig();
                gun.Init(won.GetPlayableUnitData()!, 1, 1, 0, [], 0);
                guns.Add(gun);
            }
            // Two percent either way: for a shown 1000, from 980 to 1020.
            Assert.InRange(battle.GetBattlePower(), shown * 0.98f, shown * 1.02f);
        });
    }

    [Fact]
    public void LevelsEndAndCanBeWon()
    {
        // With the default of one game, each share of wins is either 0 or 100.
        var games = int.Parse(Environment.GetEnvironmentVariable("SHOOTER_GAMES") ?? "1", CultureInfo.InvariantCulture);
        var content = new World().Content;
        var data = GameContent.Load(content);
        var only = Environment.GetEnvironmentVariable("SHOOTER_LEVELS")?.Split(',');
        // Comparing with false lets null through, so without SHOOTER_LEVELS all shooter battles
        // are played.
        var battles = data.GetBattleDataList().Values.Where(battle => battle.IsShooter && only?.Contains(battle.AssetName) != false).OrderBy(static battle => battle.internalId).ToList();
        output.WriteLine("wins of 100: nobody, slow, usual, quick; seconds; left of the squad");
        foreach (var battle in battles)
        {
            var line = battle.AssetName.PadRight(12);
            // Overwritten by each kind of hands, so the end of the line tells of the last, the
            // quick one.
            var (seconds, left) = (0f, 0f);
            foreach (var (late, error) in new (float?, float)[] { (null, 0), (0.55f, 0.25f), (0.35f, 0.15f), (0.25f, 0.09f) })
            {
                var played = new ConcurrentBag<PlayedLevel>();
                // The index is the seed, so all kinds of hands meet the same seeds.
                Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
                {
                    _ = new World();
                    GameDataManager.Current = data;
                    var level = new PlayedLevel(data, battle, seed, late, error, 0.9f);
                    level.Play();
                    played.Add(level);
                });
                Assert.DoesNotContain(played, static level => level.HasStalled);
                // Whole-number division rounds down: 2 wins of 3 show as 66.
                line += $"{played.Count(static level => level.Level.IsWon) * 100 / games,6}";
                (seconds, left) = (played.Average(static level => level.Level.Time), (float)played.Average(static level => level.Level.Players.Count(static toy => !toy.IsDead)));
            }
            output.WriteLine($"{line}{seconds,8:0}{left,6:0.0}");
        }
    }
}
