namespace TinAndThread;

/// <summary>The texts of an inbox message and how long it stays.</summary>
public sealed class InboxNotificationData
{
    public string title = "";
    public string content = "";
    public int expirationDays;
}
