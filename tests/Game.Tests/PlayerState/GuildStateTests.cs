/*
 * Checks that a guild shown in a list is the very object the guild manager goes on changing, and
 * that listeners hear of changes only. The constructor listens for two kinds of notification and
 * gathers them in news; the game is built before that, by the field above it.
 */
namespace TinAndThread.Tests;

public class GuildStateTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    readonly List<Notification.Type> news = [];

    GuildManager Guild => game.Player.GuildManager;

    public GuildStateTests()
    {
        foreach (var type in (Notification.Type[])[Notification.Type.GUILD_UPDATE, Notification.Type.GUILD_NAME_UPDATE])
            NotificationManager.GetInstance()!.AddListener(type, message => news.Add(message.notificationType));
    }

    [Fact]
    public void ScreensThatHoldAGuildSeeItsNews()
    {
        Assert.False(Guild.HasGuild || Guild.AvailableMessage);
        var seen = Guild.ProcessGuildList([new() { id = 4, name = "Moths" }])!.Single();
        Guild.Set(new() { id = 4, name = "Moths" }, null, GuildInfo.Role.MEMBER);
        Assert.Same(seen, Guild.Guild);
        Guild.Set(new() { id = 4, name = "Moths" }, null, GuildInfo.Role.MEMBER);
        // Setting the same guild again changed nothing and so added no news.
        Assert.Equal([Notification.Type.GUILD_UPDATE], news);
        Guild.Set(new() { id = 4, name = "Night Moths" }, null, GuildInfo.Role.MEMBER);
        Assert.Equal("Night Moths", seen.name);
        Guild.Rename("Owls");
        // One for joining and one for each of the two changes of name.
        Assert.Equal(("Owls", 3), (seen.name, news.Count));
        Guild.Reset();
        Assert.False(Guild.HasGuild);
    }
}
