using System.Collections.Concurrent;
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>What a defeat teaches has to help: players do what they read.</summary>
public sealed class DefeatLessonTests
{
    const int Fights = 20;

    /// <summary>So many more of 100 fights may be won by the contrary. Some lessons matter in a few of a battle's defeats only.</summary>
    const int Tolerance = 20;

    /// <summary>They say who can wait.</summary>
    static readonly HashSet<string> forLater = ["LESSON_SCISSOR_SNAPPER", "LESSON_RUSTY_CAN", "LESSON_MOUSE_TRAP", "LESSON_PLUGHOLE_KRAKEN"];

    /// <summary>It is about the player's own toys.</summary>
    const string AboutNobody = "LESSON_MOTH_QUEEN";

    /// <summary>Behind the mirror the same lords have other friends.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoeverDoesWhatADefeatTeachesFightsNoWorse(bool isMirrored)
    {
        var meetings = HandBalanceTests.Meetings(null);
        if (isMirrored) meetings = BehindTheMirror(meetings[^1].Team.ConvertAll(static toy => toy.unitData!));
        var data = GameDataManager.Current!;
        var harmful = new ConcurrentBag<string>();
        Parallel.ForEach(meetings, new ParallelOptions { MaxDegreeOfParallelism = 4 }, meeting =>
        {
            _ = new World();
            GameDataManager.Current = data;
            var lessons = Enumerable.Range(0, Fights).Select(number => Fight(meeting, number, null)).Where(static lesson => lesson is not (null or "" or AboutNobody)).ToList();
            // Of one or two defeats chance decides what is read.
            foreach (var lesson in lessons.GroupBy(static lesson => lesson!).Where(static group => group.Count() > 2).Select(static group => group.Key))
            {
                var (obeyed, contrary) = (CountWon(lesson, obeys: true), CountWon(lesson, obeys: false));
                if (obeyed + Tolerance < contrary) harmful.Add($"{meeting.Battle.AssetName}: {lesson} wins {obeyed} of 100, the contrary {contrary}");
            }

            int CountWon(string lesson, bool obeys) => Enumerable.Range(Fights, Fights)
                .Count(number => Fight(meeting, number, foe => ((foe.unitData as MobUnitData)?.lessonLoca == lesson) == (obeys != forLater.Contains(lesson))) is null) * 100 / Fights;
        });
        Assert.True(harmful.IsEmpty, string.Join('\n', harmful));
    }

    /// <summary>Toys a little younger than their foes lose about every other fight.</summary>
    static List<HandBalanceTests.Meeting> BehindTheMirror(List<PlayableUnitData> toys) =>
    [
        .. from battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList.SelectMany(static region => region.GetBattleDatas()).OfType<BattleData>()
           let level = battle.GetWaves()[0].enemies[0]!.level - 5
           select new HandBalanceTests.Meeting(0, battle, HandBalanceTests.At(toys, (level - 1) / GameConstants.maxLevelPerStarLevel + 1, level))
    ];

    /// <summary>Answers what is read after a defeat; none after a victory.</summary>
    static string? Fight(HandBalanceTests.Meeting meeting, int number, Predicate<MobUnitConfig>? first)
    {
        var (battle, blessings) = RulesOnlyBattle.Prepare(new(meeting.Battle, [new([.. meeting.Team])], TrialBattle.GetToken(number), static () => true, null), GameDataManager.Current!.defaultBattleConfig);
        var foes = battle.players[1].teams.Zip(meeting.Battle.GetWaves(), static (team, wave) => team.teamUnits.Zip(wave.enemies)).SelectMany(static pairs => pairs)
            .Where(static pair => pair.First is not null).ToDictionary(static pair => pair.First!, static pair => RulesOnlyBattle.MobOf(pair.Second!));
        RulesOnlyBattle.Fight(battle, blessings, unit => first is null || unit.player == battle.players[1] ? null : Standing().Where(foe => first(foes[foe])).MinBy(static foe => foe.currentHp)?.unitSlot);
        return battle.players[1].IsAlive() ? BattleRunner.FindLesson(Standing().Select(unit => foes[unit]), meeting.Battle.mode) : null;

        IEnumerable<BattleLib.Unit> Standing() => battle.players[1].unitSlots.Select(static slot => slot.unit).OfType<BattleLib.Unit>().Where(unit => !unit.IsDead() && foes.ContainsKey(unit));
    }
}
