/*
 * Drives a guild founded by the player himself through a headless host, tapping texts and typing
 * as he would, then checks guild state, money and what the screen shows. One test goes through
 * founding by hand; the others call Found, which creates the guild without the hall. Found must
 * come before the hall, popup or ranking is opened, because those show the guild as it stands in
 * Player.GuildManager.
 */
namespace TinAndThread.Tests;

/// <summary>A guild of one's own, by taps.</summary>
public sealed class GuildTests : AtHome
{
    static GuildManager Guild => Player.GuildManager;

    /// <summary>
    /// The menu is not current as soon as it is asked for, so this waits for GuildMenu before
    /// settling; a tap sent earlier could reach the previous screen.
    /// </summary>
    void Open()
    {
        MenuLoader.BasicMenuOpen(ScreenType.GUILD_HALL);
        host.Until(() => Scenes.GetCurrentMenu<GuildMenu>() is not null, "hall", 300);
        Settle();
    }

    void Type(string text)
    {
        // Sets the text of the last ProfanityCheck in the scenes directly, without focus or key
        // input.
        host.World.Scenes.All<ProfanityCheck>().Last().Text = text;
        host.RunSeconds(1);
    }

    /// <summary>
    /// The result of the creation is ignored, so a failure shows later, when a test reads
    /// Guild.Guild. The 500 is the founding price.
    /// </summary>
    static void Found()
    {
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        GuildNetworkHelper.Create("Night Shift", new(), static _ => { });
        Guild.Refresh(false);
    }

    [Fact]
    public void ItIsFoundedDressedRenamedAndLeft()
    {
        // Covers exactly both payments: 700 - 500 for founding - 200 for renaming = 0.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 700, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var reports = new MoneyReports();
        Open();
        host.Tap("GUILD_FOUND");
        host.RunSeconds(1);
        Type("Night Shift");
        host.Tap("500");
        host.RunSeconds(1);
        // A name alone does not found a guild: the price was tapped before an icon was chosen.
        Assert.False(Guild.HasGuild);

        host.Tap("GUILD_CHOOSE_ICON");
        host.RunSeconds(1);
        // Counted from zero, so this is the third background and icon.bg must be 2 below.
        host.Tap(host.World.Scenes.All<UIGuildBackground>().ElementAt(2));
        host.Tap("GUILD_HANG_UP");
        host.RunSeconds(1);
        host.Tap("500");
        host.RunSeconds(1);
        Assert.Equal(("Night Shift", 2, 200), (Guild.Guild!.name, Guild.Guild.icon.bg, Held(CurrencyEnum.HARD)));
        Assert.True(host.Shows("Night Shift") && host.Shows(Player.GetName()));

        Scenes.GetCurrentMenu<GuildMenu>()!.OpenRename();
        host.RunSeconds(1);
        // Who has only this to type needs no tap.
        host.World.Input.Type(" Crew");
        host.RunSeconds(1);
        host.Press(Key.Enter);
        host.Press(Key.Enter);
        host.RunSeconds(1);
        Assert.Equal(0, Held(CurrencyEnum.HARD));
        // The typed text began with a space and was appended to the name already in the field.
        Assert.True(host.Shows("Night Shift Crew"));
        Assert.Equal(["Guild_Creation_Transaction: -500 HARD", "Guild_Rename_Transaction: -200 HARD"], reports.Lines);

        host.Tap("GUILD_MANAGE");
        host.Tap("GUILD_LEAVE");
        // The same text is tapped twice, first to ask for leaving and then to confirm it.
        host.Tap("GUILD_LEAVE");
        host.RunSeconds(1);
        Assert.False(Guild.HasGuild);
        Assert.True(host.Shows("GUILD_NOBODY"));
    }

    [Fact]
    public void WhoComesBackToAnotherPageOfTheHallFindsItsMembersThere()
    {
        Found();
        Open();
        // Leaves the hall on a page other than the members', so that the way back from the ranking
        // must build that list anew.
        host.Tap(TextProvider.GetText("GUILD_FIRESIDE"));
        host.Tap("GUILD_RANKING");
        host.Until(() => Scenes.GetCurrentMenu<LeaderboardHistoryMenu>() is not null, "history", 300);
        Settle();
        host.Press(Key.Back);
        host.Until(() => Scenes.GetCurrentMenu<GuildMenu>() is not null, "hall", 300);
        Settle();
        host.Tap(TextProvider.GetText("GUILD_MEMBERS"));
        host.RunSeconds(1);
        Assert.Equal(1, host.World.Scenes.All<GuildMemberPanel>().Single(static row => row.IsRunning).infosHolder!.Opacity);
    }

    [Fact]
    public void TheLevelThatIsTypedIsTheOneThatCounts()
    {
        Found();
        PopupManager.BasicOpenPopup(ScreenType.GUILD_SETTINGS_POPUP);
        host.RunSeconds(1);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<TextField>().First());
        host.World.Input.Type("150");
        host.Run();
        host.Tap("OK");
        Assert.Equal(150, Guild.Guild!.settings.minLvl);
    }

    [Fact]
    public void AnEventThatEndsWhileTheRankingIsOpenNoLongerRunsThere()
    {
        Found();
        // Runs for one day from now, so the skip of seven days below passes its end.
        var board = new EventBoard { leaderboardId = 2, eventId = 2, occurrence = 7, startTimeTick = TickSpan.Now, endTimeTick = TickSpan.Now + TimeSpan.TicksPerDay, score = 90 };
        Player.GetEventHistoryManager().boards[board.Key] = board;
        MenuLoader.GetInstance()!.OpenMenu(new LeaderboardHistoryNavigationData(Guild.Guild!));
        Settle();
        Assert.True(host.Shows(TextProvider.GetText("RUNNING_TEXT")));
        host.World.Clock.Skip(TimeSpan.FromDays(7));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        host.RunSeconds(1);
        // The result stays in the list with its score; just the running text goes.
        Assert.True(host.Shows("90"));
        Assert.False(host.Shows(TextProvider.GetText("RUNNING_TEXT")));
    }
}
