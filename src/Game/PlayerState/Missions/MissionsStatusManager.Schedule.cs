/*
 * Decides which scheduled occurrence each mission list follows, and clears progress and chest
 * items when a list moves to another. RefreshScheduledEvent renews the times of the bound
 * occurrence and searches the schedule when that one is missing or not running. OnScheduleEvent
 * handles removals before updates, then announces the lists touched. Both rely on
 * CheckIfBestSuitedScheduleEvent, which prefers a running occurrence and otherwise the nearest one
 * to come.
 */
namespace TinAndThread;

/// <summary>Every list follows one occurrence of the schedule at a time. In a new one its progress begins again.</summary>
public sealed partial class MissionsStatusManager
{
    /// <summary>
    /// Gives -1 for an occurrence of another kind; list numbers from 0 up are valid, as the
    /// callers' patterns show.
    /// </summary>
    static int ListOf(ScheduleEvent scheduled) => scheduled.GetDataAsIfKindMatch<MissionScheduleEventData>(ScheduleManager.Kind.Mission)?.missionListId ?? -1;

    public void RefreshScheduledEvents()
    {
        foreach (var (id, status) in missionListsStatus) RefreshScheduledEvent(id, status);
    }

    public void RefreshScheduledEvent(int missionListId, MissionListStatus status)
    {
        if (ScheduleManager.GetInstance() is not { } schedule) return;
        var before = status.eventId;
        var known = before == 0 ? null : schedule.GetEventInfo(before);
        if (known is not null) status.UpdateFromScheduler(known);
        if (known is null || !status.IsActiveAndRunning())
            _ = schedule.eventList.Values.Any(scheduled => ListOf(scheduled) == missionListId && CheckIfBestSuitedScheduleEvent(scheduled, status, missionListId));
        // Catches the bindings that did not restart the list themselves: the first one and one to
        // a future occurrence.
        if (status.eventId != before && status.eventId > 0) Restart(missionListId, status);
    }

    /// <summary>May bind the list to the occurrence. Whether the search can end.</summary>
    public bool CheckIfBestSuitedScheduleEvent(ScheduleEvent scheduled, MissionListStatus status, int missionListId)
    {
        if (status.eventId == 0 || status.eventId == scheduled.id)
        {
            status.UpdateFromScheduler(scheduled);
            return status.IsActiveAndRunning();
        }
        // While the bound occurrence runs and is still in the schedule, no other can displace it.
        // Once it has left, a candidate must start later to take over.
        if (status.IsActiveAndRunning())
        {
            if (ScheduleManager.GetInstance()?.GetEventInfo(status.eventId) is not null) return true;
            return status.startTime < scheduled.startTimeTicks && Follow();
        }
        if (scheduled.IsActiveAndRunning()) return Follow();
        var now = TickSpan.Now;
        // With now at 100 and a bound start of 40, a candidate at 500 comes first; 300 then beats
        // it, and 400 no longer does.
        var comesFirst = now < scheduled.startTimeTicks && (status.startTime < now || scheduled.startTimeTicks < status.startTime);
        if (comesFirst) status.UpdateFromScheduler(scheduled);
        // False keeps the search going, since a running occurrence may still follow.
        return false;

        bool Follow()
        {
            status.UpdateFromScheduler(scheduled);
            Restart(missionListId, status);
            return status.IsActiveAndRunning();
        }
    }

    public void StarScheduleListening()
    {
        EndScheduleListening();
        NotificationManager.GetInstance()?.AddListener(Notification.Type.SCHEDULEDEVENT_UPDATED, OnScheduleEvent, ignorePreviousNotifications: true);
    }

    public void EndScheduleListening() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.SCHEDULEDEVENT_UPDATED, OnScheduleEvent);

    public void OnScheduleEvent(Notification notification)
    {
        if (notification is not SchedulerNotification changes) return;
        // A set, so a list with several changes is announced once, after its status is settled.
        var changed = new HashSet<int>();
        foreach (var removed in changes.removedEvents ?? [])
        {
            if (ListOf(removed) is not (>= 0 and var list)) continue;
            changed.Add(list);
            if (GetMissionListStatus(list) is not { } status || status.eventId != removed.id) continue;
            RefreshScheduledEvent(list, status);
            if (status.eventId == removed.id) status.UpdateFromScheduler(null);
        }
        foreach (var updated in changes.updatedEvents ?? [])
        {
            if (ListOf(updated) is not (>= 0 and var list)) continue;
            changed.Add(list);
            // Unlike a refresh, an update creates nothing: a list without a status is only
            // announced.
            if (GetMissionListStatus(list) is { } status) CheckIfBestSuitedScheduleEvent(updated, status, list);
        }
        foreach (var list in changed) Announce(list);
    }

    /// <summary>
    /// The chest item belongs to the progress of the list, so its quantity goes to 0 too. Both
    /// sources are MISSION, which makes the shown amount follow at once.
    /// </summary>
    static void Restart(int missionListId, MissionListStatus status)
    {
        status.ResetProgression();
        if (Lists.GetValueOrDefault(missionListId)?.chestData.chestItem is { } chestItem)
            UserInfo.Get()?.GetInventoryManager().UpdateItem(chestItem.itemType, chestItem.internalId, 0, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
    }
}
