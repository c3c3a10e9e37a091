namespace TinAndThread;

/// <summary>One thing that opens, once or again and again.</summary>
public abstract class LocalSchedulerElement
{
    public enum TimingType { MINUTES, HOURS, DAYS, WEEKS }

    /// <summary>From the numbers of one line to those of the next.</summary>
    const int LineStep = 300;

    /// <summary>Of what has closed one hears for so long.</summary>
    static readonly TimeSpan memory = TimeSpan.FromDays(1);

    /// <summary>In UTC. The end counts only for what opens once; none is for ever.</summary>
    public DateTime startTime = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);
    public DateTime? endTime;
    public bool recurring = true;

    /// <summary>Of <see cref="duration"/>, how long it is open, and <see cref="stride"/>, how often it opens.</summary>
    public TimingType timingType = TimingType.DAYS;
    public int duration = 1;
    public int stride = 1;

    public TimeSpan StrideTimeSpan => Span(Math.Max(1, stride));

    protected virtual DateTime FirstStart => startTime;
    protected abstract ScheduleManager.Kind Kind { get; }
    protected abstract int RecordId { get; }
    protected abstract BaseScheduleEventData GenerateData(DateTime start);

    /// <summary>The same for all lines about one record.</summary>
    internal int BaseId => RecordId + (int)Kind * 1000;

    /// <summary>The occurrence of now, the next and the last one.</summary>
    /// <param name="line">Which of several about the record it is: each numbers its occurrences for itself, so that none hides another.</param>
    public IEnumerable<ScheduleEvent> Generate(DateTime now, int line)
    {
        if (!recurring) return endTime < now - memory ? [] : [Occurrence(0, startTime, endTime, line)];
        var first = FirstStart;
        var round = now < first ? -1 : (now - first).Ticks / StrideTimeSpan.Ticks;
        return from step in (long[])[round, round + 1, round - 1]
               let start = first + step * StrideTimeSpan
               where step >= 0 && start + Span(duration) >= now - memory
               select Occurrence(step, start, start + Span(duration), line);
    }

    ScheduleEvent Occurrence(long round, DateTime start, DateTime? end, int line) => new()
    {
        id = recurring || line > 0 ? BaseId * 1000 + (int)((round + line * LineStep) % 1000) : BaseId, recurringId = recurring ? BaseId : 0, kind = Kind, data = GenerateData(start),
        startTimeTicks = start.Ticks, endTimeTicks = end?.Ticks ?? 0,
    };

    protected TimeSpan Span(int units) => timingType switch
    {
        TimingType.MINUTES => TimeSpan.FromMinutes(units),
        TimingType.HOURS => TimeSpan.FromHours(units),
        TimingType.DAYS => TimeSpan.FromDays(units),
        _ => TimeSpan.FromDays(7 * units),
    };
}
