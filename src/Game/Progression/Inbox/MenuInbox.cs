namespace TinAndThread;

/// <summary>The player's letters: the new ones, and those that are read or whose gift is taken.</summary>
public sealed partial class MenuInbox : TabMenu<Tab>
{
    readonly Dictionary<long, MenuInboxItem> displayedMessages = [];

    /// <summary>Which tab is shown.</summary>
    bool readedMessage;

    static Inbox Inbox => User.GetInstance()!.GetInbox();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        User.GetInstance()!.GiftsCollected += ShowGifts;
        this.Hears([Notification.Type.INBOX_UPDATE], OnNotification);
        Inbox.CheckUpdateStats();
        Inbox.LoadNotifications();
        RefreshInbox();
    }

    protected override void OnDisabled()
    {
        if (User.GetInstance() is { } user) user.GiftsCollected -= ShowGifts;
    }

    /// <summary>Shows what is here. Whatever is still asked for comes with a notification.</summary>
    public void RefreshInbox()
    {
        var version = GameDataManager.Current!.GetCurrentDataVersion();
        var shown = Inbox.messages.Values.Where(message => message.dataVersion <= version && message.state != Message.State.DELETED && VerifyMessageDisplay(message))
            .Order(new MessageComparer()).ToList();
        // What waits longest is seen first; of what is done, the latest.
        if (readedMessage) shown.Reverse();
        foreach (var gone in displayedMessages.Keys.Except(Inbox.messages.Keys).ToArray())
        {
            displayedMessages.Remove(gone, out var row);
            row!.Object.Destroy();
        }
        foreach (var (id, row) in displayedMessages) row.Object.IsActive = shown.Exists(message => message.id == id);
        for (var place = 0; place < shown.Count; place++)
        {
            if (!displayedMessages.TryGetValue(shown[place].id, out var row)) displayedMessages[shown[place].id] = row = AddRow();
            row.Object.Index = place;
            row.Init(shown[place]);
        }
        ShowState(shown.Count == 0 ? State.EMPTY : State.NOT_EMPTY);
    }

    public void DisplayMessage(bool readedMessage)
    {
        this.readedMessage = readedMessage;
        messageScroll.Halt();
        messageScroll.Position = default;
        RefreshInbox();
    }

    /// <summary>A gift stays new until it is taken. What is over leaves both tabs.</summary>
    public bool VerifyMessageDisplay(Message message)
    {
        if (message.GetRemainingTime() >= 0) return readedMessage == (message is GiftMessage ? message.state == Message.State.COLLECTED : message.isRead);
        if (message.state != Message.State.EXPIRED)
        {
            message.state = Message.State.EXPIRED;
            Inbox.MarkMessageRead(message);
        }
        return false;
    }

    public void OnCollectAllPressed() => Inbox.CollectAllRewards(isError =>
    {
        if (isError) GenericErrorPopup.ShowError("INBOX_ERROR_TITLE", "INBOX_ERROR_COLLECT_ALL");
        RefreshInbox();
    });

    public void OnReadAllPressed()
    {
        Inbox.MarkAllAsRead();
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.INBOX_UPDATE), forced: true);
    }

    /// <summary>Also letters that nobody has read yet, so it is asked first.</summary>
    public void OnDeleteAllPressed() => PopupManager.OpenPopup(new ConfirmPopupData("INBOX_DELETE_ALL", TextProvider.GetText("INBOX_DELETE_ALL_QUESTION"),
        () => Inbox.DeleteAllNotifications(isError =>
        {
            if (isError) GenericErrorPopup.ShowError("INBOX_ERROR_TITLE", "INBOX_ERROR_DELETE_ALL");
            RefreshInbox();
        }), loss: "INBOX_DELETE_ALL"));

    /// <summary>Gifts count up by themselves; other gains have been seen before.</summary>
    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup)
    {
        if (!isPopup && CurrencyIncrementManager.GetInstance() is { } gains && gains.GetLatestIncrementSource() is not (ReceivableSourceEnum.BATTLE or ReceivableSourceEnum.GIFT)) gains.ResetIncrements();
        return false;
    }

    /// <summary>A letter may come while the player is here.</summary>
    void OnNotification()
    {
        if (Inbox.unknownMessages.Count > 0) Inbox.LoadNotifications();
        RefreshInbox();
    }

    static void ShowGifts(BaseLootResponse response) => CollectedLoots.ShowPopup(response);
}
