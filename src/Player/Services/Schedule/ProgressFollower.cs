namespace TinAndThread;

/// <summary>Keeps every progress bound to the occurrence of the schedule that suits it best. In a new one it begins again.</summary>
public abstract class ProgressFollower<T> : ScheduleFollower where T : ScheduledProgress, new()
{
    /// <summary>By the number of what it belongs to: a list of missions, a calendar.</summary>
    protected readonly Dictionary<int, T> progress = [];

    /// <summary>Whose occurrence it is; none when it is of another kind.</summary>
    protected abstract int? OwnerOf(ScheduleEvent scheduled);

    protected virtual void Restart(int id, T status) => status.ResetProgression();
    protected virtual void Announce(int id) { }

    protected T GetOrCreate(int id)
    {
        if (!progress.TryGetValue(id, out var status)) progress[id] = status = new();
        return status;
    }

    protected void RefreshScheduledEvents()
    {
        foreach (var (id, status) in progress) RefreshScheduledEvent(id, status);
    }

    protected override void OnScheduleEvent(SchedulerNotification changes)
    {
        var changed = new HashSet<int>();
        foreach (var removed in changes.removedEvents ?? [])
        {
            if (OwnerOf(removed) is not { } id) continue;
            changed.Add(id);
            if (progress.GetValueOrDefault(id) is not { } status || status.eventId != removed.id) continue;
            status.UpdateFromScheduler(null);
            RefreshScheduledEvent(id, status);
        }
        foreach (var updated in changes.updatedEvents ?? [])
        {
            if (OwnerOf(updated) is not { } id) continue;
            changed.Add(id);
            CheckIfBestSuitedScheduleEvent(updated, id, GetOrCreate(id));
        }
        foreach (var id in changed)
        {
            // A later occurrence has taken the number, as when somebody begins anew whose week begins with him: another one may run.
            if (progress.GetValueOrDefault(id) is { } status && TickSpan.Now < status.startTimeTick) RefreshScheduledEvent(id, status);
            Announce(id);
        }
    }

    void RefreshScheduledEvent(int id, T status)
    {
        if (ScheduleManager.GetInstance() is not { } schedule) return;
        var before = status.eventId;
        var known = before == 0 ? null : schedule.GetEventInfo(before);
        if (known is not null) status.UpdateFromScheduler(known);
        if (known is null || !status.IsActiveAndRunning())
            _ = schedule.eventList.Values.Any(scheduled => OwnerOf(scheduled) == id && CheckIfBestSuitedScheduleEvent(scheduled, id, status));
        if (status.eventId != before && status.eventId > 0) Restart(id, status);
    }

    /// <summary>May bind the progress to the occurrence. Whether the search can end.</summary>
    bool CheckIfBestSuitedScheduleEvent(ScheduleEvent scheduled, int id, T status)
    {
        if (status.eventId == 0 || status.eventId == scheduled.id)
        {
            status.UpdateFromScheduler(scheduled);
            // Nobody has got anywhere in a season that has not begun: older versions left there what belonged to the one before.
            if (TickSpan.Now < scheduled.startTimeTicks && scheduled.recurringId != 0 && UserInfo.Get()?.IsDateDoubtful != true) Restart(id, status);
        }
        else if (SuitsBetter(scheduled, status))
        {
            status.UpdateFromScheduler(scheduled);
            Restart(id, status);
        }
        return status.IsActiveAndRunning() && IsKnown(status);
    }

    /// <summary>What runs comes before what is still to come, and that before what is over.</summary>
    static bool SuitsBetter(ScheduleEvent scheduled, T status)
    {
        // One that a new version of the game has planned otherwise goes on until the next one opens.
        if (status.IsActiveAndRunning()) return !IsKnown(status) && scheduled.IsActiveAndRunning() && status.startTimeTick < scheduled.startTimeTicks;
        if (scheduled.IsActiveAndRunning()) return true;
        var now = TickSpan.Now;
        return now < scheduled.startTimeTicks && (status.startTimeTick < now || scheduled.startTimeTicks < status.startTimeTick);
    }

    static bool IsKnown(T status) => ScheduleManager.GetInstance()?.GetEventInfo(status.eventId) is not null;
}
