using System.Collections.Concurrent;
using System.Globalization;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>What it is worth to decide: the same toys fight for several hands. Look at the table after each change to foes, skills or prices of levels.</summary>
public sealed class HandBalanceTests(ITestOutputHelper output)
{
    const int Region = 9, LevelAfterFirstRegion = 10;

    /// <summary>Most players meet a battle with that share of the power that it is made for: growing costs more later on.</summary>
    const float Usual = 0.85f, UsualAfterTwoRegions = 0.82f;

    /// <summary>Toys reach these levels in the first region's battles on a normal evening. By then all have learned their second skill.</summary>
    static readonly int[] firstLevels = [4, 5, 6, 6, 7, 7, 8, 8, 9];

    /// <summary>HAND_TRIES fights for each hand, HAND_BATTLES=rug-,shelf-9 only those, HAND_POWER the share of the power that a battle is made for.</summary>
    [Fact]
    public void WhoeverDecidesWinsTheStory()
    {
        var tries = int.Parse(Environment.GetEnvironmentVariable("HAND_TRIES") ?? "2", CultureInfo.InvariantCulture);
        var only = Environment.GetEnvironmentVariable("HAND_BATTLES")?.Split(',');
        float? share = Environment.GetEnvironmentVariable("HAND_POWER") is { } power ? float.Parse(power, CultureInfo.InvariantCulture) : null;
        var meetings = Meetings(share).Where(meeting => only?.Any(name => meeting.Battle.AssetName!.StartsWith(name, StringComparison.Ordinal)) != false).ToList();
        var played = PlayAll(meetings, tries);

        output.WriteLine("of 100: won, won without a loss; toys lost; rounds   " + string.Concat(Enum.GetValues<Hand>().Select(static hand => $"{hand,-20}")));
        foreach (var (number, battle, team) in meetings)
            output.WriteLine($"{number,2} {battle.AssetName,-10} {team.Count} toys of level {team[0].level,2}   " + string.Concat(Enum.GetValues<Hand>().Select(hand =>
            {
                var fights = played[(number, hand)];
                return $"{Share(fights, static fight => fight.IsWon),6:0}{Share(fights, static fight => fight.IsWon && fight.Fallen == 0),5:0}{fights.Average(static fight => fight.Fallen),5:0.0}{fights.Average(static fight => fight.Rounds),5:0.0}";
            })));

        foreach (var region in meetings.GroupBy(static meeting => (meeting.Number - 1) / Region))
        {
            double Won(Hand hand) => region.Average(meeting => Share(played[(meeting.Number, hand)], static fight => fight.IsWon));
            double Fallen(Hand hand) => region.Average(meeting => played[(meeting.Number, hand)].Average(static fight => fight.Fallen));
            if (only is null && share is null or > Usual) Assert.InRange(Won(Hand.Good), 90, 100);
            // Two fights a battle say little about who wins, but much about what it costs.
            Assert.True(Fallen(Hand.Auto) > Fallen(Hand.Good), $"Nothing is to be decided in region {region.Key + 1}.");
        }
    }

    static double Share(IEnumerable<HandFight> fights, Predicate<HandFight> isMeant) => fights.Average(fight => isMeant(fight) ? 100.0 : 0);

    internal sealed record Meeting(int Number, BattleData Battle, List<PlayableUnitConfig> Team);

    /// <summary>Each battle of the story, with the toys that most players bring.</summary>
    internal static List<Meeting> Meetings(float? share)
    {
        var traveller = new StoryTraveller();
        List<Meeting> meetings = [];
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas()).OfType<BattleData>())
        {
            var number = meetings.Count + 1;
            meetings.Add(new(number, battle, FairTeam(traveller.PrepareTeam(), number, share ?? (number <= 2 * Region ? Usual : UsualAfterTwoRegions))));
            traveller.Win(battle, traveller.Team);
        }
        return meetings;
    }

    static ConcurrentDictionary<(int, Hand), ConcurrentBag<HandFight>> PlayAll(List<Meeting> meetings, int tries)
    {
        var data = GameDataManager.Current!;
        var played = new ConcurrentDictionary<(int, Hand), ConcurrentBag<HandFight>>();
        var games = from token in Enumerable.Range(1, tries) from meeting in meetings from hand in Enum.GetValues<Hand>() select (token, meeting, hand);
        Parallel.ForEach(games, new ParallelOptions { MaxDegreeOfParallelism = 4 }, game =>
        {
            _ = new World();
            GameDataManager.Current = data;
            played.GetOrAdd((game.meeting.Number, game.hand), static _ => []).Add(HandFight.Play(game.meeting.Battle, game.meeting.Team, game.hand, TrialBattle.GetToken(game.token)));
        });
        return played;
    }

    /// <summary>The toys that the story gave so far, from the fourth battle on one more out of a chest, later six, all at one level.</summary>
    internal static List<PlayableUnitConfig> FairTeam(List<PlayableUnitConfig> given, int battle, float share)
    {
        var others = GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static unit => !unit.hideInUnitList && unit.rarity == Rarity.COMMON);
        var count = battle < 4 ? given.Count : battle <= firstLevels.Length ? Math.Min(given.Count + 1, GameConstants.maxUnitsPerTeam) : GameConstants.maxUnitsPerTeam;
        var toys = given.Select(static unit => unit.unitData!).Concat(others).Distinct().Take(count).OrderBy(static unit => unit.positionPriority).ToList();
        if (battle <= firstLevels.Length) return At(toys, 1, (int)MathF.Round(firstLevels[battle - 1] * share / Usual));
        var star = battle < 13 ? 1 : battle < 34 ? 2 : 3;
        return Enumerable.Range(LevelAfterFirstRegion, UnitStatsHelpers.GetHighestLevel(star) - LevelAfterFirstRegion + 1).Select(level => At(toys, star, level))
            .MinBy(team => Math.Abs(UnitStatsHelpers.ComputePlayerTeamPower(team) - StoryPower.MadeFor(battle) * share))!;
    }

    internal static List<PlayableUnitConfig> At(List<PlayableUnitData> toys, int star, int level) => toys.ConvertAll(toy =>
    {
        var unit = new PlayableUnitConfig();
        unit.Init(toy, star, level, 0, [], 0);
        return unit;
    });
}
