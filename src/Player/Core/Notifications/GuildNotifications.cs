namespace TinAndThread;

/// <summary>Something of a guild changed that isn't the player's own, or may not be.</summary>
public sealed class OtherGuildNotification(long guildId, Notification.Type type) : Notification(type)
{
    public readonly long guildId = guildId;

    public override bool IsEquals(object? obj) => false;
}

/// <summary>Somebody's role changed; the role KICK is that of somebody who left.</summary>
public sealed class MemberGuildNotification(GuildInfo? guild, GuildInfo.Member member) : Notification(Type.GUILD_MEMBER_UPDATE)
{
    public readonly GuildInfo? guild = guild;
    public readonly GuildInfo.Member member = member;

    public override bool IsEquals(object? obj) => false;
}
