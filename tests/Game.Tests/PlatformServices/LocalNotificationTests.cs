/*
 * Checks when local notifications appear, by moving the clock of a headless game and collecting
 * the titles that reach ShowNotice in shown. Some tests place a bare LocalNotificationsManager in
 * the shared host; others start a whole game in a host of their own, because there the account,
 * the chest, the castle or the season does the scheduling. Such a test has to set ShowNotice on
 * its new world if it looks at shown, since the constructor connects just the shared one. After a
 * jump of the clock the world idles or runs a few frames, so that due notices can come out.
 */
namespace TinAndThread.Tests;

public sealed class LocalNotificationTests
{
    readonly HeadlessHost host = new(GameWorld.Create());
    readonly List<string> shown = [];

    public LocalNotificationTests()
    {
        host.World.ShowNotice = (title, _) => shown.Add(title);
        CoreServices.Place();
    }

    /// <summary>
    /// Two frames pass before the manager is handed back, so that it has started by the time a test
    /// uses it.
    /// </summary>
    LocalNotificationsManager Place(LocalNotificationsManager manager)
    {
        host.World.Scenes.Place(new SceneObject("notifications", manager));
        host.Run(2);
        return manager;
    }

    /// <summary>
    /// Idles instead of running frames, which is how a game behaves whose window is hidden.
    /// </summary>
    void Wait(TimeSpan span)
    {
        host.World.Clock.Skip(span);
        host.World.Idle();
    }

    /// <summary>
    /// The second update must replace the first, or two notices would come at once. Nothing is
    /// shown at 23.9 hours, one at 24.1 and the second at 72.1; 500 hours more bring nothing, so
    /// the reminders don't repeat.
    /// </summary>
    [Fact]
    public void RemindersComeAfterTheirHoursAlsoWhileTheWindowIsHidden()
    {
        var manager = Place(new LocalNotificationsManager { inactiveNotificationTimers = [24, 72] });
        manager.UpdateInactiveNotifications();
        manager.UpdateInactiveNotifications();
        Wait(TimeSpan.FromHours(23.9));
        Assert.Empty(shown);
        Wait(TimeSpan.FromHours(0.2));
        Assert.Single(shown);
        Wait(TimeSpan.FromHours(48));
        Assert.Equal(2, shown.Count);
        Wait(TimeSpan.FromHours(500));
        Assert.Equal(2, shown.Count);
    }

    /// <summary>
    /// The 24-hour reminder falls due while notices are off and is not made up for later. At 73
    /// hours, with notices on again, the 72-hour one comes alone.
    /// </summary>
    [Fact]
    public void WhoeverSwitchedThemOffIsLeftInPeace()
    {
        var manager = Place(new LocalNotificationsManager { inactiveNotificationTimers = [24, 72] });
        manager.UpdateInactiveNotifications();
        UserHelper.SetNotificationsEnabled(false);
        Wait(TimeSpan.FromHours(25));
        Assert.Empty(shown);
        UserHelper.SetNotificationsEnabled(true);
        Wait(TimeSpan.FromHours(48));
        Assert.Single(shown);
    }

    /// <summary>
    /// Both requests carry the number 7, so the second takes the place of the first, and of its
    /// preview too. The preview comes within 2.1 seconds and doesn't use up the real notice, which
    /// follows a day later without the prefix.
    /// </summary>
    [Fact]
    public void TheSameNumberReplacesAndPreviewsComeAtOnce()
    {
        var manager = Place(new LocalNotificationsManager { addPreviewNotification = true });
        var tomorrow = TimeSyncManager.GetCurrentLocalTimeAsDateTime().AddDays(1);
        manager.ScheduleLocalNotification("First", "text", tomorrow, 7, LocalNotificationsManager.Channel.GENERIC);
        manager.ScheduleLocalNotification("Second", "text", tomorrow, 7, LocalNotificationsManager.Channel.GENERIC);
        host.RunSeconds(2.1f);
        Assert.Equal(["[PREVIEW] Second"], shown);
        Wait(TimeSpan.FromDays(2));
        Assert.Equal(["[PREVIEW] Second", "Second"], shown);
    }

    /// <summary>Nobody is called to the chest of a player who has gone, or in a language that he has left.</summary>
    [Fact]
    public void EachPlayerAndEachLanguageHasItsOwn()
    {
        using var home = new HeadlessHost(GameWorld.Create());
        GameServices.StartAtHome();
        home.AwaitScreen();
        // Reads what is stored in the preferences, so the test sees pending notices without
        // waiting for them.
        string Scheduled() => home.World.Preferences.GetText("scheduledNotifications", "");
        LocalNotificationsManager.GetInstance()!.ScheduleLocalNotification("Chest", "", TimeSyncManager.GetCurrentLocalTimeAsDateTime().AddDays(1), LocalNotificationIds.IDLE_FULL, LocalNotificationsManager.Channel.IDLE);
        Assert.Contains("Chest", Scheduled());
        User.GetInstance()!.ResetGuestAccount(forceSplash: false);
        Assert.DoesNotContain("Chest", Scheduled());

        // The saved setting and the texts in use are two things, so both are changed before
        // CheckAccount schedules again.
        UserHelper.SetLang("fr");
        TextProvider.GetInstance()!.SetLang("fr");
        User.GetInstance()!.CheckAccount();
        home.Run(5);
        // ToString quotes and escapes the title just as the stored JSON does; a plain title with a
        // quotation mark in it would not be found.
        Assert.Contains(Newtonsoft.Json.JsonConvert.ToString(TextProvider.GetText("NOTIFICATION_INACTIVE_TITLE")), Scheduled());
    }

    /// <summary>Friends of the house have larger pockets, and the castle is left between two evenings.</summary>
    [Fact]
    public void PocketsAndCastleCallWhenTheirTimeHasCome()
    {
        using var home = new HeadlessHost(GameWorld.Create());
        home.World.ShowNotice = (title, _) => shown.Add(title);
        GameServices.StartAtHome();
        home.AwaitScreen();
        ScheduleManager.GetInstance()!.UpdateSchedule();
        var player = UserInfo.Get()!;
        player.VipManager.UpdateLvl(4);
        player.GetIdleManager().AddTower(1);
        player.GetIdleManager().GetLootsAndUpdateTimers();
        player.GetCastleHistoryManager().StartCastle(GameDataManager.Current!.GetCastleId(), static () => { });
        // Both are server times in milliseconds, so their difference is the wait until the pockets
        // are full. The next check makes sure that the raised level really gives more than the
        // ordinary hours.
        var (now, full) = (TimeSyncManager.GetCurrentServerTime(), player.GetIdleManager().GetFullTime());
        Assert.True(full > now + GameConstants.idleModeDuration * TimeUnit.HOUR_IN_MS);
        // The account is saved, cleared and checked again before the clock moves, so the notices
        // must still come at the right time after that round.
        User.GetInstance()!.SaveLocally();
        User.GetInstance()!.ClearLocalData();

        User.GetInstance()!.CheckAccount();
        home.Run(5);
        // Stops one minute short of full pockets, where nothing may have come. The next skip ends
        // one minute past it, so the notice is pinned to a span of two minutes.
        Skip(full - now - TimeUnit.MIN_IN_MS);
        Assert.Empty(shown);
        Skip(2 * TimeUnit.MIN_IN_MS);
        Assert.Equal([TextProvider.GetText("NOTIFICATION_IDLE_FULL_TITLE")], shown);
        Skip(7 * TimeUnit.DAY_IN_MS);
        // Asks for Contains because other reminders may fall into the same week.
        Assert.Contains(TextProvider.GetText("NOTIFICATION_RESET_CASTLE_TITLE"), shown);

        void Skip(long milliseconds)
        {
            home.World.Clock.Skip(TimeSpan.FromMilliseconds(milliseconds));
            home.World.Idle();
        }
    }

    /// <summary>Who leaves after his first evening hasn't collected anything yet, and may not start the game again before it is time.</summary>
    [Fact]
    public void WhatBeginsThisEveningCallsWithoutAnotherStart()
    {
        using var home = new HeadlessHost(GameWorld.Create());
        home.World.ShowNotice = (title, _) => shown.Add(title);
        GameServices.StartAtHome();
        home.AwaitScreen();
        // The victory alone must get the chest notice scheduled: nothing is collected and the
        // account isn't checked again before the clock jumps to a minute after the pockets are
        // full.
        BattleSettlement.Win(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [], 1, () => true, null), 3, [1], [1]);
        home.World.Clock.Skip(TimeSpan.FromMilliseconds(UserInfo.Get()!.GetIdleManager().GetFullTime() - TimeSyncManager.GetCurrentServerTime() + TimeUnit.MIN_IN_MS));
        home.World.Idle();
        Assert.Equal([TextProvider.GetText("NOTIFICATION_IDLE_FULL_TITLE")], shown);

        ScheduleManager.GetInstance()!.UpdateSchedule();
        // StartCastle isn't called here; opening the menu has to be enough for the castle's
        // notice.
        MenuLoader.BasicMenuOpen(ScreenType.CASTLE);
        home.Until(static () => SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuCastle>() is not null, "the castle");
        home.AwaitScreen();
        home.World.Clock.Skip(TimeSpan.FromDays(7));
        home.World.Idle();
        Assert.Contains(TextProvider.GetText("NOTIFICATION_RESET_CASTLE_TITLE"), shown);
    }

    /// <summary>Whoever comes back, or stays up, finds a season that his account doesn't know yet.</summary>
    [Fact]
    public void EachSeasonCallsBeforeItEnds()
    {
        // A fixed start keeps the seasons at the same place on the calendar in each run.
        using var home = new HeadlessHost(GameWorld.Create(new Clock(PlayedGame.Start)));
        home.World.ShowNotice = (title, _) => shown.Add(title);
        GameServices.StartAtHome();
        home.AwaitScreen();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        // After the first 28 days one reminder must have come, after the next 28 exactly two. The
        // second can come only if the new season was noticed while the game kept running, and the
        // second of frames at the end of a round leaves time for that.
        for (var season = 1; season <= 2; season++)
        {
            home.World.Clock.Skip(TimeSpan.FromDays(28));
            home.World.Idle();
            Assert.Equal(season, shown.Count(static title => title == TextProvider.GetText("SEASON_REMINDER_TITLE")));
            home.RunSeconds(1);
        }
    }

    [Fact]
    public void WhoPlaysInAGameThatRunsSinceYesterdayIsNotMissed()
    {
        using var home = new HeadlessHost(GameWorld.Create());
        home.World.ShowNotice = (title, _) => shown.Add(title);
        GameServices.StartAtHome();
        home.AwaitScreen();
        // Opening a popup counts as playing and starts the wait anew. After 23 + 23 hours the game
        // has run for 46, but the popup is 23 hours old, so nothing comes; two hours later it is
        // 25 and the reminder appears.
        Skip(23);
        PopupManager.BasicOpenPopup(ScreenType.LANGUAGE_POPUP);
        Skip(23);
        Assert.Empty(shown);
        Skip(2);
        Assert.Equal([TextProvider.GetText("NOTIFICATION_INACTIVE_TITLE")], shown);

        void Skip(int hours)
        {
            home.World.Clock.Skip(TimeSpan.FromHours(hours));
            home.Run(2);
        }
    }

    /// <summary>
    /// The time asked for is an hour ago. Such a notice is dropped rather than shown late.
    /// </summary>
    [Fact]
    public void WhatShouldHaveComeEarlierDoesNotComeAtAll()
    {
        var manager = Place(new LocalNotificationsManager());
        manager.ScheduleLocalNotification("Ends in a day", "", TimeSyncManager.GetCurrentLocalTimeAsDateTime().AddHours(-1), 1, LocalNotificationsManager.Channel.MISSION);
        Wait(TimeSpan.FromHours(1));
        Assert.Empty(shown);
    }

    [Fact]
    public void ScheduledOnesOutliveTheProgramAndMissedOnesAreForgotten()
    {
        var manager = Place(new LocalNotificationsManager());
        var now = TimeSyncManager.GetCurrentLocalTimeAsDateTime();
        manager.ScheduleLocalNotification("Soon", "", now.AddHours(1), 1, LocalNotificationsManager.Channel.GENERIC);
        manager.ScheduleLocalNotification("Later", "", now.AddHours(9), 2, LocalNotificationsManager.Channel.GENERIC);

        // A second world with the same preferences stands for the next start, five hours on.
        // "Soon" was due after one hour and is forgotten; "Later" has four hours left and comes
        // during the next five. The world has to exist before the platform, which is given no
        // world of its own.
        var later = GameWorld.Create(new Clock(host.World.Clock.UtcNow.AddHours(5)), host.World.Preferences);
        later.ShowNotice = (title, _) => shown.Add(title);
        var platform = new DesktopNotificationsPlatform();
        Assert.Equal(["Later"], platform.Scheduled.Select(notification => notification.Title));
        later.Clock.Skip(TimeSpan.FromHours(5));
        later.Idle();
        Assert.Equal(["Later"], shown);
    }
}
