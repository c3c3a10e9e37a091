/*
 * Checks the regions whose battles are built by a climb rule: that their floors are fair for teams
 * of the intended power, chained in order and properly registered. For fairness, Grown levels a
 * team until its power comes closest to the target, and Play lets it fight a floor several times
 * through StoryBattleTests. All tests read the data of one loaded game.
 */
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>Towers and beanstalk follow the story by rule.</summary>
public class ClimbTests(ITestOutputHelper output)
{
    /// <summary>
    /// Fights per floor and team. One fight is worth about 8 percent, so 6 wins of 12 just meet the
    /// 50 percent asked for.
    /// </summary>
    const int Tries = 12;

    readonly GameDataManager data = new LoadedGame().Data;

    IEnumerable<RegionData> Climbs => data.GetRegistryRegionData().Records.Where(region => region.climb is not null);

    /// <summary>The output shows how each climb grows, what it gives, and how it goes for toys that fight by themselves.</summary>
    [Fact]
    public void EveryFloorIsAFightForThoseWhoHaveGrownThatFar()
    {
        List<string> unfair = [];
        foreach (var region in Climbs)
        {
            var rule = region.climb!;
            var tower = data.GetRegistryEventData().Records.OfType<TowerEventData>().FirstOrDefault(tower => tower.regionData == region);
            List<double> weakWins = [];
            output.WriteLine($"{region.AssetName} (for {tower?.Restrictions.traits.ToString() ?? "all"})");
            // A climb without a tower has no restrictions: the call on null yields null, which
            // differs from false, so every toy passes. Take comes before OrderBy, so the order
            // decides only where the chosen stand.
            var climbers = data.GetPlayableUnitDataList().Values
                .Where(unit => !unit.hideInUnitList && (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0 && tower?.IsUnitAllowed(unit) != false).Take(GameConstants.maxUnitsPerTeam).OrderBy(unit => unit.positionPriority).ToArray();
            Assert.Equal(GameConstants.maxUnitsPerTeam, climbers.Length);
            // To save time only some floors are fought: 1, 5, 6, 10, 11, 15, 16 and 20, then every
            // tenth.
            foreach (var (battle, floor) in region.GetBattleDatas().OfType<BattleData>().Select((battle, index) => (battle, index + 1)).Where(entry => entry.Item2 % 5 < 2 && (entry.Item2 < 21 || entry.Item2 % 10 == 0)))
            {
                var power = StoryPower.MadeFor(rule.HeightOf(floor)) * rule.share;
                var (own, weak) = (Play(battle, Grown(climbers, power)), Play(battle, Grown(climbers, power * 0.75f)));
                var loots = string.Join(", ", battle.loots.Select(loot => loot.lootData).OfType<SimpleLootData>().Select(loot => $"{loot.quantity} {loot.itemData}"));
                var line = $"{floor,3}  story {rule.HeightOf(floor),4:0.0}  made for {power,5:0}  shows {battle.GetBattlePower(),5}  won {own,3:0} %, with three quarters of the power {weak,3:0} %   {loots}";
                output.WriteLine(line);
                weakWins.Add(weak);
                if (own < 50) unfair.Add(region.AssetName + line);
            }
            // The weaker team may win single floors, but not more than 80 percent on average.
            if (weakWins.Average() > 80) unfair.Add($"{region.AssetName} is climbed by anybody");
        }
        Assert.Empty(unfair);
    }

    [Fact]
    public void EachFloorOpensTheNextAndIsKnownByItsNumber()
    {
        foreach (var region in Climbs)
        {
            var battles = region.GetBattleDatas().OfType<BattleData>().ToArray();
            Assert.Equal(region.climb!.floors, battles.Length);
            // Skip(1) shifts the first sequence, so each pair is a floor and the one below it,
            // whose number must be its only condition.
            Assert.All(battles.Skip(1).Zip(battles), pair => Assert.Equal(pair.Second.internalId, Assert.Single(pair.First.GetUnlockConditions()).battleId));
            Assert.All(battles, battle => Assert.Equal((battle, region.internalId, region.mode), (data.GetBattleDataList()[battle.internalId], battle.regionDataId, battle.mode)));
        }
        Assert.Distinct(data.GetRegistryBattleData().Records.Select(battle => battle.internalId));
    }

    [Theory, InlineData(0), InlineData(3)]
    public void AClimbMayBeginLow(float start)
    {
        BattleData[] story = [.. data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas()).OfType<BattleData>()];
        Assert.All(new ClimbRule { floors = 20, start = start }.Build(story), static battle => Assert.All(battle.waves[0].enemies.OfType<BattleData.Enemy>(), static foe => Assert.True(foe.hp > 0)));
    }

    /// <summary>
    /// Tries levels 1 to 100, the same for all toys, with 2 stars below level 34, 3 below 60 and 4
    /// from there on. The closest team is taken even if the power asked for lies beyond level 100.
    /// </summary>
    static List<PlayableUnitConfig> Grown(PlayableUnitData[] toys, float power) => Enumerable.Range(1, 100).Select(level => toys.Select(toy =>
    {
        var unit = new PlayableUnitConfig();
        unit.Init(toy, level < 34 ? 2 : level < 60 ? 3 : 4, level, 0, [], 0);
        return unit;
    }).ToList()).MinBy(team => Math.Abs(UnitStatsHelpers.ComputePlayerTeamPower(team) - power))!;

    static double Play(BattleData battle, List<PlayableUnitConfig> team) => StoryBattleTests.Play(battle, team, Tries).Won;
}
