namespace TinAndThread;

/// <summary>
/// Castles are open only now and then. A run ends with its occurrence; the next one waits until the player enters it.
/// </summary>
public sealed partial class CastleHistoryManager
{
    static int CastleOf(ScheduleEvent scheduled) => scheduled.GetDataAsIfKindMatch<CastleScheduleEventData>(ScheduleManager.Kind.Castle)?.CastleId ?? -1;

    /// <summary>Takes the runs of an account, once until the next reset.</summary>
    public void SetCastleHistory(Dictionary<int, AccountCastle>? castles)
    {
        if (castles is null || isLoaded) return;
        this.castles = castles;
        foreach (var run in castles.Values)
            if (RecordOf(run.castleId) is { } castle) run.Repair(castle);
        isLoaded = true;
        Refresh();
        StartScheduleListening();
    }

    public void Reset()
    {
        castles = [];
        expiredCastles.Clear();
        waitingCastles.Clear();
        (isLoaded, currentCastleId, currentCastleType) = (false, -1, CastleType.NORMAL);
        EndScheduleListening();
    }

    protected override void OnScheduleEvent(SchedulerNotification changes) => Refresh();

    /// <summary>Brings every castle in line with the schedule and tells which have changed.</summary>
    void Refresh()
    {
        if (ScheduleManager.GetInstance() is not { Initialized: true } schedule) return;
        foreach (var run in castles.Values.ToArray()) FollowOccurrence(schedule, run);
        foreach (var waiting in waitingCastles.Values.Where(run => !run.IsActiveAndRunning()).ToArray())
        {
            waitingCastles.Remove(waiting.castleId);
            Announce(waiting.castleId, Notification.Type.CASTLE_WAITING_UPDATE);
        }
        foreach (var open in schedule.eventList.Values.Where(scheduled => CastleOf(scheduled) != -1 && scheduled.IsActiveAndRunning()))
            Await(CastleOf(open), open);
    }

    /// <summary>The occurrence may have got other times; when it is over, so is the run. One that a new version of the game has planned otherwise goes on until then.</summary>
    void FollowOccurrence(ScheduleManager schedule, AccountCastle run)
    {
        var known = schedule.GetEventInfo(run.schedulerEventId);
        if (known is not null) run.UpdateFromScheduler(known);
        if ((known is not null || run.endTimeTick != 0 && !IsFromWrongDate(schedule, run) || EventData.IsTuto(run.schedulerEventId)) && run.IsActiveAndRunning()) return;
        castles.Remove(run.castleId);
        expiredCastles[run.castleId] = run;
        Announce(run.castleId, Notification.Type.CASTLE_UPDATE);
    }

    /// <summary>The schedule knows the next occurrence, and this one ends after it.</summary>
    static bool IsFromWrongDate(ScheduleManager schedule, AccountCastle run) =>
        schedule.eventList.Values.Where(scheduled => CastleOf(scheduled) == run.castleId).Select(static scheduled => scheduled.endTimeTicks).DefaultIfEmpty(long.MaxValue).Max() < run.endTimeTick;

    void Await(int castleId, ScheduleEvent open)
    {
        if (castles.ContainsKey(castleId) || waitingCastles.ContainsKey(castleId) || RecordOf(castleId) is null) return;
        waitingCastles[castleId] = new AccountCastle(castleId, open);
        Announce(castleId, Notification.Type.CASTLE_UPDATE);
    }

    static void Announce(int castleId, Notification.Type type) => NotificationManager.GetInstance()?.Notify(new CastleUpdateNotification(castleId, type), forced: true);
}
