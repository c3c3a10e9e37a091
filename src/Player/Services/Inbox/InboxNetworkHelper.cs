namespace TinAndThread;

/// <summary>
/// Where messages come from: the game's own letters, unless another service is set. Without any, nothing is sent and nobody is called back:
/// each operation tells whether an answer will come.
/// </summary>
public static class InboxNetworkHelper
{
    static readonly GameLocal<IInboxService?> service = new(() => new LetterService());

    public static IInboxService? Service { get => service.Value; set => service.Value = value; }

    public static bool ListNotificationIds(NotificationsListRequest request, NetworkCallback callback) => Ask(service => service.ListNotificationIds(request, callback));
    public static bool LoadNotificationMessages(NotificationsListRequest request, NetworkCallback callback) => Ask(service => service.LoadNotificationMessages(request, callback));
    public static bool DeleteNotificationMessages(NotificationsDeleteRequest request, NetworkCallback callback) => Ask(service => service.DeleteNotificationMessages(request, callback));
    public static bool CollectNotificationMessagesItems(NotificationCollectRequest request, NetworkCallback callback) => Ask(service => service.CollectNotificationMessagesItems(request, callback));

    static bool Ask(Action<IInboxService> request)
    {
        if (Service is not { } present) return false;
        request(present);
        return true;
    }
}

public interface IInboxService
{
    void ListNotificationIds(NotificationsListRequest request, NetworkCallback callback);
    void LoadNotificationMessages(NotificationsListRequest request, NetworkCallback callback);
    void DeleteNotificationMessages(NotificationsDeleteRequest request, NetworkCallback callback);
    void CollectNotificationMessagesItems(NotificationCollectRequest request, NetworkCallback callback);
}
