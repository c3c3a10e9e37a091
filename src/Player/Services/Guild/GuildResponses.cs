/*
 * Carries the answers to guild requests back through the callbacks. Lists and arrays start empty,
 * while a guild or application that doesn't apply stays null.
 */
namespace TinAndThread;

public sealed class GuildSearchResponse : BaseResponse
{
    public GuildInfo[] list = [];
}

public sealed class GuildMembersResponse : BaseResponse
{
    public List<GuildInfo.Member> list = [];
}

public sealed class GuildCreateResponse : BaseLootResponse
{
    public GuildInfo? guild;
    /// <summary>
    /// Stays 0 unless set, as in the answers of OwnGuildService.
    /// </summary>
    public long joinTime;
}

public sealed class GuildGetResponse : BaseResponse
{
    public GuildInfo? guild;
}

public sealed class GuildChangeRoleResponse : BaseResponse
{
    public GuildInfo.Member? member;
}

/// <summary>Joined at once, or an application to one that looks at its members first.</summary>
public sealed class GuildJoinResponse : BaseResponse
{
    public GuildInfo? guild;
    public GuildInfo.Application? application;
    public GuildInfo.Role role;
    public long joinTime;
}

public sealed class GuildStatusResponse : BaseResponse
{
    public GuildInfo? guild;
    public GuildInfo.Application? app;
    /// <summary>
    /// Means something only beside a guild: in an empty answer it holds the enum's zero, which is
    /// KICK.
    /// </summary>
    public GuildInfo.Role role;
    public long joinTime;
}

public sealed class GuildApplicationResponse : BaseResponse
{
    public string[] playerIds = [];
}

public sealed class GuildUpdateApplicationResponse : BaseResponse
{
    /// <summary>
    /// Names only the players who failed; an empty array reports no problems.
    /// </summary>
    public Issue[] issues = [];
    public GuildInfo? guild;

    /// <summary>Who could not be taken, and why.</summary>
    public sealed class Issue
    {
        public string playerId = "";
        public string errMsg = "";
    }
}
