namespace TinAndThread;

/// <summary>
/// The game's bus. It keeps the last message of each type, so that whoever listens late still learns the present state.
/// A delivery is done when <see cref="Notify"/> returns.
/// </summary>
public sealed class NotificationManager : Singleton<NotificationManager>
{
    readonly Dictionary<Notification.Type, Notification> notifications = [];
    readonly Dictionary<Notification.Type, List<Action<Notification>>> listeners =
        Enum.GetValues<Notification.Type>().ToDictionary(type => type, _ => new List<Action<Notification>>());

    /// <summary>How many messages were told: another number than before means that something has happened.</summary>
    public int Told { get; private set; }

    /// <summary>Calls the listener at once with the stored message, unless it wants only what is still to come.</summary>
    public void AddListener(Notification.Type notificationType, Action<Notification> listener, bool ignorePreviousNotifications = false)
    {
        listeners[notificationType].Add(listener);
        if (!ignorePreviousNotifications && GetLastNotification(notificationType) is { } last) listener(last);
    }

    public void RemoveListener(Notification.Type notificationType, Action<Notification> listener) =>
        listeners[notificationType].Remove(listener);

    /// <summary>A repeat of the stored message reaches nobody unless it is forced.</summary>
    public void Notify(Notification notification, bool forced = false)
    {
        var type = notification.notificationType;
        if (!forced && GetLastNotification(type) is { } last && last.IsEquals(notification)) return;
        notifications[type] = notification;
        Told++;
        var current = listeners[type];
        foreach (var listener in current.ToArray())
            if (current.Contains(listener)) Tell(listener, notification, listener.Target);
    }

    /// <summary>A badge that fails must not keep the victory from all others, and from whoever tells of it.</summary>
    internal static void Tell<T>(Action<T> listener, T notification, object? who) where T : Notification
    {
        try { listener(notification); }
        catch (Exception fault) { Log.Error(fault, $"{who} could not hear of {notification.notificationType}"); }
    }

    public Notification? GetLastNotification(Notification.Type notificationType) => notifications.GetValueOrDefault(notificationType);

    /// <summary>Forgets the messages, not the listeners.</summary>
    public void ClearNotifications() => notifications.Clear();
}
