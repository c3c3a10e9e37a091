namespace TinAndThread;

/// <summary>The profile of a player; without one, the player's own.</summary>
public sealed class ProfilePopupData(IPlayerData? playerData = null, ProfilePopupData.IGuild? guildData = null)
    : NavigationLayerData(SceneType.MENU, ScreenType.PROFILE_POPUP)
{
    /// <summary>What the guild that it is opened from adds.</summary>
    public interface IGuild;

    public sealed class Guild(GuildInfo guild, GuildInfo.Role role) : IGuild
    {
        public GuildInfo guild = guild;
        public GuildInfo.Role role = role;
    }

    public sealed class Application(Action<bool> onClick, bool full) : IGuild
    {
        /// <summary>Takes the answer to the application.</summary>
        public Action<bool> onClick = onClick;

        /// <summary>The guild takes no more members.</summary>
        public bool full = full;
    }

    public IPlayerData? playerData = playerData;
    public IGuild? guildData = guildData;
}
