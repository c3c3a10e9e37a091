namespace TinAndThread;

/// <summary>A stretch of server time in ticks. 0 is no bound.</summary>
public static class TickSpan
{
    public static long Now => TimeSyncManager.GetCurrentServerTimeAsUTCDateTimeTicks();

    public static bool IsRunning(long startTicks, long endTicks) => (startTicks == 0 || Now >= startTicks) && (endTicks == 0 || Now < endTicks);

    /// <summary>Negative once the end is past; the largest value without an end.</summary>
    public static long MillisecondsBefore(long endTicks) => endTicks == 0 ? long.MaxValue : (endTicks - Now) / TimeSpan.TicksPerMillisecond;
}
