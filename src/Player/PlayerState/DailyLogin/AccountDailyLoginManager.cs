namespace TinAndThread;

/// <summary>The saved form of <see cref="DailyLoginManager"/>.</summary>
public sealed class AccountDailyLoginManager
{
    /// <summary>By the calendar's number.</summary>
    public Dictionary<int, AccountDailyLoginStatus>? dailyCalendarMap;
}

public sealed class AccountDailyLoginStatus
{
    public int eventId;
    public long lastDayCollected;
    public int totalCollected;
    public DateTime startTime;
    public DateTime endTime;
}
