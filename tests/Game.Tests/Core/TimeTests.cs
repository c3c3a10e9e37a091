/*
 * Checks server and local time, the length of a server day, the notice of a changed clock and the
 * texts of countdowns. xunit builds the class anew for each test, so each gets its own world whose
 * clock begins at Start. Tests that need a running manager call Begin first, and then ask the
 * static TimeSyncManager methods. Between calls to Step, Skip and Update they expect the time to
 * stand still, so exact values can be compared.
 */
namespace TinAndThread.Tests;

public class TimeTests
{
    static readonly DateTime Start = new(2026, 3, 4, 22, 30, 0, DateTimeKind.Utc);
    /// <summary>
    /// A zone made this way has no daylight saving, so local time is two hours ahead of UTC on any
    /// machine. Start is therefore 0:30 on 5 March for the player, while the server still has 4
    /// March.
    /// </summary>
    readonly World world = new(new Clock(Start) { Zone = TimeZoneInfo.CreateCustomTimeZone("two", TimeSpan.FromHours(2), "two", "two") });

    /// <summary>
    /// The step lets the placed components start. It also moves the clock on by 20 ms, which exact
    /// sums must count.
    /// </summary>
    void Begin()
    {
        world.Scenes.Place(new SceneObject("time", new TimeSyncManager(), new TextProvider { PreferredLanguage = () => "en" }));
        world.Step(0.02);
    }

    [Fact]
    public void ServerTimeIsUtcAndBothTimesRunOnForDaysWithoutLosingMilliseconds()
    {
        Assert.False(TimeSyncManager.IsInitialized());
        Begin();
        Assert.True(TimeSyncManager.IsInitialized());
        Assert.Equal(2 * TimeUnit.HOUR_IN_MS, TimeSyncManager.GetCurrentLocalTime() - TimeSyncManager.GetCurrentServerTime());
        Assert.Equal(Start.Date, TimeSyncManager.MillisecondsToServerDateTime(TimeSyncManager.GetServerNewDayTime()));

        world.Clock.Skip(TimeSpan.FromDays(20));
        world.Step(0.004);
        // The 24 ms are 20 from Begin and 4 from the last step. Twenty days are 1,728,000 seconds,
        // where neighbouring floats lie 0.125 apart, so seconds counted in a float would swallow
        // both steps.
        Assert.Equal(Start.AddDays(20).AddMilliseconds(24), TimeSyncManager.GetCurrentServerTimeAsUTCDateTime(), TimeSpan.FromMilliseconds(1));
    }

    [Theory]
    [InlineData(TimeSyncManager.TimeUnitEnum.HOURS, 6, "2026-03-04 22:00")]
    [InlineData(TimeSyncManager.TimeUnitEnum.MINUTES, 20, "2026-03-04 22:40")]
    public void DevelopmentServersHaveShortDays(TimeSyncManager.TimeUnitEnum unit, int length, string end)
    {
        // The player's clock shows 0:30 of the next day.
        world.Scenes.Place(new SceneObject("time", new TimeSyncManager { isOnDevServer = true, customDevNewDayTimeUnit = unit, customDevNewDayDuration = length }));
        world.Step(0.02);
        var expected = TimeSyncManager.ParseServerTimeString(end);
        // For hours the row gives the beginning of the short day, not its end: 22:00 UTC, midnight
        // for the player, plus 6 hours is 04:00 on 5 March. The row for minutes gives the end
        // itself.
        if (unit == TimeSyncManager.TimeUnitEnum.HOURS) expected = expected.AddHours(length);
        Assert.Equal(expected, TimeSyncManager.MillisecondsToServerDateTime(TimeSyncManager.GetServerNewDayTime()));
    }

    [Fact]
    public void OnlyALargeStepOfTheServerTimeIsAnnounced()
    {
        var bus = new NotificationManager();
        world.Scenes.Place(new SceneObject("bus", bus));
        Begin();
        var now = TimeSyncManager.GetCurrentServerTime();
        // Both updates count from the same now, so the second lies 57 seconds beyond the first.
        // The limit for a notice must lie between the two steps.
        TimeSyncManager.Update(now + 3000);
        Assert.Null(bus.GetLastNotification(Notification.Type.TIME_CHANGED));
        TimeSyncManager.Update(now + 60_000);
        Assert.NotNull(bus.GetLastNotification(Notification.Type.TIME_CHANGED));
        Assert.Equal(now + 60_000, TimeSyncManager.GetCurrentServerTime());
    }

    /// <summary>
    /// Rounding up carries into minutes and hours, and a single millisecond is enough for it. Hours
    /// are not turned into days, so 123 stay 123.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, 0, false, "01:02:03")]
    [InlineData(0, 0, 59, 500, true, "00:01:00")]
    [InlineData(0, 59, 59, 1, true, "01:00:00")]
    [InlineData(12, 0, 0, 0, false, "12:00:00")]
    [InlineData(123, 4, 5, 0, false, "123:04:05")]
    public void CountdownText(int hours, int mins, int seconds, long milliseconds, bool upRounded, string text) =>
        Assert.Equal(text, CustomTimeScheduler.ToString(hours, mins, seconds, milliseconds, upRounded));

    [Fact]
    public void RemainingTimesName()
    {
        Begin();
        Assert.Null(TimeSyncManager.GetTimeString(-1));
        Assert.Equal("24:00:00", TimeSyncManager.GetTimeString(TimeUnit.DAY_IN_MS));
        // Exactly one day still reads as hours; one millisecond more changes to days, and hours
        // that are zero are left out. Hours are cut, not rounded, so two days less a millisecond
        // give 23 h.
        Assert.Equal("1 d", TimeSyncManager.GetTimeString(TimeUnit.DAY_IN_MS + 1));
        Assert.Equal("1 d 23 h", TimeSyncManager.GetTimeString(2 * TimeUnit.DAY_IN_MS - 1));
        Assert.Equal(["01:05", "1:00:00", "1 d 6 h"], new[] { 65, 3600, 30 * 3600 }.Select(seconds => TimeSyncManager.GetCountdown(TimeSpan.FromSeconds(seconds))));
        Assert.Equal("?", TimeSyncManager.GetOnlineTimeString(-1));
        Assert.Equal("1 min", TimeSyncManager.GetOnlineTimeString(30_000));
        Assert.Equal("3 h", TimeSyncManager.GetOnlineTimeString(3 * TimeUnit.HOUR_IN_MS + 59 * TimeUnit.MIN_IN_MS));
        Assert.Null(TimeSyncManager.GetRemainingTimeString(TimeSyncManager.GetCurrentServerTime()));
        Assert.Equal(0, TimeSyncManager.ParseServerTimeString("").Ticks);
        Assert.Equal(Start, TimeSyncManager.ParseServerTimeString("2026-03-04 22:30"));
        // The offset is taken off: 00:30 at +02:00 is 22:30 UTC on the day before.
        Assert.Equal(Start, TimeSyncManager.ParseServerTimeString("2026-03-05T00:30:00+02:00"));
    }

    [Fact]
    public void ACountdownTicksPastZeroAndThenEnds()
    {
        Begin();
        // 3,723,500 ms are 1 h, 2 min and 3.5 s; the half second is dropped from the fields.
        var countdown = new ServerTimeScheduler(TimeSyncManager.GetCurrentServerTime() + 3_723_500);
        Assert.Equal((1, 2, 3), (countdown.hours, countdown.mins, countdown.seconds));
        Assert.Equal("01:02:02", countdown.Tick(1));

        // The new end is long past, yet the three fields keep their values: HasFinished goes by
        // the scheduled time, while Tick counts the fields down.
        countdown.UpdateScheduleTime(1);
        Assert.Equal((1, 2, 2), (countdown.hours, countdown.mins, countdown.seconds));
        Assert.True(countdown.HasFinished());
        (countdown.hours, countdown.mins, countdown.seconds) = (1, 0, 0);
        Assert.Equal("00:59:59", countdown.Tick(1));
        (countdown.hours, countdown.mins, countdown.seconds) = (0, 0, 1);
        Assert.Equal("00:00:00", countdown.Tick(1));
        // The tick below zero borrows through all three fields, which leaves -1 hours, and null
        // tells the caller that nothing is left to show.
        Assert.Null(countdown.Tick(1));
        Assert.Equal((-1, 59, 59), (countdown.hours, countdown.mins, countdown.seconds));
    }

    [Fact]
    public void RatesPerUnit()
    {
        Assert.Equal(10_800_000, TimeUnit.GetDurationInMilliseconds((int)TimeUnit.Type.PER_HOUR, 3));
        Assert.Equal(1.5f, TimeUnit.GetNumCycles(5_400_000, (int)TimeUnit.Type.PER_HOUR));
        // A unit number of 3 yields 0 in both directions instead of an exception.
        Assert.Equal(0, TimeUnit.GetDurationInMilliseconds(3, 3));
        Assert.Equal(0, TimeUnit.GetNumCycles(5_400_000, 3));
    }
}
