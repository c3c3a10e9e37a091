using BattleLib;

namespace TinAndThread.Tests;

public class InstantBattleTests
{
    const int Battles = 1000;

    readonly PlayedGame game = PlayedGame.Begin();

    /// <summary>Loot is rolled freely in the game; with a seed it must repeat, too.</summary>
    [Fact]
    public void TheSameBattleEndsTheSameWithTheSameLootEveryTime()
    {
        var data = GameDataManager.Current!;
        BattleData?[] story = [.. data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas())];
        var heroes = data.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToArray();
        // A toy that is new the first time would be shards the second time.
        foreach (var hero in data.GetPlayableUnitDataList().Values) game.Player.GetUnitManager().CreateUnitConfig(hero);
        for (var token = 1; token <= Battles / 2; token++)
        {
            var battle = story[token % story.Length]!;
            Assert.Equal(Play(data, battle, heroes, token), Play(data, battle, heroes, token));
        }
    }

    static (BattleExecutionResult Result, string Loot) Play(GameDataManager data, BattleData battle, PlayableUnitData[] heroes, int token)
    {
        RandomHelper.SetSeed(token);
        var team = Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(place =>
        {
            var config = new PlayableUnitConfig();
            config.Init(heroes[(token + place) % heroes.Length], 3, 20, 0, [], 0);
            return config;
        });
        var runner = new BattleRunnerInstant();
        runner.LoadBattle(new() { battle = battle, battleToken = token, playerWaveList = [new([.. team])] }, data.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        var answer = new EndBattleResponse();
        OfflineHelper.ComputeLootsLocally(battle, answer, isFirstTime: token % 2 == 0, result.victory ? 1 : 0);
        return (result, string.Join(' ', answer.loots));
    }
}
