namespace TinAndThread;

/// <summary>What opens and closes by time when no server says so.</summary>
public sealed class LocalSchedulerConfig : DataAsset
{
    public List<LocalSchedulerElement> schedulerElements = [];

    /// <summary>What is open around this moment: of what comes again and again also the last and the next time.</summary>
    public List<ScheduleEvent> Generate(DateTime now) =>
    [
        .. schedulerElements.SelectMany(element => element.recurring ? new[] { 0, 1, -1 }.Select(step => element.GenerateElement(now + step * element.StrideTimeSpan)) : [element.GenerateElement(now)])
            .OfType<ScheduleEvent>().DistinctBy(occurrence => occurrence.id),
    ];
}
