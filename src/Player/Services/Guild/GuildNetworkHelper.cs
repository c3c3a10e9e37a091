/*
 * Gives the rest of the game static entry points for guilds and passes each call to the object in
 * Service. Nothing is returned: results and failures alike reach the caller through the callback,
 * with the response types that belong to the call. A new guild action needs a method here, one in
 * IGuildService and one in each class that implements it.
 */
namespace TinAndThread;

/// <summary>Hands every request about guilds to whoever keeps them: the device, unless another service is set.</summary>
public static partial class GuildNetworkHelper
{
    static readonly GameLocal<IGuildService> service = new(() => new OwnGuildService());

    /// <summary>
    /// OwnGuildService has no instance fields and keeps its guild through UserHelper, so exchanging
    /// the object doesn't by itself discard the guild.
    /// </summary>
    public static IGuildService Service { get => service.Value; set => service.Value = value; }

    public static void Search(string search, NetworkCallback callback) => Service.Search(search, callback);
    /// <summary>
    /// The id is text here and a number elsewhere. OwnGuildService compares it with the plain
    /// digits of its guild's id, so "012345" doesn't find guild 12345.
    /// </summary>
    public static void GetGuild(string guildId, NetworkCallback callback) => Service.GetGuild(guildId, callback);
    public static void GetMembers(long guildId, NetworkCallback callback) => Service.GetMembers(guildId, callback);
    public static void Create(string name, GuildInfo.Icon icon, NetworkCallback callback) => Service.Create(name, icon, callback);
    public static void Join(long guildId, NetworkCallback callback) => Service.Join(guildId, callback);
    public static void Status(string uid, NetworkCallback callback, bool loading) => Service.Status(uid, callback);
    /// <summary>
    /// Asks for the player himself; the id is read at the time of the call.
    /// </summary>
    public static void Status(NetworkCallback callback, bool loading) => Status(UserHelper.GetUserId(), callback, loading);
    public static void Leave(NetworkCallback callback) => Service.Leave(callback);
    public static void Rename(long guildId, string name, NetworkCallback callback) => Service.Rename(guildId, name, callback);
    public static void ChangeIcon(GuildInfo.Icon icon, long guildId, NetworkCallback callback) => Service.ChangeIcon(icon, guildId, callback);
    public static void ChangeRole(long guildId, string playerId, GuildInfo.Role newRole, NetworkCallback callback) => Service.ChangeRole(guildId, playerId, newRole, callback);
    public static void Announce(string announcement, long guildId, NetworkCallback callback) => Service.Announce(announcement, guildId, callback);
    public static void Settings(GuildInfo.Settings settings, long guildId, NetworkCallback callback) => Service.Settings(settings, guildId, callback);
    public static void CancelApplication(long guildId, long applicationId, NetworkCallback callback) => Service.CancelApplication(guildId, applicationId, callback);
    public static void GetApplications(long guildId, NetworkCallback callback) => Service.GetApplications(guildId, callback);
    public static void UpdateApplications(long guildId, List<string> ids, bool accept, NetworkCallback callback) => Service.UpdateApplications(guildId, ids, accept, callback);
    public static void GetHistory(long guildId, NetworkCallback callback) => Service.GetHistory(guildId, callback);
    /// <summary>
    /// The key is that of a board, as found in the entries that GetHistory brings.
    /// </summary>
    public static void GetContributions(long guildId, string key, NetworkCallback callback) => Service.GetContributions(guildId, key, callback);
    /// <summary>
    /// Without a playerId the message goes to all members.
    /// </summary>
    public static void Message(long guildId, string? playerId, string title, string content, NetworkCallback callback) => Service.Message(guildId, playerId, title, content, callback);
}
