namespace TinAndThread;

/// <summary>The texts of an inbox message and how long it stays.</summary>
public sealed class InboxNotificationData
{
    public string title = "";
    public string content = "";

    /// <summary>0 = as long as the game data lets messages stay.</summary>
    public int expirationDays = 30;

    /// <summary>Who wrote it: named like a toy, whose name and face the letter bears. Others have a name only.</summary>
    public string sender = "";
}
