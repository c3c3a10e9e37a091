using Engine;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

public class StoryBattleTests(ITestOutputHelper output)
{
    const int Tries = 50;

    /// <summary>Teams drawn from all heroes, at the level of the battle's strongest enemy. The output shows how each battle goes.</summary>
    [Fact]
    public void EveryStoryBattleCanBePlayedToItsEnd()
    {
        var data = GameContent.Load(new World().Content);
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>())
        {
            var level = battle.waves.SelectMany(wave => wave.enemies).Max(enemy => enemy?.level ?? 1);
            var results = Enumerable.Range(1, Tries).Select(token => Play(data, battle, level, token)).ToList();
            output.WriteLine($"{battle,-20} level {level,3}  won {results.Average(result => result.victory ? 100 : 0),3:0} %  turns {results.Average(result => result.turnCount),5:0.0}");
            Assert.All(results, result => Assert.InRange(result.turnCount, 1, 499));
        }
    }

    static BattleExecutionResult Play(GameDataManager data, BattleData battle, int level, int token)
    {
        var heroes = data.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        new Random(token).Shuffle(heroes);
        var team = heroes.Take(GameConstants.maxUnitsPerTeam).OrderBy(unit => unit.positionPriority).Select(unit =>
        {
            var config = new PlayableUnitConfig();
            config.Init(unit, (level - 1) / GameConstants.maxLevelPerStarLevel + 1, level, 0, [], 0);
            return config;
        });
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = token, playerWaveList = [new([.. team])] }, data.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        return result;
    }
}
