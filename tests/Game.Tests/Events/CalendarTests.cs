/*
 * Compares the event list that the game shows with expectations worked out here from the dates.
 * Each test begins a game at a chosen time, starts the schedule and only then reads EventList. The
 * first walks through four weeks and checks every sign against SignOf, which knows nothing but the
 * calendar table. The others look at single moments: two towers made to be of one kind, and a
 * winter calendar around its end.
 */
namespace TinAndThread.Tests;

/// <summary>Whoever looks at the signs of the events learns when each opens and closes, on every day.</summary>
public class CalendarTests
{
    /// <summary>First evening, evenings in a row, and days until it comes again.</summary>
    static readonly (string Name, DateTime First, int Days, int Stride)[] calendar =
    [
        ("gold-mine", new(2026, 1, 5), 1, 4), ("honey-mine", new(2026, 1, 6), 1, 4), ("gear-mine", new(2026, 1, 7), 1, 4), ("party-mine", new(2026, 1, 8), 1, 4),
        ("tower-of-tins", new(2026, 1, 5), 1, 7), ("tower-of-blocks", new(2026, 1, 6), 1, 7), ("tower-of-tales", new(2026, 1, 7), 1, 7),
        ("tower-of-cards", new(2026, 1, 8), 1, 7), ("tower-of-reels", new(2026, 1, 9), 1, 7),
        ("winter-fair", new(2026, 1, 9), 4, 14), ("moths-ball", new(2026, 1, 16), 4, 14), ("bookshelf-trail", new(2026, 1, 14), 2, 14),
    ];

    /// <summary>
    /// Steps of 7 hours don't divide a day, so the 96 looks fall on every hour of it. 28 days hold
    /// two rounds of the longest stride, 14.
    /// </summary>
    [Fact]
    public void OnEachDayOfAMonthEverySignIsTrue()
    {
        var game = PlayedGame.Begin();
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas())) game.Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        // As if the machine slept in between.
        for (var hours = 0; hours < 28 * 24; hours += 7)
        {
            var now = new DateTime(TickSpan.Now);
            // Entries without an event, such as login calendars, are not in the table and are left
            // out. The text has to be built exactly as in SignOf, and both sides are sorted
            // because only the content matters.
            var signs = EventList.Get(null, null).Where(entry => entry.Event is not null).Select(entry => $"{entry.Event!.AssetName} {entry.State == EventData.EventState.RUNNING}: {entry.Time}").Order();
            Assert.Equal(calendar.Select(planned => $"{now:f} {SignOf(planned, now)}").Order(), signs.Select(sign => $"{now:f} {sign}"));
            // The clock moves first; the short step then lets the game notice it before the next
            // look.
            game.Wait(TimeSpan.FromHours(7));
            game.World.Step(0.2);
        }
    }

    /// <summary>On a Sunday both are closed.</summary>
    [Theory, InlineData("tower-of-tins", "tower-of-reels"), InlineData("tower-of-reels", "tower-of-tins")]
    public void OfTwoTowersOfOneKindTheNextToOpenIsNamed(string changed, string like)
    {
        var game = PlayedGame.Begin(later: new DateTime(2026, 1, 11, 12, 0, 0, DateTimeKind.Utc) - PlayedGame.Start);
        var towers = GameDataManager.Current!.GetRegistryEventData().Records.OfType<TowerEventData>().ToDictionary(static tower => tower.AssetName);
        // Tried in both directions, so the result can't hang on which of the two was changed.
        towers[changed].towerEventType = towers[like].towerEventType;
        foreach (var battle in GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas())) game.Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var shown = EventList.Get(null, EventList.Category.FACTION_TOWER).Select(static entry => entry.Event!.AssetName).ToList();
        // Five towers, two of them now of one kind, leave four. From Sunday noon the tins open in
        // 12 hours, on Monday, and the reels only on Friday, so the tins are named.
        Assert.Equal((4, true, false), (shown.Count, shown.Contains("tower-of-tins"), shown.Contains("tower-of-reels")));
    }

    [Theory, InlineData(7, 1, EventData.EventState.ENDED), InlineData(11, 25, EventData.EventState.NOT_STARTED), InlineData(12, 17, EventData.EventState.RUNNING), InlineData(12, 18, EventData.EventState.ENDED)]
    public void AWinterCalendarIsOverOnlyUntilTheNextWinterIsNear(int month, int day, EventData.EventState state)
    {
        PlayedGame.Begin(later: new DateTime(2026, month, day, 0, 0, 0, DateTimeKind.Utc) - PlayedGame.Start);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var nights = EventList.Get(null, EventList.Category.DAILY_LOGIN).Single(static entry => entry.Calendar!.AssetName == "winter-nights");
        // An ended calendar is still listed, but without a time; in the other states it has one.
        Assert.Equal((state, state == EventData.EventState.ENDED), (nights.State, nights.Time is null));
    }

    /// <summary>
    /// The winter fair opens on 9 January for 4 days in every 14. On the 25th, 16 % 14 = 2 is less
    /// than 4: open, with 2 days left. On the 20th, 11 is not: closed, and it opens in 14 - 11 = 3
    /// days.
    /// </summary>
    static string SignOf((string Name, DateTime First, int Days, int Stride) planned, DateTime now)
    {
        var sinceOpening = TimeSpan.FromDays((now - planned.First).TotalDays % planned.Stride);
        var isOpen = sinceOpening.TotalDays < planned.Days;
        // Fractions of days are inexact. Rounding to whole milliseconds comes first, or a tiny
        // excess could be rounded up to the next unit.
        var time = TimeSyncManager.GetTimeString((long)Math.Round((TimeSpan.FromDays(isOpen ? planned.Days : planned.Stride) - sinceOpening).TotalMilliseconds), upRounded: true);
        return $"{planned.Name} {isOpen}: {(isOpen ? time : TextProvider.GetText("EVENT_OPENS_IN", time!))}";
    }
}
