namespace TinAndThread;

/// <summary>What opens and closes by time when no server says so.</summary>
public sealed class LocalSchedulerConfig : DataAsset
{
    public List<LocalSchedulerElement> schedulerElements = [];

    /// <summary>All that is open, that closed since yesterday, and each next opening, however far away.</summary>
    public List<ScheduleEvent> Generate(DateTime now) =>
    [
        .. schedulerElements.GroupBy(static element => element.BaseId)
            .SelectMany(lines => lines.SelectMany((element, line) => element.Generate(now, line))).DistinctBy(static occurrence => occurrence.id)
    ];
}
