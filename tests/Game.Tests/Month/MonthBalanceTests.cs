/*
 * Lets simulated players play evening after evening and checks that the economy carries them
 * along. Play runs PlayedMonth for several seeds at once and collects the diaries, whose lines,
 * faults and story progress are then judged, for whole months through MonthSummary. Two further
 * tests check that restarting the game changes nothing and that a saved account comes back as it
 * was.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>Whether one thing leads to the next, evening after evening. Look at the tables after each change to loot, prices, foes or doors.</summary>
public sealed class MonthBalanceTests(ITestOutputHelper output)
{
    const int FirstEvenings = 3, Month = 30;

    /// <summary>
    /// Unset means 0, the short run of three evenings by one player. Text that is no number makes
    /// the tests of this class fail.
    /// </summary>
    static readonly int players = int.Parse(Environment.GetEnvironmentVariable("MONTH_PLAYERS") ?? "0", CultureInfo.InvariantCulture);

    /// <summary>Three evenings; MONTH_PLAYERS=24 plays so many whole months of each kind, in a few minutes.</summary>
    /// <param name="earliest">The day on which the story may be over for the player in the middle.</param>
    [Theory]
    [InlineData(20, false, 18, 24)]
    [InlineData(20, true, 14, 24)]
    [InlineData(60, false, 9, 14)]
    [InlineData(60, true, 7, 14)]
    public void TheHousePaysForEachEvening(int minutes, bool watchesCards, int earliest, int latest)
    {
        var months = Play(minutes, watchesCards);
        output.WriteLine($"{minutes} minutes an evening, {(watchesCards ? "with" : "without")} sponsors' cards\n{string.Join('\n', months[0].Lines)}");
        Assert.All(months, static month => Assert.Empty(month.Faults));
        Assert.All(months, static month => Assert.InRange(month.Evenings[FirstEvenings - 1].Story, 8, 54));
        // The limits below need whole months and a spread of players, so the short run stops after
        // the checks for faults and for the third evening.
        if (players == 0) return;
        var summary = new MonthSummary(months, storyLength: 54);
        output.WriteLine(string.Join('\n', summary.Lines()));
        Assert.InRange(MonthSummary.Middle(summary.Ends), earliest, latest);
        Assert.InRange(MonthSummary.Middle(summary.Walls), 0, 2);
        Assert.InRange(summary.LastChests, 0.4f, 0.75f);
        Assert.InRange(summary.FirstFloors, 0.9f, 1);
    }

    /// <summary>
    /// At most four months run at once and may finish in any order. They are stored by seed and
    /// sorted, so months[0], whose lines are printed, is the same player each time. With no players
    /// asked for, one is still played.
    /// </summary>
    static List<MonthDiary> Play(int minutes, bool watchesCards)
    {
        var months = new ConcurrentDictionary<int, MonthDiary>();
        Parallel.For(0, Math.Max(1, players), new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
            months[seed] = new PlayedMonth(seed + 1, minutes, watchesCards).Play(players == 0 ? FirstEvenings : Month).Diary);
        return [.. months.OrderBy(static month => month.Key).Select(static month => month.Value)];
    }

    /// <summary>
    /// Both months share seed, minutes and cards and differ in the kind of break alone, so any
    /// difference in diary or money flows comes from restarting.
    /// </summary>
    [Fact]
    public void WhoeverClosesTheGameAllTheTimeLosesAndGainsNothing()
    {
        var (stayed, restarted) = (Play(PlayedMonth.Breaks.Moment), Play(PlayedMonth.Breaks.Restart));
        Assert.Equal(stayed.Lines, restarted.Lines);
        Assert.Equal(stayed.Flows, restarted.Flows);

        static MonthDiary Play(PlayedMonth.Breaks breaks) => new PlayedMonth(3, 60, watchesCards: true) { Break = breaks }.Play(8).Diary;
    }

    /// <summary>MONTH_ACCOUNTS=FOLDER keeps accounts of day 4, 11 and 33 there, which the program opens with --data.</summary>
    [Fact]
    public void TheNextEveningBeginsWhereTheLastOneEnded()
    {
        var folder = Environment.GetEnvironmentVariable("MONTH_ACCOUNTS");
        foreach (var evenings in folder is null ? [1] : new[] { 3, 10, 32 })
        {
            var account = folder is null ? null : Path.Combine(folder, $"day-{evenings + 1}");
            if (Directory.Exists(account)) Directory.Delete(account, recursive: true);
            var preferences = new Preferences(account is null ? null : Path.Combine(account, "preferences.json"));
            // Shifts the calendar so that the evening after the last one falls on today: with 3
            // evenings the month starts three days ago. Without a folder it keeps its usual dates.
            var later = folder is null ? default : DateTime.UtcNow.Date.AddDays(-evenings) - PlayedGame.Start.Date;
            var month = new PlayedMonth(7, 20, watchesCards: false, preferences, later).Play(evenings);
            var toys = Describe();
            preferences.Flush();
            // The toys are described before this and again after the game has begun anew from the
            // flushed preferences, one day after the last evening. They must agree in name, stars
            // and level.
            PlayedGame.Begin(preferences, later + TimeSpan.FromDays(evenings));
            Assert.Equal(toys, Describe());
            output.WriteLine(month.Diary.Lines[^1]);
        }

        // Sorted, so the order in which the units are listed doesn't count.
        static string Describe() => string.Join(' ', UserInfo.Get()!.GetUnitManager().GetUnitList().Select(static toy => $"{toy.unitData!.AssetName}-{toy.star}-{toy.GetLevel()}").Order());
    }
}
