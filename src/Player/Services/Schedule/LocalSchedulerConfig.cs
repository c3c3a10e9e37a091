namespace TinAndThread;

/// <summary>What opens and closes by time when no server says so.</summary>
public sealed class LocalSchedulerConfig : DataAsset
{
    public List<LocalSchedulerElement> schedulerElements = [];

    /// <summary>All that is open, that closed since yesterday, and each next opening, however far away.</summary>
    public List<ScheduleEvent> Generate(DateTime now) => [.. schedulerElements.SelectMany(element => element.Generate(now)).DistinctBy(occurrence => occurrence.id)];
}
