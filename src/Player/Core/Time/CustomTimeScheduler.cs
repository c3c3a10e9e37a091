namespace TinAndThread;

/// <summary>A countdown to a moment, advanced by its owner once a second.</summary>
public abstract class CustomTimeScheduler
{
    public long scheduledTime;
    public int hours, mins, seconds;

    protected CustomTimeScheduler(long scheduledTime) => UpdateScheduleTime(scheduledTime);

    /// <summary>Now, on the time line of the target.</summary>
    public abstract long CurrentTime { get; }

    public void UpdateScheduleTime(long scheduledTime)
    {
        this.scheduledTime = scheduledTime;
        Init();
    }

    /// <summary>Splits what remains; a moment already past leaves the last values.</summary>
    public void Init()
    {
        var remaining = scheduledTime - CurrentTime;
        if (remaining < 1) return;
        hours = (int)(remaining / TimeUnit.HOUR_IN_MS);
        mins = (int)(remaining % TimeUnit.HOUR_IN_MS / TimeUnit.MIN_IN_MS);
        seconds = (int)(remaining % TimeUnit.MIN_IN_MS / TimeUnit.SEC_IN_MS);
    }

    public bool HasFinished() => scheduledTime < CurrentTime;
    public bool IsActive() => scheduledTime > 0;

    /// <summary>The text after so many seconds (at most 60); none once the countdown has passed zero.</summary>
    public string? Tick(int numSeconds)
    {
        seconds -= numSeconds;
        if (seconds < 0)
        {
            seconds += 60;
            mins--;
        }
        if (mins < 0)
        {
            mins += 60;
            hours--;
        }
        return hours < 0 ? null : ToString();
    }

    public override string ToString() => ToString(hours, mins, seconds, (scheduledTime - CurrentTime) % 1000, false);

    /// <summary>Hours, minutes and seconds, each of at least two digits.</summary>
    public static string ToString(int hours, int mins, int seconds, long milliseconds, bool upRounded)
    {
        if (upRounded) RoundUp(ref hours, ref mins, ref seconds, milliseconds);
        return $"{Math.Max(hours, 0):00}:{Math.Max(mins, 0):00}:{Math.Max(seconds, 0):00}";
    }

    /// <summary>Counts a begun second as a whole one.</summary>
    public static void RoundUp(ref int hours, ref int mins, ref int seconds, long milliseconds)
    {
        if (milliseconds <= 0 || ++seconds < 60) return;
        seconds = 0;
        if (++mins < 60) return;
        mins = 0;
        hours++;
    }
}

public sealed class ServerTimeScheduler(long scheduledTime) : CustomTimeScheduler(scheduledTime)
{
    public override long CurrentTime => TimeSyncManager.GetCurrentServerTime();
}

public sealed class LocalTimeScheduler(long scheduledTime) : CustomTimeScheduler(scheduledTime)
{
    public override long CurrentTime => TimeSyncManager.GetCurrentLocalTime();
}
