namespace TinAndThread;

/// <summary>The player's guild, every guild seen, and how far the player has read the chat. Only the latter is kept.</summary>
public sealed class GuildManager
{
    /// <summary>By their id. Screens hold on to these objects, so news are written into them.</summary>
    readonly Dictionary<long, GuildInfo> guilds = [];
    DateTime lastChatMessageSeen, lastChatMessage;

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

    /// <summary>Without a guild service there is nothing to ask; what is known of the chat comes from this device.</summary>
    public void Refresh(bool loading) => lastChatMessageSeen = UserHelper.GetChatBadge();

    public void Set(GuildInfo? guild, GuildInfo.Application? guildApp, GuildInfo.Role role, long joinTime)
    {
        JoinTime = joinTime;
        Set(guild, guildApp, role);
    }

    /// <summary>After creating, joining or leaving a guild, or handing over its lead.</summary>
    public void Set(GuildInfo? guild, GuildInfo.Application? guildApp, GuildInfo.Role role)
    {
        var isChanged = CheckIfChanged(guild, role);
        if (Guild?.id != guild?.id) Guild = UpdateGuild(guild);
        else if (guild is not null) Guild?.Update(guild);
        (Role, Application, LastGuildUpdate) = (role, guildApp, Now);
        if (isChanged) Notify(Notification.Type.GUILD_UPDATE);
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
    }

    /// <summary>The player wrote something.</summary>
    public void SetChatTime()
    {
        lastChatMessage = lastChatMessageSeen = Now;
        UserHelper.SetChatBadge(lastChatMessageSeen);
    }

    public void Reset()
    {
        (Guild, Application, Role, JoinTime) = (null, null, GuildInfo.Role.KICK, 0);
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
