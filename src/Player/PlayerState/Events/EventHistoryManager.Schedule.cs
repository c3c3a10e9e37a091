namespace TinAndThread;

/// <summary>Keeps entered events in step with the schedule. Who entered one occurrence enters the next afresh.</summary>
public sealed partial class EventHistoryManager
{
    static EventScheduleEventData? DataOf(ScheduleEvent scheduled) => scheduled.GetDataAsIfKindMatch<EventScheduleEventData>(ScheduleManager.Kind.PlayerEvent);

    static int EventIdOf(int schedulerId) =>
        GameDataManager.Current?.GetRegistryEventData().Records.FirstOrDefault(data => data.schedulerId == schedulerId)?.internalId ?? -1;

    public void RefreshScheduledEvent(int eventInternalId, int schedulerId, AccountEvent accountEvent)
    {
        if (ScheduleManager.GetInstance() is not { } schedule) return;
        var before = accountEvent.schedulerEventId;
        var known = before == -1 ? null : schedule.GetEventInfo(before);
        if (known is not null) accountEvent.UpdateFromScheduler(known);
        if (known is null || !accountEvent.IsActiveAndRunning())
            _ = schedule.eventList.Values.ToArray().Any(scheduled => DataOf(scheduled)?.eventId == schedulerId && CheckIfBestSuitedScheduleEvent(scheduled, accountEvent));
        if (accountEvent.schedulerEventId != before && accountEvent.schedulerEventId >= 1 && enteredEvents.Remove(eventInternalId)) Announce(eventInternalId);
    }

    /// <summary>May bind the entered event to the occurrence. Whether the search can end.</summary>
    public bool CheckIfBestSuitedScheduleEvent(ScheduleEvent scheduleEvent, AccountEvent accountEvent)
    {
        if (accountEvent.schedulerEventId == -1 || accountEvent.schedulerEventId == scheduleEvent.id)
        {
            accountEvent.UpdateFromScheduler(scheduleEvent);
            return accountEvent.IsActiveAndRunning();
        }
        if (DataOf(scheduleEvent) is not { } data) return false;
        if (accountEvent.IsActiveAndRunning())
        {
            if (ScheduleManager.GetInstance()?.GetEventInfo(accountEvent.schedulerEventId) is not null) return true;
            if (accountEvent.endTimeTick >= scheduleEvent.endTimeTicks) return false;
            enteredEvents.Remove(EventIdOf(data.eventId));
            Announce(data.eventId);
            return true;
        }
        if (!scheduleEvent.IsActiveAndRunning()) return false;
        accountEvent.UpdateFromScheduler(scheduleEvent);
        accountEvent.castleId = 0;
        Announce(data.eventId);
        return true;
    }

    /// <summary>An event whose occurrence is no longer known is over.</summary>
    public void RefreshScheduledEvents()
    {
        if (ScheduleManager.GetInstance() is not { Initialized: true } schedule) return;
        foreach (var entered in enteredEvents.Values.Where(entered => entered.schedulerEventId > 0))
        {
            if (schedule.GetEventInfo(entered.schedulerEventId) is { } known && DataOf(known) is not null and not { eventId: -1 }) entered.UpdateFromScheduler(known);
            else (entered.startTimeTick, entered.endTimeTick) = (-1, -1);
        }
    }

    /// <summary>A tutorial event has no end in the schedule: it is over when its castle is climbed and nothing is left to collect. Whether it ended.</summary>
    public bool TryEndEvent()
    {
        if (castleHistoryManager?.CastleIsCompleted() != true || GetCurrentEventData() is not { eventSharedData.isTutorial: true } ended) return false;
        if (ended.MissionList is { } missions && UserInfo.Get()?.GetMissionsStatusManager().GetNumberOfClaimableMissions(missions.internalId) > 0) return false;
        SaveState.Current.finishedSequences.Add(ended.EventName);
        enteredEvents.Remove(ended.internalId);
        currentEventId = -1;
        Announce(ended.internalId);
        return true;
    }

    protected override void OnScheduleEvent(SchedulerNotification changes)
    {
        var changed = new HashSet<int>();
        foreach (var removed in changes.removedEvents ?? [])
        {
            if (EnteredAt(removed) is not { } entered) continue;
            entered.UpdateFromScheduler(null);
            changed.Add(DataOf(removed)!.eventId);
        }
        foreach (var updated in changes.updatedEvents ?? [])
        {
            EnteredAt(updated)?.UpdateFromScheduler(updated);
            if (DataOf(updated) is { eventId: not -1 } data) changed.Add(data.eventId);
        }
        foreach (var eventId in changed) Announce(eventId);
    }

    /// <summary>The entered event that is bound to this very occurrence.</summary>
    AccountEvent? EnteredAt(ScheduleEvent scheduled) =>
        DataOf(scheduled) is { eventId: not -1 } data && enteredEvents.GetValueOrDefault(EventIdOf(data.eventId)) is { } entered && entered.schedulerEventId == scheduled.id
            ? entered
            : null;

    static void Announce(int eventId) => NotificationManager.GetInstance()?.Notify(new EventUpdateNotification(eventId), forced: true);
}
