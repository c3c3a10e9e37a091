namespace TinAndThread;

/// <summary>Says how long ago a player was there.</summary>
public static class OnlineTimeHelper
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
}
