using Xunit.Abstractions;

namespace TinAndThread.Tests;

public class StoryBattleTests(ITestOutputHelper output)
{
    const int Tries = 50;

    readonly StoryTraveller traveller = new();

    static IEnumerable<BattleData> Story => GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>();

    /// <summary>The output shows how each battle goes for those who have only what the story gave them, and let their toys fight by themselves.</summary>
    [Fact]
    public void EveryStoryBattleIsFairForWhoeverCameThatFar()
    {
        List<string> unfair = [];
        foreach (var battle in Story)
        {
            var team = traveller.PrepareTeam();
            var (won, turns, stars, health) = Play(battle, team);
            var line = $"{battle,-10} {team.Count} of {traveller.ToyCount,2} toys  level {team.Average(unit => unit.RealLevel),4:0.0}  power {UnitStatsHelpers.ComputePlayerTeamPower(team),5} : {battle.GetBattlePower(),-5}"
                + $"  won {won,3:0} %  turns {turns,4:0.0}  stars {stars:0.0}  life left {health,3:0} %  keys {traveller.Keys}";
            output.WriteLine(line);
            if (won < 70 || turns is < 3 or > 12 || !traveller.Pay(battle)) unfair.Add(line);
            traveller.Win(battle, team);
        }
        Assert.Empty(unfair);
    }

    [Fact]
    public void EveryToyHasABattleThatGivesItsShardsAgain() =>
        Assert.All(GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0), unit => Assert.NotEmpty(unit.BattleShortcutIds));

    /// <summary>Nobody has told them yet that toys can grow.</summary>
    [Fact]
    public void BeginnersWinTheFirstBattlesWithTheToysAsTheyCame()
    {
        foreach (var battle in Story.Take(2))
        {
            Assert.InRange(Play(battle, traveller.Team).Won, 90, 100);
            traveller.Win(battle, traveller.Team);
        }
    }

    static (double Won, double Turns, double Stars, double LifeLeft) Play(BattleData battle, List<PlayableUnitConfig> team)
    {
        var results = Enumerable.Range(1, Tries).Select(token =>
        {
            var runner = new BattleRunnerInstant();
            runner.LoadBattle(new() { battle = battle, battleToken = token, playerWaveList = [new([.. team])] }, GameDataManager.Current!.defaultBattleConfig);
            runner.ExecuteBattle(out var result);
            var side = runner.GetPlayers()[0].GetBattleLibPlayer();
            // Every wave begins and ends with a turn of the player.
            return (result.victory, Turns: (result.turnCount + battle.waves.Length) / 2f, Stars: result.victory ? BattleSettlement.CalculateStar(team.Count, side.GetAliveUnitsCount()) : 0,
                Life: side.GetCurrentTeam().teamUnits.Sum(unit => unit?.GetCurrentHp() ?? 0));
        }).ToList();
        return (results.Average(result => result.victory ? 100 : 0), results.Average(result => result.Turns), results.Average(result => result.Stars),
            results.Average(result => result.Life) / team.Sum(unit => unit.GetHealth()) * 100);
    }
}
