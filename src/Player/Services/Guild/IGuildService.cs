/*
 * Sets the contract between GuildNetworkHelper and the keeper of guilds. Methods return nothing,
 * so an implementation has to report refusals through the callback too, or the caller would wait
 * for good.
 */
namespace TinAndThread;

/// <summary>What guilds ask of whoever keeps them. Every call is answered once.</summary>
public interface IGuildService
{
    void Search(string search, NetworkCallback callback);
    void GetGuild(string guildId, NetworkCallback callback);
    void GetMembers(long guildId, NetworkCallback callback);
    void Create(string name, GuildInfo.Icon icon, NetworkCallback callback);
    /// <summary>
    /// The answer is a GuildJoinResponse, with room for either a guild or an application.
    /// </summary>
    void Join(long guildId, NetworkCallback callback);
    void Status(string uid, NetworkCallback callback);
    void Leave(NetworkCallback callback);
    void Rename(long guildId, string name, NetworkCallback callback);
    void ChangeIcon(GuildInfo.Icon icon, long guildId, NetworkCallback callback);
    void ChangeRole(long guildId, string playerId, GuildInfo.Role newRole, NetworkCallback callback);
    void Announce(string announcement, long guildId, NetworkCallback callback);
    void Settings(GuildInfo.Settings settings, long guildId, NetworkCallback callback);
    void CancelApplication(long guildId, long applicationId, NetworkCallback callback);
    void GetApplications(long guildId, NetworkCallback callback);
    /// <summary>
    /// One call serves both decisions: accept tells whether the listed players are taken in or
    /// turned down.
    /// </summary>
    void UpdateApplications(long guildId, List<string> ids, bool accept, NetworkCallback callback);
    void GetHistory(long guildId, NetworkCallback callback);
    void GetContributions(long guildId, string key, NetworkCallback callback);
    /// <summary>
    /// A null playerId addresses the whole guild.
    /// </summary>
    void Message(long guildId, string? playerId, string title, string content, NetworkCallback callback);
}
