namespace TinAndThread;

/// <summary>What the device does with notifications.</summary>
public interface INotificationsPlatform
{
    /// <summary>The player lets the game show them.</summary>
    bool IsAllowed { get; }
    ILocalNotification CreateNotification();
    void ScheduleNotification(ILocalNotification notification);

    /// <summary>One that was shown already stays where it is.</summary>
    void ClearNotification(int notificationId);
}
