/*
 * Keeps the books of a played month. Begin notes the purse and clears tonight's counters; battles,
 * flows and spending are then added as they happen, and End turns them into one Evening and one
 * line of the table. Balances are read straight from UserInfo.Get(), so Begin must come before the
 * evening's first gain and End after its last. Flows, Met, FirstFloors, Castles and the revive
 * counts run on through the whole month; Begin leaves them alone.
 */
using System.Globalization;

namespace TinAndThread.Tests;

/// <summary>What a month brought, evening by evening.</summary>
sealed class MonthDiary
{
    public sealed record Evening(int Story, int Lost, int Wishes, (long Buttons, long Honey) Held, (long Buttons, long Honey) Earned, bool IsSomebodyLeftBehind, string Lacks, string Stop);

    /// <param name="Share">Of the power that the battle is made for.</param>
    public sealed record Meeting(BattleData Battle, float Share, bool IsWon);

    /// <summary>
    /// Tallies since the last Begin. End looks up the key "story" for the evening's lost battles,
    /// so story fights must be counted under that name.
    /// </summary>
    readonly Dictionary<string, (int Won, int Lost)> places = [];
    (long Buttons, long Honey) purse, spent;

    public List<Evening> Evenings { get; } = [];
    /// <summary>
    /// Starts with the heading, whose columns have to match the widths that End uses.
    /// </summary>
    public List<string> Lines { get; } = ["day story lost  toys (ready) level stars power made for  buttons honey marbles keys  lacks    stop     levels stars places chests  won-lost"];
    public List<string> Faults { get; } = [];

    /// <summary>Buttons, honey, marbles and keys that came and went, by what brought them.</summary>
    public SortedDictionary<string, long[]> Flows { get; } = [];

    /// <summary>The story's battles, each try.</summary>
    public List<Meeting> Met { get; } = [];

    /// <summary>Whether the first floor of a tower was won on the first visit.</summary>
    public Dictionary<string, bool> FirstFloors { get; } = [];
    public List<(bool FirstLord, bool LastChest)> Castles { get; } = [];
    public int Revived { get; private set; }
    public int Saved { get; private set; }

    /// <summary>Tonight's.</summary>
    public int Levels { get; set; }
    public int Stars { get; set; }
    public int Places { get; set; }
    public int Chests { get; set; }
    /// <summary>
    /// During an evening this is still the income of the evening before, as End adds tonight's only
    /// at the close; 0 on the first.
    /// </summary>
    public long LastIncome => Evenings is [.., var last] ? last.Earned.Buttons : 0;

    public void Begin(long buttons, long honey)
    {
        (purse, spent, Levels, Stars, Places, Chests) = ((buttons, honey), default, 0, 0, 0, 0);
        places.Clear();
    }

    /// <summary>
    /// Grow hands in what it paid, so that End can add it back and income isn't hidden by spending.
    /// </summary>
    public void Spent(long buttons, long honey) => spent = (spent.Buttons + buttons, spent.Honey + honey);

    /// <summary>
    /// Reads the four balances before and after the act and books the difference. The act has to be
    /// finished when it returns, and a Flow inside another would book the same change under both
    /// names.
    /// </summary>
    public void Flow(string what, Action act)
    {
        var before = Purse();
        act();
        if (!Flows.TryGetValue(what, out var sum)) Flows[what] = sum = new long[before.Length];
        // Sums are net: 100 buttons before and 130 after add 30, a later cost of 50 brings the sum
        // to -20.
        foreach (var (now, i) in Purse().Select(static (now, i) => (now, i))) sum[i] += now - before[i];

        // The order buttons, honey, marbles, keys is fixed: MonthSummary prints the sums by index
        // under that heading.
        static long[] Purse() => [.. new[] { CurrencyEnum.GOLD, CurrencyEnum.NECTAR, CurrencyEnum.HARD, CurrencyEnum.ENERGY }.Select(UserInfo.Get()!.GetCurrencyManager().GetCurrency)];
    }

    public void Count(string place, bool isWon)
    {
        var (won, lost) = places.GetValueOrDefault(place);
        places[place] = isWon ? (won + 1, lost) : (won, lost + 1);
    }

    public void CountRevive(bool isWon) => (Revived, Saved) = (Revived + 1, Saved + (isWon ? 1 : 0));

    public void CountCastle(CastleHand castle)
    {
        // Past floor 1, or on it with the floor done, the first lord must have fallen.
        Castles.Add((castle.Run.currentPosition.floor > 1 || castle.Run.IsFloorDone, castle.IsAtTheLastChest));
        Faults.AddRange(castle.Faults);
    }

    /// <param name="needed">The level from which a toy is of use.</param>
    /// <param name="stop">What kept him from the next battle of the story.</param>
    public void End(int story, List<PlayableUnitConfig> team, float needed, float made, bool isSomebodyLeftBehind, string lacks, string stop)
    {
        // The team must not be empty, since the averages below throw on an empty list.
        var player = UserInfo.Get()!;
        var money = player.GetCurrencyManager();
        var held = (Buttons: money.GetCurrency(CurrencyEnum.GOLD), Honey: money.GetCurrency(CurrencyEnum.NECTAR));
        var toys = player.GetUnitManager().GetUnitList();
        var power = UnitStatsHelpers.ComputePlayerTeamPower(team);
        // Earned is the growth of the purse plus what was spent: 100 at Begin, 130 now and 50
        // spent make 80.
        Evenings.Add(new(story, places.GetValueOrDefault("story").Lost, Levels + Stars + Places + Chests, held, (held.Buttons - purse.Buttons + spent.Buttons, held.Honey - purse.Honey + spent.Honey), isSomebodyLeftBehind, lacks, stop));
        // The evening is already in the list, so Count is its day, from 1, and [^1] is tonight.
        Lines.Add(string.Create(CultureInfo.InvariantCulture,
            $"{Evenings.Count,3} {story,5} {Evenings[^1].Lost,4}  {toys.Count,4} ({toys.Count(toy => toy.GetLevel() >= needed),2}) {team.Average(static toy => toy.GetLevel()),8:0.0} {team.Average(static toy => toy.star),5:0.0} {power,5} {power / made,7:0 %}  ")
            + $"{held.Buttons,7} {held.Honey,5} {money.GetCurrency(CurrencyEnum.HARD),7} {money.GetCurrency(CurrencyEnum.ENERGY),4}  {lacks,-8} {stop,-7} {Levels,6} {Stars,5} {Places,6} {Chests,6}  {string.Join(", ", places.Select(static place => $"{place.Key} {place.Value.Won}-{place.Value.Lost}"))}");
    }
}
