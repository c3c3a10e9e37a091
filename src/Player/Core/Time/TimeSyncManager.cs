using System.Globalization;

namespace TinAndThread;

/// <summary>
/// The only clock that the game's rules read. It looks at the device's date once and then counts on its own, so that
/// changing the device's date while the game runs changes nothing. Times are milliseconds since 1970:
/// server time in UTC, local time as the player's wall clock shows it.
/// </summary>
public sealed class TimeSyncManager : Component
{
    public const int TIME_DIFFERENCE_THRESHOLD = 3000;

    static readonly GameLocal<State> state = new(() => new State());

    /// <summary>Development servers have shorter days, of this length.</summary>
    public bool isOnDevServer;
    public int customDevNewDayDuration = 30;
    public TimeUnitEnum customDevNewDayTimeUnit = TimeUnitEnum.HOURS;

    static State Now => state.Value;

    public static bool IsInitialized() => Now.Initialized;
    public static long GetCurrentServerTime() => Now.LocalTime - Now.ServerTimeDifference;
    public static long GetCurrentLocalTime() => Now.LocalTime;
    public static long GetLocalTimeByOffset(long timestampOnServer) => timestampOnServer + Now.ServerTimeDifference;

    public static DateTime MillisecondsToDateTime(long milliseconds) => new DateTime(1970, 1, 1, 0, 0, 0, DateTimeKind.Local).AddMilliseconds(milliseconds);
    public static DateTime MillisecondsToServerDateTime(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);
    public static DateTime GetCurrentLocalTimeAsDateTime() => MillisecondsToDateTime(GetCurrentLocalTime());
    public static DateTime GetCurrentServerTimeAsUTCDateTime() => MillisecondsToServerDateTime(GetCurrentServerTime());
    public static long GetCurrentServerTimeAsUTCDateTimeTicks() => GetCurrentServerTimeAsUTCDateTime().Ticks;

    /// <summary>The start of the present UTC day.</summary>
    public static long GetServerMirrorStartTime() => GetCurrentServerTime() / TimeUnit.DAY_IN_MS * TimeUnit.DAY_IN_MS;

    /// <summary>The boundary with which daily resets compare their last check.</summary>
    public static long GetServerNewDayTime() => Now.IsOnDevServer ? GetDevNewDayTime() : GetServerMirrorStartTime();

    /// <summary>The end of the present short day.</summary>
    static long GetDevNewDayTime()
    {
        var now = GetCurrentLocalTimeAsDateTime();
        var length = Now.DevNewDayDuration;
        var end = Now.DevNewDayTimeUnit switch
        {
            TimeUnitEnum.HOURS => now.Date.AddHours(NextMultiple(now.Hour, length)),
            TimeUnitEnum.MINUTES => now.Date.AddHours(now.Hour).AddMinutes(NextMultiple(now.Minute, length)),
            _ => now.Date.AddHours(now.Hour).AddMinutes(now.Minute).AddSeconds(NextMultiple(now.Second, length)),
        };
        return (long)(end - MillisecondsToDateTime(0)).TotalMilliseconds - Now.ServerTimeDifference;
    }

    /// <summary>A server date, in ticks, as the player's wall clock shows it.</summary>
    public static string GetDateStringFromServer(long date, string dateFormat) =>
        new DateTime(date).AddMilliseconds(Now.ServerTimeDifference).ToString(dateFormat, CultureInfo.CurrentCulture);

    public static DateTime ParseServerTimeString(string? dateTime) => string.IsNullOrEmpty(dateTime)
        ? new DateTime(0, DateTimeKind.Utc)
        : DateTime.Parse(dateTime, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>Days and hours when more than a day is left, otherwise a countdown; none for a time that is over.</summary>
    public static string? GetTimeString(long remainingTime, bool upRounded = false) => remainingTime switch
    {
        < 0 => null,
        > TimeUnit.DAY_IN_MS => GetDaysLeftString(remainingTime),
        _ => CustomTimeScheduler.ToString(
            (int)(remainingTime / TimeUnit.HOUR_IN_MS),
            (int)(remainingTime % TimeUnit.HOUR_IN_MS / TimeUnit.MIN_IN_MS),
            (int)(remainingTime % TimeUnit.MIN_IN_MS / TimeUnit.SEC_IN_MS),
            remainingTime % TimeUnit.SEC_IN_MS,
            upRounded),
    };

    public static string GetDaysLeftString(long remainingTime)
    {
        var days = $"{remainingTime / TimeUnit.DAY_IN_MS}";
        var hours = remainingTime % TimeUnit.DAY_IN_MS / TimeUnit.HOUR_IN_MS;
        return hours == 0
            ? TextProvider.GetText("SCHEDULER_DAYS_LEFT_TEXT", days)
            : TextProvider.GetText("SCHEDULER_DAYS_HOURS_LEFT_TEXT", days, $"{hours}");
    }

    /// <summary>For small places: minutes and seconds, larger units only when there are any.</summary>
    public static string GetCountdown(TimeSpan left) =>
        left.TotalDays >= 1 ? GetDaysLeftString((long)left.TotalMilliseconds) : left.ToString(left.TotalHours >= 1 ? @"h\:mm\:ss" : @"mm\:ss", CultureInfo.InvariantCulture);

    public static string GetOnlineTimeString(long remainingTime) => GetTimeString(remainingTime, "SCHEDULER_{0}_LEFT_TEXT");

    /// <summary>The largest unit only; its name goes into the key.</summary>
    public static string GetTimeString(long remainingTime, string locaKey)
    {
        if (remainingTime < 0) return "?";
        var (unit, count) = remainingTime switch
        {
            >= TimeUnit.DAY_IN_MS => ("DAYS", remainingTime / TimeUnit.DAY_IN_MS),
            >= TimeUnit.HOUR_IN_MS => ("HOURS", remainingTime / TimeUnit.HOUR_IN_MS),
            _ => ("MINUTES", Math.Max(1, remainingTime / TimeUnit.MIN_IN_MS)),
        };
        return TextProvider.GetText(locaKey.Replace("{0}", unit), $"{count}");
    }

    public static string? GetRemainingTimeString(long serverEndTime, bool upRounded = false) =>
        serverEndTime - GetCurrentServerTime() is >= 1 and var remaining ? GetTimeString(remaining, upRounded) : null;

    /// <summary>Every frame, and at once when the game comes back from sleep.</summary>
    public static void UpdateLocalTime() =>
        Now.LocalTime = Now.LocalStartTime + (long)((Clock.RealTime - Now.StartTimeSinceStartup) * 1000);

    /// <summary>Takes the time of a server.</summary>
    public static void Update(long serverTime)
    {
        var old = Now.ServerTimeDifference;
        Now.ServerTimeDifference = Now.LocalTime - serverTime;
        if (old != 0 && Math.Abs(old - Now.ServerTimeDifference) > TIME_DIFFERENCE_THRESHOLD)
            NotificationManager.GetInstance()?.Notify(new TimeChangeNotification(Now.ServerTimeDifference));
        Now.Initialized = true;
    }

    protected override void OnEnabled()
    {
        var local = Clock.LocalNow;
        state.Value = new State
        {
            IsOnDevServer = isOnDevServer,
            DevNewDayDuration = customDevNewDayDuration,
            DevNewDayTimeUnit = customDevNewDayTimeUnit,
            LocalStartTime = (long)(local - DateTime.UnixEpoch).TotalMilliseconds,
            StartTimeSinceStartup = Clock.RealTime,
            ServerTimeDifference = (long)(local - Clock.UtcNow).TotalMilliseconds,
            Initialized = true,
        };
        UpdateLocalTime();
    }

    protected override void OnFrame() => UpdateLocalTime();

    static int NextMultiple(int value, int length) => length == 0 ? value : value - value % length + length;

    public enum TimeUnitEnum { HOURS, MINUTES, SECONDS }

    sealed class State
    {
        public long ServerTimeDifference, LocalTime, LocalStartTime;
        public double StartTimeSinceStartup;
        public int DevNewDayDuration;
        public TimeUnitEnum DevNewDayTimeUnit;
        public bool Initialized, IsOnDevServer;
    }
}
