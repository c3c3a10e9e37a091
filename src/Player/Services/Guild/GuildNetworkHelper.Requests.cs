/*
 * Holds the bodies of guild requests, filled by their constructors. Those that act on a guild
 * without a price derive from GuildRequest, which carries its id; those that cost something derive
 * from PurchaseRequest. In the field initializers the name on the right is the constructor's
 * parameter, not the field.
 */
namespace TinAndThread;

public static partial class GuildNetworkHelper
{
    public sealed class SearchRequest(string name) : APIRequest
    {
        public string name = name;
    }

    public sealed class CreateRequest(string name, GuildInfo.Icon icon) : PurchaseRequest
    {
        public string name = name;
        /// <summary>
        /// The icon is turned into text at once, so later changes to the Icon object don't reach
        /// the request.
        /// </summary>
        public string icon = icon.Serialize();
        public string appId = StaticGameConfigData.AppId;
        public GuildInfo.Settings settings = new();
    }

    public class GuildRequest(long guildId) : APIRequest
    {
        public long guildId = guildId;
    }

    public sealed class RenameRequest(long guildId, string name) : PurchaseRequest
    {
        public string name = name;
        public string appId = StaticGameConfigData.AppId;
        /// <summary>
        /// Declared again because the class already derives from PurchaseRequest and can't inherit
        /// GuildRequest as well.
        /// </summary>
        public long guildId = guildId;
    }

    public sealed class StatusRequest(string playerId) : APIRequest
    {
        public string playerId = playerId;
    }

    public sealed class IconRequest(long guildId, GuildInfo.Icon icon) : GuildRequest(guildId)
    {
        public string icon = icon.Serialize();
    }

    public sealed class ChangeRoleRequest(long guildId, string playerId, GuildInfo.Role newRole) : GuildRequest(guildId)
    {
        public GuildInfo.Member member = new(playerId, newRole);
    }

    public sealed class AnnounceRequest(long guildId, string ann) : GuildRequest(guildId)
    {
        public string ann = ann;
    }

    public sealed class SettingsRequest(long guildId, GuildInfo.Settings settings) : GuildRequest(guildId)
    {
        public GuildInfo.Settings settings = settings;
    }

    public sealed class CancelApplicationRequest(long guildId, long id) : GuildRequest(guildId)
    {
        public long id = id;
    }

    public sealed class UpdateApplicationRequest(long guildId, List<string> playerIds) : GuildRequest(guildId)
    {
        /// <summary>
        /// The body names only the players; whether they are accepted or turned down isn't part of
        /// it.
        /// </summary>
        public List<string> playerIds = playerIds;
    }

    public class MailAllRequest(long guildId, string title, string body) : GuildRequest(guildId)
    {
        public string title = title;
        public string body = body;
    }

    /// <summary>
    /// Also counts as a MailAllRequest, so code that tells the two apart by type must test for this
    /// one first.
    /// </summary>
    public sealed class MailRequest(long guildId, string playerId, string title, string body) : MailAllRequest(guildId, title, body)
    {
        public string playerId = playerId;
    }
}
