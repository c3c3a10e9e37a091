/*
 * Checks the login calendars: when a day can be collected, when it is announced, and when a
 * calendar begins again. The tests write occurrences into the schedule's event list with Add and
 * tell the managers through Notify, as a change to the list alone is not news. Time passes either
 * by Wait in the running game or by a second game begun later from the same save. What counts is
 * the occurrence a status belongs to: its count goes on within one and starts at 0 with the next.
 */
namespace TinAndThread.Tests;

public class DailyLoginTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    /// <summary>
    /// More than one day is needed, as the tests compare the first two.
    /// </summary>
    readonly DailyLoginData calendar = GameDataManager.Current!.GetDailyLoginList().Values.First(data => data.days.Count > 1);

    int Id => calendar.internalId;
    /// <summary>
    /// Asks for the current player each time, so after a second PlayedGame.Begin it gives the
    /// calendars of that game.
    /// </summary>
    static DailyLoginManager Calendars => UserInfo.Get()!.GetDailyLoginManager();

    /// <summary>From and to are days from now.</summary>
    ScheduleEvent Add(int id, int from, int to, int? of = null) => ScheduleManager.GetInstance()!.eventList[id] = new()
    {
        id = id, kind = ScheduleManager.Kind.DailyLogin, data = new DailyLoginScheduleEventData { dailyListId = of ?? Id },
        startTimeTicks = TickSpan.Now + from * TimeSpan.TicksPerDay, endTimeTicks = TickSpan.Now + to * TimeSpan.TicksPerDay,
    };

    static void Notify(List<ScheduleEvent>? updated, List<ScheduleEvent>? removed = null) =>
        NotificationManager.GetInstance()!.Notify(new SchedulerNotification(updated, removed));

    [Fact]
    public void EachServerDayGivesOneDay()
    {
        Notify([Add(70, -1, 40)]);
        var due = new List<int>();
        Calendars.NewDay += ids => due.AddRange(ids);
        Calendars.CheckUpdateAccount();
        // Nothing is announced until the tutorial is finished, even though a day is due.
        Assert.Empty(due);
        UserHelper.FinishFtue(true);
        Calendars.CheckUpdateAccount();
        Assert.Contains(Id, due);

        Assert.Equal(calendar.days[0], Calendars.CollectDay(Id));
        Assert.Null(Calendars.CollectDay(Id));
        // The next day comes with the server's day and not 24 hours after the last collection, so
        // 14.1 hours are enough here.
        game.Wait(TimeSpan.FromHours(14.1));
        Assert.Equal(calendar.days[1], Calendars.CollectDay(Id));
        // Days 0 and 1 are taken, so the loop collects the rest, one for each day waited. The day
        // after that gives nothing more.
        for (var day = 2; day < calendar.days.Count; day++)
        {
            game.Wait(TimeSpan.FromDays(1));
            Assert.NotNull(Calendars.CollectDay(Id));
        }
        game.Wait(TimeSpan.FromDays(1));
        Assert.Null(Calendars.CollectDay(Id));
        Assert.True(Calendars.IsCompleted(Id));
    }

    /// <summary>The other one can be taken from the events that evening.</summary>
    [Fact]
    public void TheFirstEveningAnnouncesOneCalendarAndTheNextAll()
    {
        var other = GameDataManager.Current!.GetDailyLoginList().Keys.First(id => id != Id);
        Notify([Add(70, -1, 40), Add(71, -1, 40, other)]);
        UserHelper.FinishFtue(true);
        var announced = new List<int>();
        Calendars.NewDay += ids => announced.AddRange(ids);
        Calendars.CheckUpdateAccount();
        // Single shows that one of the two was announced. The second check on the same evening
        // must add nothing, although the other calendar has a day ready.
        Assert.NotNull(Calendars.CollectDay(Assert.Single(announced)));
        Calendars.CheckUpdateAccount();
        Assert.Single(announced);
        Assert.True(Calendars.HasDayToCollect(announced[0] == Id ? other : Id));

        game.Wait(TimeSpan.FromDays(1));
        announced.Clear();
        Calendars.CheckUpdateAccount();
        // Sorted, so that the order of the announcements does not matter.
        Assert.Equal([Id, other], announced.Order());
    }

    [Fact]
    public void ACalendarBeginsAgainWithItsNextOccurrence()
    {
        Notify([Add(70, -1, 2)]);
        Calendars.CollectDay(Id);
        game.User.SaveLocally();

        // Occurrence 70 ends two days after the first start, so one day later its count is kept,
        // and five days later 71 begins at 0.
        PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(1));
        Assert.Equal(1, Calendars.GetDailyLoginStatus(Id)!.totalCollected);

        PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(5));
        Notify([Add(71, -1, 6)]);
        var status = Calendars.GetDailyLoginStatus(Id)!;
        Assert.Equal((71, 0), (status.eventId, status.totalCollected));

        var removed = ScheduleManager.GetInstance()!.eventList[71];
        ScheduleManager.GetInstance()!.eventList.Clear();
        Notify(null, [removed]);
        // The status object fetched before the removal is itself cleared, so whoever holds it sees
        // no event and no time left.
        Assert.Equal((0, false, null), (status.eventId, status.IsActiveAndRunning(), status.GetRemainingTime()));
    }

    /// <summary>Older versions took the days of one winter along into the next.</summary>
    [Fact]
    public void WhoLooksInBetweenTwoWintersBeginsTheNextAfresh()
    {
        Notify([Add(70, -1, 2)]);
        Calendars.CollectDay(Id);
        game.User.SaveLocally();
        for (var day = 5; day < 7; day++)
        {
            var between = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(day));
            ScheduleManager.GetInstance()!.eventList.Clear();
            // Both occurrences keep their place in real time, so their offsets shrink as day
            // grows. On day 5, 70 lies 6 to 3 days back and 71 is 15 days ahead.
            Notify([Add(70, -day - 1, 2 - day), Add(71, 20 - day, 30 - day)]);
            var status = Calendars.GetDailyLoginStatus(Id)!;
            Assert.Equal((71, 0), (status.eventId, status.totalCollected));
            // Puts a collected day into the save of an occurrence that has not begun. The next
            // turn must set it back to 0, though the event id already matches.
            status.totalCollected = 1;
            between.User.SaveLocally();
        }
    }

    [Fact]
    public void ANewPlanWaitsUntilTheWeekIsOver()
    {
        Notify([Add(70, -3, 4)]);
        Calendars.CollectDay(Id);
        game.User.SaveLocally();

        var updated = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(1));
        ScheduleManager.GetInstance()!.eventList.Clear();
        // The new plan no longer has 70, but 80 covers the present, so the day already collected
        // stays counted. 79 is over and 81 still to come, and neither may take the status.
        Notify([Add(80, -5, 2), Add(81, 2, 9), Add(79, -12, -5)]);
        Assert.Equal(1, Calendars.GetDailyLoginStatus(Id)!.totalCollected);
        Assert.True(Calendars.HasDayToCollect(Id));

        updated.Wait(TimeSpan.FromDays(2.5));
        // 81 began half a day ago by now, and with it the count starts at 0.
        Notify([ScheduleManager.GetInstance()!.eventList[81]]);
        Assert.Equal((81, 0), (Calendars.GetDailyLoginStatus(Id)!.eventId, Calendars.GetDailyLoginStatus(Id)!.totalCollected));
    }

    /// <summary>His week begins with him, and the one before him had another.</summary>
    [Fact]
    public void WhoeverBeginsAnewHasHisGiftOnTheFirstEvening()
    {
        var schedule = ScheduleManager.GetInstance()!;
        schedule.StartUpdateSchedule();
        game.Wait(TimeSpan.FromDays(9));
        game.User.ResetGuestAccount(forceSplash: false);
        // As the start screen does.
        schedule.EndUpdateSchedule();
        game.User.CheckAccount();
        schedule.StartUpdateSchedule();
        // The game data must hold exactly one calendar that begins with the player, otherwise
        // Single throws.
        var own = GameDataManager.Current!.schedule.schedulerElements.OfType<DailyLoginSchedule>().Single(static element => element.beginsWithPlayer).item.internalId;
        Assert.True(Calendars.HasDayToCollect(own));
    }
}
