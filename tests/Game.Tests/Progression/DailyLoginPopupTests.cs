/*
 * Drives the daily calendar through the real screens: the player comes home, the popup opens,
 * COLLECT is tapped, and the managers and the header are asked what was given. The clock is moved
 * by Skip, and UpdateSchedule follows where a changed date has to take effect at once. Popup,
 * Calendars and Wealth are looked up again at each use, so they show the present state after such
 * a step. Some tests set totalCollected directly instead of playing the nights before.
 */
using System.Globalization;

namespace TinAndThread.Tests;

public sealed class DailyLoginPopupTests : AtHome
{
    /// <summary>
    /// The player begins on a Thursday, 8 January 2026, at 18:00 UTC. The dates and weekdays
    /// expected below depend on it.
    /// </summary>
    public DailyLoginPopupTests() : base(new(new DateTime(2026, 1, 8, 18, 0, 0, DateTimeKind.Utc)))
    {
        UserHelper.FinishFtue(true);
        FtueManager.GetInstance()!.isComplete = true;
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        UserInfo.Get()!.GetIdleManager().AddTower(1);
        host.Run(5);
    }

    static DailyLoginManager Calendars => UserInfo.Get()!.GetDailyLoginManager();
    /// <summary>
    /// A currency below zero counts as nothing, so 100, -1 and 40 make 140. The difference of two
    /// readings is then the size of a gift.
    /// </summary>
    static long Wealth => UserInfo.Get()!.GetCurrencyManager().Currencies.Sum(currency => Math.Max(0, currency.currentValue));
    /// <summary>
    /// Null also when a popup of another kind is open, so waiting for null does not mean that the
    /// screen is free.
    /// </summary>
    static DailyLoginPopup? Popup => MenuManager.GetInstance()!.ActivePopup as DailyLoginPopup;

    /// <summary>
    /// The calendar comes when the home screen is entered, so this leaves for the settings and goes
    /// back.
    /// </summary>
    void ComeHome()
    {
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Run(5);
        Settle();
        SceneFieldManager.GetInstance()!.NavigationGoBack();
        host.Run(5);
        Settle();
        host.RunSeconds(1);
    }

    [Fact]
    public void EachNightHasOneGiftWhichStaysUntilItIsTaken()
    {
        for (var night = 1; night <= 2; night++)
        {
            ComeHome();
            // Back must not close the calendar, which the next line proves.
            host.Press(Key.Back);
            Assert.NotNull(Popup);
            host.RunSeconds(1);
            host.SavePicture(Path.Combine(AppContext.BaseDirectory, "daily", $"night-{night}.png"));
            // The reports are listened to before the tap, so that the single line about the gift
            // is caught.
            var (before, reports) = (Wealth, new MoneyReports());
            host.Tap("COLLECT");
            host.Until(() => Popup is null, "the calendar closes", 120);
            Assert.Equal((night, true), (Calendars.TotalCollected, Wealth > before));
            Assert.EndsWith($": +{Wealth - before} {(night == 1 ? "GOLD" : "ENERGY")}", Assert.Single(reports.Lines));
            AssertCounted();
            // Coming home a second time on the same night must bring no calendar; only the skipped
            // day does.
            ComeHome();
            Assert.Null(Popup);
            host.World.Clock.Skip(TimeSpan.FromDays(1));
        }
    }

    /// <summary>Midnight may pass there.</summary>
    [Fact]
    public void AGiftCanAlsoBeTakenOnThePageOfEvents()
    {
        MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
        host.Run(5);
        Settle();
        PopupManager.OpenDailyLoginPopup(GameDataManager.Current!.GetDailyLoginList()[1], canCollect: true);
        host.RunSeconds(1);
        host.Tap("COLLECT");
        host.Until(() => Popup is null, "the calendar closes", 120);
        AssertCounted();
    }

    /// <summary>
    /// The header needs a moment to count up. It writes gold with separators, so 1234 is looked for
    /// as "1,234".
    /// </summary>
    void AssertCounted()
    {
        host.RunSeconds(2);
        Assert.True(host.Shows(Held(CurrencyEnum.GOLD).ToString("N0", CultureInfo.InvariantCulture)), "The header counts what was given.");
    }

    /// <summary>The week's calendar and one of the season, the last of which ends with a toy.</summary>
    [Fact]
    public void DecemberHasTwoCalendarsEachNightAndBringsAToy()
    {
        var drummer = GameDataManager.Current!.GetDailyLoginList()[3].unit!;
        // The distance from now to the wanted date is skipped, which sets the clock to 1 December,
        // 20:00 UTC, whatever ran before.
        host.World.Clock.Skip(new DateTime(2026, 12, 1, 20, 0, 0, DateTimeKind.Utc) - host.World.Clock.UtcNow);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        var gifts = new Dictionary<int, int>();
        var isWelcomed = false;
        for (var night = 1; night <= 24; night++)
        {
            // Asked at the start of each night, so a toy that came on any night before the 24th
            // would fail the next one.
            Assert.False(isWelcomed);
            ComeHome();
            // Calendars and the welcome of the toy come one after another. The three seconds at
            // the end of each round give the next one time to open before the loop decides that
            // the night is done.
            while (Popup is not null || host.CanTap("GREAT"))
            {
                if (Popup is { } calendar) Collect(calendar);
                else
                {
                    host.Tap("GREAT");
                    isWelcomed = true;
                }
                host.RunSeconds(3);
            }
            host.World.Clock.Skip(TimeSpan.FromDays(1));
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
        Assert.True(isWelcomed && UserInfo.Get()!.GetUnitManager().HasUnit(drummer.internalId));
        Assert.Equal((24, 8, 7), (gifts[1], gifts[2], gifts[3]));

        void Collect(DailyLoginPopup calendar)
        {
            var id = ((DailyLoginPopupData)calendar.Data).dailyLoginRegistryId;
            gifts[id] = gifts.GetValueOrDefault(id) + 1;
            host.RunSeconds(2);
            if (gifts[id] == 3) host.SavePicture(Path.Combine(AppContext.BaseDirectory, "daily", $"december-{id}.png"));
            host.Tap("COLLECT");
            // Waits for this calendar to go and not for null, because the next may take its place
            // at once.
            host.Until(() => Popup != calendar, "the calendar closes", 120);
        }
    }

    /// <summary>
    /// It is too late when the nights left, tonight included, and those collected make fewer than
    /// seven. For calendar 3, 25 to 31 December are seven nights and fit, from the 26th there are
    /// six, and from the 29th three and four collected fit again. Calendar 1 runs from 8 to 14
    /// January: on the 10th five nights are left, so one collected is too few and two are enough.
    /// </summary>
    [Theory]
    [InlineData(3, 12, 25, 0, false)]
    [InlineData(3, 12, 26, 0, true)]
    [InlineData(3, 12, 29, 0, true)]
    [InlineData(3, 12, 29, 4, false)]
    [InlineData(1, 1, 10, 1, true)]
    [InlineData(1, 1, 10, 2, false)]
    public void WhoeverBeginsTooLateForTheToyIsTold(int calendar, int month, int day, int collected, bool isTooLate)
    {
        host.World.Clock.Skip(new DateTime(2026, month, day, 20, 0, 0, DateTimeKind.Utc) - host.World.Clock.UtcNow);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.Run(2);
        Calendars.GetDailyLoginStatus(calendar)!.totalCollected = collected;
        PopupManager.OpenDailyLoginPopup(GameDataManager.Current!.GetDailyLoginList()[calendar], canCollect: true);
        host.RunSeconds(2);
        Assert.Equal(isTooLate, host.Shows(TextProvider.GetText("DAILY_LOGIN_ENDS_EARLY", Calendars.GetDailyLoginStatus(calendar)!.GetRemainingTime()!)));
    }

    /// <summary>Not with Monday: the toy of the last night would never come to who began on a Thursday.</summary>
    [Fact]
    public void SevenNightsBeginWithThePlayersFirst()
    {
        var status = Calendars.GetDailyLoginStatus(1)!;
        var (first, begin) = (new DateTime(Player.CreationTime), new DateTime(status.startTimeTick));
        Assert.NotEqual(DayOfWeek.Monday, first.DayOfWeek);
        Assert.Equal((first.DayOfWeek, begin.AddDays(7).Ticks), (begin.DayOfWeek, status.endTimeTick));
    }

    /// <summary>
    /// A forced close collects nothing. It must free the queue of interruptions, and the same first
    /// gift must be offered at the next coming home.
    /// </summary>
    [Fact]
    public void ACalendarThatIsSweptAwayComesAgainAndHoldsNothingUp()
    {
        ComeHome();
        Popup!.ForceClose();
        host.RunSeconds(1);
        Assert.False(ScreenInterruptionManager.GetInstance()!.IsBusy);
        ComeHome();
        host.Tap("COLLECT");
        host.Until(() => Popup is null, "the calendar closes", 120);
        Assert.Equal(1, Calendars.TotalCollected);
    }

    /// <summary>Midnight comes early in the evening elsewhere.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(7)]
    public void AGiftThatIsTakenAfterMidnightIsThatOfTheNightBefore(int night)
    {
        var status = Calendars.GetDailyLoginStatus(1)!;
        // Ten minutes before the end of the given night. The popup opens then, and the 20 minutes
        // skipped later put the tap ten minutes after midnight.
        host.World.Clock.Skip(new DateTime(status.startTimeTick).AddDays(night).AddMinutes(-10) - host.World.Clock.UtcNow);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        status.totalCollected = night - 1;
        var (occurrence, marbles) = (status.eventId, Held(CurrencyEnum.HARD));
        ComeHome();
        Assert.NotNull(Popup);
        host.World.Clock.Skip(TimeSpan.FromMinutes(20));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.RunSeconds(1);
        host.Tap("COLLECT");
        host.Until(() => Popup is null, "the calendar closes", 120);
        host.RunSeconds(2);
        Assert.Equal(night == 7, status.eventId != occurrence);
        // For night 2 the late gift still counts as the second. After night 7 a new week has begun
        // in the same status object, so its count stays at 0 while the 70 of the old week are
        // paid.
        Assert.Equal((night == 7 ? 0 : night, night == 7 ? 70 : 0), (status.totalCollected, Held(CurrencyEnum.HARD) - marbles));
        Assert.True(Calendars.HasDayToCollect(1), "The new day has a gift of its own.");
    }

    /// <summary>For some it is the last chance of the year. A new toy is welcomed before them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MidnightTakesNoGiftThatWaitsForItsTurn(bool meetsToy)
    {
        var drummer = GameDataManager.Current!.GetDailyLoginList()[3];
        host.World.Clock.Skip(new DateTime(2026, 12, 31, 23, 50, 0, DateTimeKind.Utc) - host.World.Clock.UtcNow);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Only the last day, the one with the toy, is still open, and the year ends in ten
        // minutes.
        Calendars.GetDailyLoginStatus(3)!.totalCollected = drummer.days.Count - 1;
        // The welcome is queued before coming home, so both calendars still wait behind it when
        // midnight passes.
        if (meetsToy) NewUnitsManager.GetInstance()!.Show([GameDataManager.Current!.GetPlayableUnitDataList().Values.First()]);
        ComeHome();
        host.World.Clock.Skip(TimeSpan.FromMinutes(20));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.RunSeconds(1);
        if (meetsToy) host.Tap("GREAT");
        host.Until(() => Popup is not null, "the first calendar", 240);
        host.RunSeconds(2);
        var first = Popup!;
        host.Tap("COLLECT");
        // The first popup is remembered, as the second is of the same type and only the instance
        // tells them apart.
        host.Until(() => Popup is { } second && second != first, "the second calendar", 240);
        host.RunSeconds(2);
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "daily", "after-midnight.png"));
        host.Tap("COLLECT");
        host.Until(() => Popup is null, "the calendar closes", 240);
        Assert.True(UserInfo.Get()!.GetUnitManager().HasUnit(drummer.unit!.internalId));
    }

    /// <summary>It can't be left without its button, so that must be in reach.</summary>
    [Theory]
    [InlineData(null), InlineData("popups/daily-login"), InlineData("popups/daily-login-toy")]
    public void ACalendarOfAMonthShowsTonightAndItsButton(string? kind)
    {
        var calendar = GameDataManager.Current!.GetDailyLoginList()[1];
        var week = calendar.days;
        // Stretches the week to 31 days by repeating its gifts: day 21 has index 20, and 20 % 7 =
        // 6 gives the seventh gift. With 20 collected, tonight is day 21.
        calendar.days = [.. Enumerable.Range(0, 31).Select(night => new DailyLoginDayData { id = night + 1, loots = week[night % 7].loots })];
        calendar.popupPrefabAsset = kind is null ? null : new(kind);
        Calendars.GetDailyLoginStatus(1)!.totalCollected = 20;
        PopupManager.OpenDailyLoginPopup(calendar, canCollect: true);
        host.Until(() => Popup is not null, "the calendar", 60);
        host.RunSeconds(5);
        Assert.True(host.Shows(TextProvider.GetText("TONIGHT")));
        host.Tap("COLLECT");
        host.Until(() => Popup is null, "the calendar closes", 120);
        Assert.Equal(21, Calendars.TotalCollected);
    }

    [Fact]
    public void ACalendarCanBeLookedAtAndCountsDownToItsToy()
    {
        var calendar = GameDataManager.Current!.GetDailyLoginList()[1];
        (calendar.popupPrefabAsset, calendar.skin) = (new("popups/daily-login-toy"), DailyLoginSkin.CHRISTMAS);
        // The countdown ends exactly after the two hours skipped below, when the text must change.
        // The popup is opened only to be looked at, so OK closes it and nothing is collected.
        Calendars.GetDailyLoginStatus(1)!.additionalTimer = TickSpan.Now + 2 * TimeSpan.TicksPerHour;
        PopupManager.OpenDailyLoginPopup(calendar, canCollect: false);
        host.Until(() => Popup is DailyLoginUnitPopup, "the calendar", 60);
        host.RunSeconds(2);
        Assert.False(host.Shows("DAILY_LOGIN_POPUP_RELEASED_TEXT"));
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "daily", "toy.png"));
        host.World.Clock.Skip(TimeSpan.FromHours(2));
        host.RunSeconds(2);
        Assert.True(host.Shows(TextProvider.GetText("DAILY_LOGIN_POPUP_RELEASED_TEXT")));
        host.Tap("OK");
        host.RunSeconds(1);
        Assert.Null(Popup);
        Assert.Equal(0, Calendars.TotalCollected);
    }
}
