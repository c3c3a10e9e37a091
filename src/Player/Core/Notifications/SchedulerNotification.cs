namespace TinAndThread;

/// <summary>Occurrences of the schedule began, ended, moved or went.</summary>
public sealed class SchedulerNotification(List<ScheduleEvent>? updatedEvents, List<ScheduleEvent>? removedEvents = null)
    : Notification(Type.SCHEDULEDEVENT_UPDATED)
{
    public List<ScheduleEvent>? updatedEvents = updatedEvents;
    public List<ScheduleEvent>? removedEvents = removedEvents;

    public override bool IsEquals(object? obj) =>
        obj is SchedulerNotification other && base.IsEquals(obj) && other.updatedEvents == updatedEvents && other.removedEvents == removedEvents;
}
