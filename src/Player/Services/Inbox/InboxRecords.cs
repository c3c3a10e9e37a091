namespace TinAndThread;

public sealed class NotificationsListRequest : BaseRequest
{
    public bool outputStatus;
    public bool filterExpired = true;
}

public sealed class NotificationsListResponse : BaseResponse
{
    public List<long> notifications = [];
}

public sealed class NotificationsLoadResponse : BaseResponse
{
    public List<Message?> notifications = [];

    /// <summary>One for each message that could be read.</summary>
    public List<NotificationsDeliveredStatus> status = [];
}

public sealed class NotificationsDeliveredStatus
{
    public bool delivered;
    public bool consumed;
    public string deliveryTime = "";
}

public sealed class NotificationsDeleteRequest(List<long> ids) : BaseRequest
{
    public List<long> ids = ids;
}

public sealed class NotificationCollectRequest(List<long> ids) : BaseRequest
{
    public List<long> notificationId = ids;
}
