namespace TinAndThread;

/// <summary>Hears of every change of the schedule, from the load of an account until its reset.</summary>
public abstract class ScheduleFollower
{
    public void StartScheduleListening()
    {
        EndScheduleListening();
        NotificationManager.GetInstance()?.AddListener(Notification.Type.SCHEDULEDEVENT_UPDATED, Hear, ignorePreviousNotifications: true);
    }

    public void EndScheduleListening() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.SCHEDULEDEVENT_UPDATED, Hear);

    protected abstract void OnScheduleEvent(SchedulerNotification changes);

    void Hear(Notification notification)
    {
        if (notification is SchedulerNotification changes) OnScheduleEvent(changes);
    }
}
