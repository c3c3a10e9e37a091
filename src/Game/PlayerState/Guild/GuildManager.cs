namespace TinAndThread;

/// <summary>The player's guild, and the guilds seen.</summary>
public sealed partial class GuildManager
{
    public void Refresh(bool loading) { }
    public void Reset() { }
}
