namespace TinAndThread;

/// <summary>A guild lives from other players. The game is alone, so nothing answers and nobody is called back.</summary>
public static partial class GuildNetworkHelper
{
    public static void Search(string search, NetworkCallback callback) { }
    public static void GetGuild(string guildId, NetworkCallback callback) { }
    public static void GetMembers(long guildId, NetworkCallback callback) { }
    public static void Create(string name, GuildInfo.Icon icon, NetworkCallback callback) { }
    public static void Join(long guildId, NetworkCallback callback) { }
    public static void Status(string uid, NetworkCallback callback, bool loading) { }
    public static void Status(NetworkCallback callback, bool loading) => Status(UserHelper.GetUserId(), callback, loading);
    public static void Leave(NetworkCallback callback) { }
    public static void Rename(long guildId, string name, NetworkCallback callback) { }
    public static void ChangeIcon(GuildInfo.Icon icon, long guildId, NetworkCallback callback) { }
    public static void ChangeRole(long guildId, string playerId, GuildInfo.Role newRole, NetworkCallback callback) { }
    public static void Announce(string announcement, long guildId, NetworkCallback callback) { }
    public static void Settings(GuildInfo.Settings settings, long guildId, NetworkCallback callback) { }
    public static void CancelApplication(long guildId, long applicationId, NetworkCallback callback) { }
    public static void GetApplications(long guildId, NetworkCallback callback) { }
    public static void UpdateApplications(long guildId, List<string> ids, bool accept, NetworkCallback callback) { }
    public static void Message(long guildId, string playerId, string title, string body, NetworkCallback callback) { }
}
