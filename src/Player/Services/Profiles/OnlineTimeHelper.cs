namespace TinAndThread.UGC;

/// <summary>Says how long ago a player was there: the player himself is, others were when they were last seen.</summary>
public sealed partial class OnlineTimeHelper : Component
{
    public enum OnlineTimeState { NONE, ONLINE, AFK }

    /// <summary>Who was there within the last hour counts as online, where <paramref name="online"/> allows it. The year 1 is unknown.</summary>
    public static (string Text, OnlineTimeState State) GetTimeGone(DateTime dateTime, bool online)
    {
        if (dateTime.Year == 1) return (TextProvider.GetText("ONLINE_TIME_RIGHT_MISSING_TEXT"), OnlineTimeState.NONE);
        var elapsed = (TickSpan.Now - dateTime.Ticks) / TimeSpan.TicksPerMillisecond;
        return online && elapsed is >= 1 and < TimeUnit.HOUR_IN_MS
            ? (TextProvider.GetText("ONLINE_TIME_TEXT"), OnlineTimeState.ONLINE)
            : (TextProvider.GetText("ONLINE_TIME_RIGHT_TEXT", TimeSyncManager.GetOnlineTimeString(elapsed)), OnlineTimeState.AFK);
    }

    /// <summary>Whose time nobody knows is left out.</summary>
    public static void GetOnlineTime(List<string> playerIds, Action<Dictionary<string, DateTime>> callback)
    {
        var times = new Dictionary<string, DateTime>();
        foreach (var id in playerIds)
            if (id == UserHelper.GetUserId()) times[id] = new DateTime(TickSpan.Now - TimeSpan.TicksPerSecond);
            else if (UserGeneratedContentHelper.GetSavedPublicProfile(id) is { lastOnline.Year: > 1 } seen) times[id] = seen.lastOnline;
        callback(times);
    }

    /// <summary>Nobody else writes.</summary>
    public static void GetChatTime(Action<DateTime?> callback) => callback(null);
    public static void SetChatTime() { }
    public static void UpdateOnlineTime() { }

    static void RefreshOnlineTime()
    {
        if (User.GetInstance()?.IsAccountLoaded() == true) UpdateOnlineTime();
    }

    protected override void OnStarted()
    {
        this.Hears([Notification.Type.APPLICATION_RESUME, Notification.Type.ACCOUNT_LOADED], RefreshOnlineTime);
        RefreshOnlineTime();
    }
}
