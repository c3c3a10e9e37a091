/*
 * Measures how much each hero adds to a team by playing many seeded battles and comparing win
 * rates. Compare draws a team and foes for each token, runs the battle at once and books the
 * result for every hero in the team. A hero fails when his rate strays too far from the average of
 * all heroes.
 */
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>Teams drawn from all heroes fight foes of their own strength. Whoever joins a team should help it about as much as any other hero.</summary>
public class HeroBalanceTests(ITestOutputHelper output)
{
    readonly GameDataManager data = GameContent.Load(new World().Content);

    /// <summary>
    /// Fewer battles leave more chance in each rate, so the band is wider than the 7 points allowed
    /// after 6000.
    /// </summary>
    [Fact]
    public void EveryHeroHelps() => Compare(level: 20, battles: 1500, tolerance: 11);

    [Theory, Trait("Category", "Slow")]
    [InlineData(5)]
    [InlineData(20)]
    [InlineData(60)]
    public void EveryHeroHelpsAtEveryAge(int level) => Compare(level, battles: 6000, tolerance: 7);

    void Compare(int level, int battles, float tolerance)
    {
        var heroes = data.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        MobUnitData[] foes = [.. GameContent.ReadRecords(new World().Content).All<MobUnitData>().Where(mob => mob.ultimateSkill is null)];
        var won = heroes.ToDictionary(hero => hero, _ => new List<bool>());
        var turns = 0;
        for (var token = 1; token <= battles; token++)
        {
            var random = new Random(token);
            // Shuffles the array in place, so a team depends on all earlier tokens too; starting
            // at a later token draws other teams.
            random.Shuffle(heroes);
            var strength = 1 + 0.6f * random.NextSingle();
            PlayableUnitConfig[] team = [.. heroes.Take(GameConstants.maxUnitsPerTeam).OrderBy(hero => hero.positionPriority).Select(hero => At(hero, level))];
            // GetItems may pick the same foe more than once. All foes of a battle share one
            // strength, from 1 up to just below 1.6.
            var battle = new BattleData { internalId = 900, waves = [new() { enemies = [.. random.GetItems(foes, GameConstants.maxUnitsPerTeam).Select(foe => Enemy(foe, level, strength))] }] };
            var runner = new BattleRunnerInstant();
            runner.LoadBattle(new() { battle = battle, battleToken = token, playerWaveList = [new([.. team])] }, data.defaultBattleConfig);
            runner.ExecuteBattle(out var result);
            turns += result.turnCount;
            foreach (var hero in team) won[hero.unitData!].Add(result.victory);
        }
        // A hero who was never drawn has an empty list, and Average throws on it.
        var rates = won.ToDictionary(entry => entry.Key, entry => entry.Value.Average(victory => victory ? 100f : 0));
        // Each hero counts once here, however often he was drawn.
        var average = rates.Values.Average();
        output.WriteLine($"level {level}: won {average:0} % in {turns / 2f / battles:0.0} turns");
        foreach (var (hero, rate) in rates.OrderByDescending(entry => entry.Value)) output.WriteLine($"{hero.AssetName,-16} {hero.traitMask,-16} {MathF.Round(rate - average),5:+0;-0;0}");
        // With an average of 55 and a tolerance of 11, rates from 44 to 66 pass. The table rounds,
        // so a printed 11 may still fail.
        Assert.All(rates, entry => Assert.True(MathF.Abs(entry.Value - average) <= tolerance, $"{entry.Key}: {entry.Value - average:+0;-0}"));
    }

    static PlayableUnitConfig At(PlayableUnitData hero, int level)
    {
        var config = new PlayableUnitConfig();
        // Integer division gives the lowest star that allows the level: the highest level of star
        // 1 stays at 1, the next one needs 2.
        config.Init(hero, (level - 1) / GameConstants.maxLevelPerStarLevel + 1, level, 0, [], 0);
        return config;
    }

    /// <summary>As strong as a captain of that level.</summary>
    BattleData.Enemy Enemy(MobUnitData foe, int level, float strength)
    {
        // Health and attack come from this hero, not from the foe's data: 1000 health at strength
        // 1.25 gives 1250.
        var captain = At(data.GetPlayableUnitDataList()[1], level);
        return new() { unitData = foe, level = level, hp = (int)(captain.GetHealth() * strength), attack = (int)(captain.GetAttack() * strength) };
    }
}
