using System.Numerics;

namespace TinAndThread;

/// <summary>What is said by the fire. Without a chat service the house is quiet, and says so.</summary>
public sealed class GuildChat : UiBehaviour
{
    public enum State { BASIC, LOCKED, BANNED, WAIT }

    const int LongestMessage = 200;

    /// <summary>So near to its end the list follows new words.</summary>
    const float NearEnd = 40;

    readonly List<ChatLog> messages = [];
    readonly Dictionary<string, ChatLog> messagesDisplayed = [];
    readonly HashSet<ChatLog> waitToRetry = [];
    TextField message = null!;
    Button send = null!;
    ScrollView scroll = null!;
    SceneObject talk = null!, quiet = null!, error = null!;
    bool loaded, isSending;

    static ChatManager Chat => ChatManager.GetInstance()!;

    public static GuildChat Make() => Ui.For<GuildChat>(chat =>
    {
        chat.message = Ui.Field("GUILD_CHAT_HINT", _ => chat.Send(), LongestMessage).Wide();
        chat.message.Changed += _ => chat.RefreshState();
        chat.talk = Ui.Column(16, (chat.scroll = Ui.Scroll(Ui.Column(18).Pad(0, 10, 0, 20))).Tall(), Ui.Row(16, chat.message, chat.send = Ui.Button("GUILD_SEND", Look.Go, chat.Send, height: 78)));
        chat.error = Ui.Column(20, Ui.Text("GUILD_CHAT_LOST", Style.Heading).Aligned(Align.Centre), Ui.Button("RETRY", Look.Second, () => Chat.RetryIfError()).Width(300).In(0)).Aligned(Align.Centre);
        chat.quiet = PinnedNote.Make(Ui.Picture("items/night-light", 170, 170), "GUILD_QUIET", Ui.Paragraph("GUILD_QUIET_TEXT"));
        return Ui.Layers(chat.talk, chat.quiet, chat.error);
    });

    protected override void OnEnabled()
    {
        this.Hears<ReceiveMessageNotification>([Notification.Type.RECEIVE_MESSAGE], received => OnChatReceived(received.message));
        this.Hears([Notification.Type.GUILD_UPDATE], OnGuildUpdate);
        Chat.OnConnection += Display;
        Chat.OnDisconnection += Display;
        UserInfo.Get()!.GuildManager.ChatSeen();
        Display();
    }

    protected override void OnDisabled()
    {
        if (ChatManager.GetInstance() is not { } chat) return;
        chat.OnConnection -= Display;
        chat.OnDisconnection -= Display;
    }

    public void RefreshState()
    {
        var state = !loaded ? State.LOCKED : Chat.IsBanned() ? State.BANNED : isSending || waitToRetry.Count > 0 ? State.WAIT : ProfanityCheck.Sanitize(message.Text) == "" ? State.LOCKED : State.BASIC;
        send.Look = state == State.BASIC ? Look.Go : Look.Resting;
        (send.Label!.Key, CurrentState) = (state == State.WAIT ? "GUILD_CHAT_WAIT" : "GUILD_SEND", state);
    }

    public State CurrentState { get; private set; } = State.LOCKED;

    public void Send()
    {
        RefreshState();
        if (CurrentState != State.BASIC)
        {
            Notify();
            return;
        }
        var text = ProfanityCheck.Sanitize(message.Text);
        isSending = true;
        RefreshState();
        Chat.Send(text, (isSent, isFine) =>
        {
            isSending = false;
            if (!this.Exists()) return;
            if (!isSent) AddFailed(text);
            if (!isSent || isFine) message.Text = "";
            if (isSent) UserInfo.Get()!.GuildManager.SetChatTime();
            RefreshState();
        });
    }

    void Notify()
    {
        if (!loaded) PopupManager.NotifyUserLoca("GUILD_CHAT_NOT_LOADED");
        else if (CurrentState == State.BANNED) NotifyBan();
        else if (CurrentState == State.LOCKED) PopupManager.NotifyUserLoca("GUILD_CHAT_EMPTY_SEND");
    }

    static void NotifyBan()
    {
        if (Chat.GetBanExpires() is { } end) PopupManager.NotifyUserLoca("GUILD_CHAT_BANNED_TMP", TimeSyncManager.GetDateStringFromServer(end.UtcTicks, "g"));
        else PopupManager.NotifyUserLoca("GUILD_CHAT_BANNED");
    }

    void Display()
    {
        (talk.IsActive, quiet.IsActive, error.IsActive) = (Chat.IsConnected() || loaded, Chat.Service is null, Chat.Service is not null && !Chat.IsConnected() && !loaded);
        if (Chat.IsConnected()) Chat.GetMessages(list =>
        {
            if (!this.Exists()) return;
            loaded = true;
            foreach (var entry in Enumerable.Reverse(list)) Create(entry);
            ScrollToEnd();
            RefreshState();
        });
        RefreshState();
    }

    void OnChatReceived(ChatManager.ChatMessage entry)
    {
        if (!UserInfo.Get()!.GuildManager.HasGuild) return;
        var follows = entry.playerId == UserHelper.GetUserId() || scroll.Farthest.Y - scroll.Position.Y <= NearEnd;
        Create(entry);
        while (messages.Count > Math.Max(1, GameDataManager.Current!.numberMessageMinToDisplay)) Remove(messages[0]);
        if (follows) ScrollToEnd();
    }

    /// <summary>In the order of their time; a message that comes twice is shown once.</summary>
    void Create(ChatManager.ChatMessage entry)
    {
        if (messagesDisplayed.ContainsKey(entry.streamMessage.Id)) return;
        var line = entry.playerId == "" ? ChatLog.News(entry.date, entry.message) : ChatLog.Words(entry.playerId, entry.date, entry.message, () => AskToFlag(entry));
        var place = messages.FindIndex(later => later.Date > entry.date) is >= 0 and var found ? found : messages.Count;
        scroll.Content.Object.Add(line.Object);
        line.Object.Index = place;
        messages.Insert(place, line);
        messagesDisplayed[entry.streamMessage.Id] = line;
    }

    void Remove(ChatLog line)
    {
        messages.Remove(line);
        foreach (var (id, shown) in messagesDisplayed)
            if (shown == line) messagesDisplayed.Remove(id);
        line.Object.DestroyNow();
    }

    void OnGuildUpdate()
    {
        if (UserInfo.Get()!.GuildManager.HasGuild) return;
        foreach (var line in messages.ToArray()) Remove(line);
    }

    /// <summary>Stays at the end until it is sent.</summary>
    void AddFailed(string text)
    {
        ChatLog line = null!;
        line = ChatLog.Words(UserHelper.GetUserId(), TimeSyncManager.GetCurrentServerTimeAsUTCDateTime(), text, () => Retry(line, text), hasFailed: true);
        scroll.Content.Object.Add(line.Object);
        ScrollToEnd();
    }

    void Retry(ChatLog line, string text)
    {
        if (Chat.IsBanned()) NotifyBan();
        else if (waitToRetry.Add(line))
        {
            RefreshState();
            Chat.Send(text, (isSent, isFine) =>
            {
                waitToRetry.Remove(line);
                if (!this.Exists()) return;
                if (isSent && isFine) line.Object.DestroyNow();
                RefreshState();
            });
        }
    }

    static void AskToFlag(ChatManager.ChatMessage entry)
    {
        if (IsMine(entry)) return;
        PopupManager.OpenPopup(new ConfirmPopupData("GUILD_CHAT_FLAG_CONFIRM_TITLE", TextProvider.GetText("GUILD_CHAT_FLAG_CONFIRM_DESC"), () => Chat.Flag(entry)));
    }

    static bool IsMine(ChatManager.ChatMessage entry) => entry.playerId == UserHelper.GetUserId();

    void ScrollToEnd() => After(0, () =>
    {
        Layout.RebuildNow(scroll.Content);
        scroll.Position = scroll.Farthest;
    });
}
