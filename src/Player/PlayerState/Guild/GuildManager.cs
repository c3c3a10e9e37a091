using TinAndThread.UGC;

namespace TinAndThread;

/// <summary>The player's guild, every guild seen, and how far the player has read the chat. Only the latter is kept.</summary>
public sealed class GuildManager
{
    /// <summary>By their id. Screens hold on to these objects, so news are written into them.</summary>
    readonly Dictionary<long, GuildInfo> guilds = [];
    DateTime lastChatMessageSeen, lastChatMessage;
    bool waiting;
    Routine? chatCheck;

    /// <summary>Seconds between two looks at the chat.</summary>
    public int chatCheckCD = 360;

    static DateTime Now => TimeSyncManager.GetCurrentServerTimeAsUTCDateTime();

    public GuildInfo? Guild { get; private set; }
    public GuildInfo.Application? Application { get; private set; }
    public GuildInfo.Role Role { get; private set; }
    public long JoinTime { get; private set; }
    public DateTime LastGuildUpdate { get; private set; }
    public bool HasGuild => Guild is not null;
    public bool HasApplication => Application is not null;

    /// <summary>The chat has something new.</summary>
    public bool AvailableMessage => Guild is { id: not -1 } && lastChatMessageSeen < lastChatMessage;

    /// <summary>Asks for the player's guild, once at a time. An answer for a player who left is dropped.</summary>
    public void Refresh(bool loading)
    {
        if (waiting) return;
        (waiting, lastChatMessageSeen) = (true, UserHelper.GetChatBadge());
        var asked = UserHelper.GetUserId();
        GuildNetworkHelper.Status(result =>
        {
            if (asked != UserHelper.GetUserId()) return;
            waiting = false;
            if (result?.GetResponse<GuildStatusResponse>() is { } status) Set(status.guild, status.app, status.role, status.joinTime);
        }, loading);
    }

    /// <summary>Asks what another player is now, and tells all pages that show him.</summary>
    public void RefreshMember(string playerId) => GuildNetworkHelper.Status(playerId, result =>
    {
        if (result?.GetResponse<GuildStatusResponse>() is { } status)
            NotificationManager.GetInstance()?.Notify(new MemberGuildNotification(UpdateGuild(status.guild), new(playerId, status.role)));
    }, loading: false);

    public void Set(GuildInfo? guild, GuildInfo.Application? guildApp, GuildInfo.Role role, long joinTime)
    {
        JoinTime = joinTime;
        Set(guild, guildApp, role);
    }

    /// <summary>After creating, joining or leaving a guild, or handing over its lead.</summary>
    public void Set(GuildInfo? guild, GuildInfo.Application? guildApp, GuildInfo.Role role)
    {
        var (isChanged, hasLeft) = (CheckIfChanged(guild, role), HasGuild && Guild!.id != guild?.id);
        if (Guild?.id != guild?.id) Guild = UpdateGuild(guild);
        else if (guild is not null) Guild?.Update(guild);
        (Role, Application, LastGuildUpdate) = (role, guildApp, Now);
        if (hasLeft)
        {
            UserInfo.Get()?.GetEventHistoryManager().LeaveGuild();
            User.GetInstance()?.SaveLocally();
        }
        if (!isChanged) return;
        RefreshChat();
        UserInfo.Get()?.GetMissionsStatusManager().SetSaveDependentDirty();
        Notify(Notification.Type.GUILD_UPDATE);
    }

    public bool CheckIfChanged(GuildInfo? guild, GuildInfo.Role role) => Guild != guild || Role != role;

    /// <summary>The object that stands for the guild from now on.</summary>
    public GuildInfo? UpdateGuild(GuildInfo? toUpdate)
    {
        if (toUpdate is null) return null;
        if (guilds.TryAdd(toUpdate.id, toUpdate)) return toUpdate;
        guilds[toUpdate.id].Update(toUpdate);
        return guilds[toUpdate.id];
    }

    public List<GuildInfo>? ProcessGuildList(GuildInfo[]? list) => list?.Select(guild => UpdateGuild(guild)!).ToList();

    public void Rename(string name) => Change(Notification.Type.GUILD_NAME_UPDATE, guild => guild.name = name);
    public void ChangeIcon(GuildInfo.Icon icon) => Change(Notification.Type.GUILD_ICON_UPDATE, guild => guild.icon = icon);
    public void Announce(string announcement) => Change(Notification.Type.GUILD_ANNOUNCE, guild => guild.announcement = announcement);
    public void Settings(GuildInfo.Settings settings) => Change(Notification.Type.GUILD_SETTINGS, guild => guild.settings = settings);
    public void SetApplication(GuildInfo.Application? application) => Application = application;

    /// <summary>The player looked at the chat.</summary>
    public void ChatSeen()
    {
        var hadNews = AvailableMessage;
        lastChatMessageSeen = Now;
        UserHelper.SetChatBadge(lastChatMessageSeen);
        if (hadNews != AvailableMessage) Notify(Notification.Type.CHAT_MESSAGE);
        InvokeRefreshChat();
    }

    /// <summary>The player wrote something.</summary>
    public void SetChatTime()
    {
        lastChatMessage = lastChatMessageSeen = Now;
        UserHelper.SetChatBadge(lastChatMessageSeen);
        OnlineTimeHelper.SetChatTime();
        InvokeRefreshChat();
    }

    /// <summary>Has somebody written since?</summary>
    public void RefreshChat() => OnlineTimeHelper.GetChatTime(time =>
    {
        var hadNews = AvailableMessage;
        if (time > lastChatMessage) lastChatMessage = time.Value;
        if (hadNews != AvailableMessage) Notify(Notification.Type.CHAT_MESSAGE);
        InvokeRefreshChat();
    });

    /// <summary>Looks again after a while, as long as there is a guild.</summary>
    public void InvokeRefreshChat()
    {
        chatCheck?.Stop();
        chatCheck = Guild is { id: not -1 } ? User.GetInstance()?.After(chatCheckCD, RefreshChat) : null;
    }

    public void Reset()
    {
        (Guild, Application, Role, JoinTime, waiting) = (null, null, GuildInfo.Role.KICK, 0, false);
        (lastChatMessageSeen, lastChatMessage) = (default, default);
    }

    void Change(Notification.Type type, Action<GuildInfo> change)
    {
        if (Guild is null) return;
        change(Guild);
        Notify(type);
    }

    static void Notify(Notification.Type type) => NotificationManager.GetInstance()?.Notify(new Notification(type), forced: true);
}
