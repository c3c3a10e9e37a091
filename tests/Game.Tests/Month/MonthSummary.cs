/*
 * Boils many diaries down to sorted figures, shares and a printable report. Ends and Walls are
 * worked out once, when the summary is made, so the months must be complete by then; the shares
 * and Lines read the diaries when asked. Range and Middle rely on sorted, non-empty lists, so at
 * least one month is needed, and Lines needs 14 evenings in each.
 */
using System.Globalization;

namespace TinAndThread.Tests;

/// <summary>What many months have in common. One player's differs from another's by days: compare the middles of eight or more.</summary>
sealed class MonthSummary(List<MonthDiary> months, int storyLength)
{
    /// <summary>
    /// Stands for a story that wasn't finished. It sorts behind the real days as long as a month
    /// has fewer than 99 evenings.
    /// </summary>
    const int Never = 99;

    /// <summary>
    /// The day is the index of the first evening with the full story, plus one: index 11 is day 12.
    /// FindIndex gives -1 if there is none, which becomes Never.
    /// </summary>
    public IReadOnlyList<int> Ends { get; } = [.. months.Select(month => month.Evenings.FindIndex(evening => evening.Story == storyLength) is >= 0 and var at ? at + 1 : Never).Order()];

    /// <summary>The most evenings in a row without a new battle, until the story is over.</summary>
    public IReadOnlyList<int> Walls { get; } = [.. months.Select(month => LongestRun(month.Evenings.Zip(month.Evenings.Skip(1), (before, now) => now.Story == before.Story && now.Story < storyLength))).Order()];
    /// <summary>
    /// Castles of all months go into one pool, so a month with more of them weighs more.
    /// </summary>
    public float LastChests => Share(months.SelectMany(static month => month.Castles), static castle => castle.LastChest);
    public float FirstFloors => Share(months.SelectMany(static month => month.FirstFloors.Values), static isWon => isWon);

    /// <summary>
    /// With an even count this is the upper of the two middles: of eight values the fifth, index 4.
    /// </summary>
    public static int Middle(IReadOnlyList<int> sorted) => sorted[sorted.Count / 2];

    /// <summary>
    /// Runs lazily: each line is computed as the caller asks for it, and a second pass computes it
    /// again.
    /// </summary>
    public IEnumerable<string> Lines()
    {
        // The first evening of each month is left out here, though the averages below still divide
        // by the full number of months.
        var evenings = months.SelectMany(static month => month.Evenings.Skip(1)).ToList();
        var met = months.SelectMany(static month => month.Met).ToList();
        // An unfinished month shows up as day 99.
        yield return $"story over on day {Range(Ends)}; players by day: {string.Join(", ", Ends.CountBy(static day => day).Select(static day => $"{day.Key}: {day.Value}"))}";
        yield return $"battles won after 1, 3, 7, 10 and 14 evenings: {string.Join(", ", new[] { 1, 3, 7, 10, 14 }.Select(day => Number(months.Average(month => month.Evenings[day - 1].Story))))}";
        yield return $"evenings in a row without a new battle: {Range(Walls)}";
        // Losses are spread over the months: 12 losses in 8 months print as 1.5.
        yield return $"lost most often, in each month: {string.Join(", ", met.Where(static meeting => !meeting.IsWon).CountBy(static meeting => meeting.Battle.AssetName).OrderByDescending(static battle => battle.Value).Take(12).Select(battle => $"{battle.Key} {Number((float)battle.Value / months.Count)}"))}";
        // Battles are grouped by the part of their name before the first dash.
        yield return $"power, of what the battle is made for, and tries won: {string.Join(", ", met.GroupBy(static meeting => meeting.Battle.AssetName!.Split('-')[0]).Select(static region => $"{region.Key} {region.Average(static meeting => meeting.Share):0 %} {Share(region, static meeting => meeting.IsWon):0 %}"))}";
        // Evenings after the end of the story don't count as stopped. The lost battles are taken
        // from the months themselves, first evening included.
        yield return $"what ends an evening's story: {string.Join(", ", evenings.Where(evening => evening.Story < storyLength).GroupBy(static evening => evening.Stop).OrderBy(static group => group.Key).Select(group => $"{group.Key} {Number((float)group.Count() / months.Count)}"))} evenings a month; battles lost {Number(months.Average(static month => month.Evenings.Sum(static evening => evening.Lost)))}";
        yield return $"lacks: {string.Join(", ", evenings.GroupBy(static evening => evening.Lacks).OrderBy(static group => group.Key).Select(group => $"{group.Key} {(float)group.Count() / evenings.Count:0 %}"))}";
        yield return $"greatest pile in days of income: buttons {Number(months.Average(static month => Pile(month, static evening => evening.Held.Buttons, static evening => evening.Earned.Buttons)))}, honey {Number(months.Average(static month => Pile(month, static evening => evening.Held.Honey, static evening => evening.Earned.Honey)))}";
        yield return $"evenings with fewer than two wishes fulfilled, a month: {Number((float)evenings.Count(static evening => evening.Wishes < 2) / months.Count)}";
        // Sorted because Range reads the least from the front and the greatest from the back.
        yield return $"evenings in a row on which a toy that the team needs was left behind: {Range([.. months.Select(static month => LongestRun(month.Evenings.Select(static evening => evening.IsSomebodyLeftBehind))).Order()])}";
        yield return $"castle: the first lord fell in {Share(months.SelectMany(static month => month.Castles), static castle => castle.FirstLord):0 %} of the weeks, the last chest was reached in {LastChests:0 %}";
        // Each month holds one result a tower, so "of" counts the months in which that tower was
        // visited.
        yield return $"first floors won on the first visit: {string.Join(", ", months.SelectMany(static month => month.FirstFloors).GroupBy(static floor => floor.Key).Select(static tower => $"{tower.Key} {tower.Count(static floor => floor.Value)} of {tower.Count()}"))}";
        yield return $"revived {months.Sum(static month => month.Revived)} times, {months.Sum(static month => month.Saved)} of them won";
        yield return "an evening: buttons, honey, marbles, keys";
        // A month without such a flow counts as 0 and isn't skipped, so the figures of different
        // sources can be added up.
        foreach (var what in months.SelectMany(static month => month.Flows.Keys).Distinct().Order())
            yield return $"  {what,-18}{string.Concat(Enumerable.Range(0, 4).Select(i => $"{months.Average(month => month.Flows.TryGetValue(what, out var sum) ? sum[i] / month.Evenings.Count : 0),9:0}"))}";
    }

    /// <summary>
    /// For each day from the fourth on, what is held is divided by the mean income of that day and
    /// the three before; the greatest ratio counts. 300 held at 99 a day gives 300 / 100 = 3. The
    /// added 1 keeps days without income from dividing by zero. A month needs at least four
    /// evenings, or Max has nothing to look at.
    /// </summary>
    static double Pile(MonthDiary month, Func<MonthDiary.Evening, long> held, Func<MonthDiary.Evening, long> earned) =>
        Enumerable.Range(3, month.Evenings.Count - 3).Max(day => held(month.Evenings[day]) / month.Evenings.Skip(day - 3).Take(4).Average(evening => earned(evening) + 1.0));

    /// <summary>
    /// A false sets the run back to 0, and the best so far is kept: true, true, false, true gives
    /// 2.
    /// </summary>
    static int LongestRun(IEnumerable<bool> evenings)
    {
        var (run, most) = (0, 0);
        foreach (var evening in evenings) most = Math.Max(most, run = evening ? run + 1 : 0);
        return most;
    }

    /// <summary>
    /// Nothing to count gives 0, where Average alone would throw.
    /// </summary>
    static float Share<T>(IEnumerable<T> all, Func<T, bool> isSo) => all.Select(one => isSo(one) ? 1f : 0).DefaultIfEmpty().Average();
    static string Range(IReadOnlyList<int> sorted) => $"{sorted[0]} to {sorted[^1]}, middle {Middle(sorted)}";
    /// <summary>
    /// At most one decimal, with a point whatever the machine's culture: 2.04 becomes "2".
    /// </summary>
    static string Number(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);
}
