namespace TinAndThread;

/// <summary>The player's messages. A file of the account keeps them; new ones come from the message service.</summary>
public sealed partial class Inbox
{
    const double SecondsBetweenChecks = 360, SecondsBetweenLoads = 30;

    public Dictionary<long, Message> messages = [];

    /// <summary>Messages that the service has and that aren't loaded yet.</summary>
    public readonly List<long> unknownMessages = [];

    /// <summary>How many the service has.</summary>
    public int total;
    public int numUnRead => unknownMessages.Count + messages.Values.Count(static message => message.IsUnread);

    bool requestRunning, localFileLoaded, isFileRefused, guildRefreshNeeded;

    /// <summary>Real time of the last request; 0 is never.</summary>
    double lastCheckTime;

    /// <summary>The next to expire; the account component wakes the inbox then.</summary>
    Message? nextExpireMessage;

    static double Now => World.Current.Clock.RealTime;

    public bool HasRequestRunning() => requestRunning;

    public void Init()
    {
        LoadLocal();
        CheckUpdateStats();
        guildRefreshNeeded = false;
    }

    public void Reset()
    {
        messages = [];
        unknownMessages.Clear();
        (total, lastCheckTime, localFileLoaded) = (0, 0, false);
    }

    /// <summary>A guild message came: the guild's state is old.</summary>
    public void GuildRefreshNeeded() => guildRefreshNeeded = true;

    public void CheckGuildRefresh()
    {
        if (!guildRefreshNeeded) return;
        UserInfo.Get()?.GuildManager.Refresh(false);
        guildRefreshNeeded = false;
    }

    public void MarkMessageRead(Message message)
    {
        if (message.isRead) return;
        message.isRead = true;
        SaveLocal();
    }

    /// <summary>Gifts stay unread until they are collected.</summary>
    public void MarkAllAsRead()
    {
        var unread = messages.Values.Where(message => message is { type: not Message.Type.GIFT, isRead: false }).ToList();
        if (unread.Count == 0) return;
        unread.ForEach(static message => message.isRead = true);
        SaveLocal();
        if (nextExpireMessage is not null && unread.Contains(nextExpireMessage)) UpdateExpiredMessage(nextExpireMessage.id);
    }

    /// <summary>After a message has expired.</summary>
    public void CheckExpiredMessage()
    {
        nextExpireMessage = null;
        WaitForNextExpiry();
        Notify();
    }

    /// <summary>The next to expire may be another now.</summary>
    public void UpdateExpiredMessage(long id)
    {
        if (nextExpireMessage?.id != id) return;
        User.GetInstance()!.CancelCheckRemainingMessage();
        CheckExpiredMessage();
    }

    void WaitForNextExpiry()
    {
        var message = messages.Values.Where(static message => message.IsUnread).MinBy(static message => message.GetRemainingTime());
        if (message is null || nextExpireMessage?.GetRemainingTime() < message.GetRemainingTime()) return;
        User.GetInstance()!.CancelCheckRemainingMessage();
        nextExpireMessage = message;
        User.GetInstance()!.CheckRemainingMessage((int)Math.Min(int.MaxValue, message.GetRemainingTime() / 1000 + 1));
    }

    static void Notify() => NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.INBOX_UPDATE), forced: true);
}
