namespace TinAndThread;

/// <summary>Occurrences of the schedule began, ended or changed. Each report carries lists of its own, so that none is taken for a repeat.</summary>
public sealed class SchedulerNotification() : Notification(Type.SCHEDULEDEVENT_UPDATED)
{
    public List<ScheduleEvent>? updatedEvents, removedEvents;

    public override bool IsEquals(object? obj) =>
        obj is SchedulerNotification other && base.IsEquals(obj) && other.updatedEvents == updatedEvents && other.removedEvents == removedEvents;
}
