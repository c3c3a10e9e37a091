/*
 * Answers which blessings apply to a battle by filtering the schedule's occurrences anew on each
 * call. Nothing is cached, so an opening or closing counts at once.
 */
namespace TinAndThread;

/// <summary>The blessings that the schedule grants now.</summary>
public static class ScheduledBlessingsManager
{
    /// <summary>
    /// The list keeps finished and future occurrences too, hence the check of the time; without a
    /// schedule manager the result is empty.
    /// </summary>
    static IEnumerable<(ScheduleEvent Event, BlessingScheduleEventData Data)> Running =>
        from scheduled in ScheduleManager.GetInstance()?.eventList.Values ?? Enumerable.Empty<ScheduleEvent>()
        let data = scheduled.GetDataAsIfKindMatch<BlessingScheduleEventData>(ScheduleManager.Kind.Blessing)
        where data is not null && scheduled.IsActiveAndRunning()
        select (scheduled, data);

    /// <summary>Those bound to an event go by the event alone, the others by the mode.</summary>
    public static List<BlessingData> GetActiveScheduledBlessingsAsData(BattleModeEnum battleMode, int eventId) =>
    [
        .. from running in Running
           where running.Data.EventId >= 0 ? running.Data.EventId == eventId : running.Data.BattleMode.Contains((int)battleMode)
           let blessing = GameDataManager.Current?.GetRegistryBlessingData().Get(running.Data.BlessingId)
           where blessing is not null
           select blessing
    ];

    /// <summary>
    /// Blessings without a record are already dropped, so each number here has one.
    /// </summary>
    public static List<int> GetActiveScheduledBlessings(BattleModeEnum battleMode, int eventId) =>
        GetActiveScheduledBlessingsAsData(battleMode, eventId).ConvertAll(blessing => blessing.internalId);

    /// <summary>
    /// Without a match the default tuple comes back, and its Event is null.
    /// </summary>
    public static ScheduleEvent? GetScheduler(int blessingId) => Running.FirstOrDefault(running => running.Data.BlessingId == blessingId).Event;
}
