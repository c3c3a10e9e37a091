namespace TinAndThread;

/// <summary>One thing that opens, once or again and again.</summary>
public abstract class LocalSchedulerElement
{
    public enum TimingType { MINUTES, HOURS, DAYS, WEEKS }

    /// <summary>Occurrences are known so long before and after.</summary>
    static readonly TimeSpan margin = TimeSpan.FromDays(1);

    /// <summary>In UTC. The end counts only for what opens once; none is for ever.</summary>
    public DateTime startTime = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);
    public DateTime? endTime;
    public bool recurring = true;

    /// <summary>Of <see cref="duration"/>, how long it is open, and <see cref="stride"/>, how often it opens.</summary>
    public TimingType timingType = TimingType.DAYS;
    public int duration = 1;
    public int stride = 1;

    public TimeSpan StrideTimeSpan => Span(Math.Max(1, stride));

    protected abstract ScheduleManager.Kind Kind { get; }
    protected abstract int RecordId { get; }
    protected abstract BaseScheduleEventData GenerateData(DateTime start);

    /// <summary>The occurrence around that moment; none when it is more than a day away.</summary>
    public ScheduleEvent? GenerateElement(DateTime moment)
    {
        var baseId = RecordId + (int)Kind * 1000;
        var round = recurring ? Math.Max(0, (moment - startTime).Ticks / StrideTimeSpan.Ticks) : 0;
        var start = startTime + round * StrideTimeSpan;
        DateTime? end = recurring ? start + Span(duration) : endTime;
        if (moment < start - margin || moment > end + margin) return null;
        return new ScheduleEvent
        {
            id = recurring ? baseId * 1000 + (int)(round % 1000) : baseId, recurringId = recurring ? baseId : 0, kind = Kind, data = GenerateData(start),
            startTimeTicks = start.Ticks, endTimeTicks = end?.Ticks ?? 0,
        };
    }

    protected TimeSpan Span(int units) => timingType switch
    {
        TimingType.MINUTES => TimeSpan.FromMinutes(units),
        TimingType.HOURS => TimeSpan.FromHours(units),
        TimingType.DAYS => TimeSpan.FromDays(units),
        _ => TimeSpan.FromDays(7 * units),
    };
}
