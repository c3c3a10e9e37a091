namespace Engine;

/// <summary>The time of one running game. The host steps it; nothing else reads the system's clock.</summary>
public sealed class Clock
{
    /// <summary>Longest step that the game sees, so that a stall does not become a jump.</summary>
    public const double LongestStep = 0.1;

    readonly DateTime startedAt;

    public Clock(DateTime? utcStart = null) => startedAt = utcStart ?? new DateTime(2026, 1, 5, 18, 0, 0, DateTimeKind.Utc);

    /// <summary>1 is normal speed, 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }

    /// <summary>Seconds since the start, stalls and pauses included.</summary>
    public double RealTime { get; private set; }
    public long Frame { get; private set; }
    public DateTime UtcNow => startedAt.AddSeconds(RealTime);

    /// <summary>Where the player is.</summary>
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Local;
    public DateTime LocalNow => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone);

    internal void Step(double seconds)
    {
        var step = Math.Min(seconds, LongestStep);
        RealTime += seconds;
        UnscaledDelta = (float)step;
        UnscaledTime += step;
        Delta = (float)(step * Scale);
        Time += step * Scale;
        Frame++;
    }

    /// <summary>Lets time pass without a frame, as while the program sleeps or the device is off.</summary>
    public void Skip(TimeSpan span) => RealTime += span.TotalSeconds;
}
