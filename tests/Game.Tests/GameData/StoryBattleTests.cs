/*
 * Plays the story battles with auto battle to check that they are neither too easy nor too hard. A
 * StoryTraveller goes through them in order and collects what each win gives, so the team for a
 * battle depends on all battles before it. Play repeats one fight with numbered tokens and returns
 * averages, which the tests hold against limits and write to the output for tuning.
 */
using Xunit.Abstractions;

namespace TinAndThread.Tests;

public class StoryBattleTests(ITestOutputHelper output)
{
    /// <summary>
    /// One fight is worth 3.3 percent, so a limit of 85 asks for 26 wins of 30, as 25 make just
    /// 83.3.
    /// </summary>
    const int Tries = 30;

    readonly StoryTraveller traveller = new();

    /// <summary>
    /// Joins the regions in their order, which gives battles their number. It reads the current
    /// game data at the time of the call, so that has to be loaded by then.
    /// </summary>
    static IEnumerable<BattleData> Story => GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>();

    /// <summary>The output shows how auto battle does with toys as strong as they should be by then, and weaker.</summary>
    [Fact]
    public void EveryStoryBattleIsWonByWhoGrewAndLostByWhoDidNot()
    {
        // Collected instead of asserted at once, so one run names all battles that are out of
        // balance.
        List<string> unfair = [];
        foreach (var (battle, number) in Story.Select((battle, index) => (battle, index + 1)))
        {
            // The first three battles are not measured, but they are still won below, because
            // later teams build on their rewards.
            if (number > 3)
            {
                var given = traveller.PrepareTeam();
                List<PlayableUnitConfig> Grown(float share) => HandBalanceTests.FairTeam(given, number, share);
                var (full, less, least) = (Play(battle, Grown(1)), Play(battle, Grown(0.9f)), Play(battle, Grown(0.8f)));
                var line = $"{number,2} {battle,-10} made for {StoryPower.MadeFor(number),4:0}, shows {battle.GetBattlePower(),4} : "
                    + string.Join("   ", new[] { full, less, least }.Select(tries => $"won {tries.Won,3:0} %, {tries.Fallen:0.0} fell, {tries.Turns,4:0.0} turns"));
                output.WriteLine(line);
                // The full team must win 85 percent or more in 3 to 14 turns. The last part
                // applies to every ninth battle alone, as && binds tighter than ||: there a team
                // at 0.8 must not win more than 85 percent. The result at 0.9 is for the output.
                if (full.Won < 85 || full.Turns is < 3 or > 14 || number % 9 == 0 && least.Won > 85) unfair.Add(line);
            }
            traveller.Win(battle, traveller.Team);
        }
        Assert.Empty(unfair);
    }

    [Fact]
    public void EveryToyHasABattleThatGivesItsShardsAgain() =>
        Assert.All(GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(unit => (unit.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0), unit => Assert.NotEmpty(unit.BattleShortcutIds));

    /// <summary>With nothing but what its battles give, and as few toys as that brings. Nobody has told beginners yet that toys can grow.</summary>
    [Fact]
    public void TheFirstRegionIsWonWithWhatItGivesAndItsKingIsAFight()
    {
        foreach (var (battle, number) in Story.Take(9).Select((battle, index) => (battle, index + 1)))
        {
            var team = number > 2 ? traveller.PrepareTeam() : traveller.Team;
            var (won, turns, fallen) = Play(battle, team);
            output.WriteLine($"{battle,-6} {team.Count} toys  power {UnitStatsHelpers.ComputePlayerTeamPower(team),4} : {battle.GetBattlePower(),-4}  won {won,3:0} %, {fallen:0.0} fell, {turns,4:0.0} turns, keys {traveller.Keys}");
            // Battles 1 to 8 need at least 27 wins of 30. The ninth has to be won 9 to 28 times,
            // so it can be lost as well.
            Assert.InRange(won, number < 9 ? 90 : 30, number < 9 ? 100 : 95);
            // Paying comes before the win, so the rewards of a battle cannot pay for its own
            // entry.
            Assert.True(traveller.Pay(battle));
            traveller.Win(battle, team);
        }
    }

    /// <summary>In other fights than those that chose its places.</summary>
    [Fact]
    public void TheBestTeamStandsWhereAutoBattleWinsMore()
    {
        // Both orders fight the same battle with the same toys and tokens, so the difference comes
        // from the places. Smaller teams are left out.
        var shares = HandBalanceTests.Meetings(0.85f).Where(static meeting => meeting.Team.Count == GameConstants.maxUnitsPerTeam).Select(static meeting =>
            (Usual: Play(meeting.Battle, meeting.Team).Won, Best: Play(meeting.Battle, [.. new BestPlaces(new(meeting.Battle, null), meeting.Team).Find().Select(static toy => toy!)]).Won)).ToList();
        var (usual, best) = (shares.Average(static share => share.Usual), shares.Average(static share => share.Best));
        output.WriteLine($"of 100 fights auto battle wins {usual:0.0} in the usual order, {best:0.0} in the best");
        // The gain must be more than 2 percentage points, so a tiny lead does not pass.
        Assert.True(best > usual + 2);
    }

    /// <summary>Toys that fight by themselves: how often they win, in percent, after how many turns and losses.</summary>
    internal static (double Won, double Turns, double Fallen) Play(BattleData battle, List<PlayableUnitConfig> team, int tries = Tries)
    {
        var results = Enumerable.Range(1, tries).Select(token =>
        {
            // Each try gets its own runner and a copy of the team list; the tokens 1 to tries are
            // the same for every team, which keeps results comparable.
            var runner = new BattleRunnerInstant();
            runner.LoadBattle(new() { battle = battle, battleToken = TrialBattle.GetToken(token), playerWaveList = [new([.. team])] }, GameDataManager.Current!.defaultBattleConfig);
            runner.ExecuteBattle(out var result);
            // Every wave begins and ends with a turn of the player.
            return (result.victory, Turns: (result.turnCount + battle.waves.Length) / 2f, Fallen: team.Count - runner.GetPlayers()[0].GetBattleLibPlayer().GetAliveUnitsCount());
        }).ToList();
        // Wins count 100 or 0, so their average is a percentage. As for turns, two waves of 5 and
        // 3 turns make (8 + 2) / 2 = 5 turns of the player, 3 and 2. With no tries Average would
        // throw.
        return (results.Average(result => result.victory ? 100 : 0), results.Average(result => result.Turns), results.Average(result => result.Fallen));
    }
}
