/*
 * Founds, changes and leaves a guild through GuildNetworkHelper and checks what the account keeps
 * of it, including the results of closed event boards. Every test works on the current `game`;
 * assigning `game = Start()` plays a restart, because Start begins another game over the same
 * preferences file. Anything expected after a restart must therefore have been saved before it.
 * Calls report through callbacks, mostly Note, and the asserts follow at once, so an answer has to
 * arrive before its call returns.
 */
namespace TinAndThread.Tests;

public sealed class OwnGuildTests : IDisposable
{
    static readonly GuildInfo.Icon teddy = new() { bg = 2, front = 5, color = new(1, 0, 0) };

    /// <summary>
    /// xUnit makes a new instance for each test, so tests share no preferences file; Dispose
    /// deletes the folder with the file in it.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("guild-");
    PlayedGame game;
    string? error;

    public OwnGuildTests() => game = Start();

    public void Dispose() => folder.Delete(recursive: true);

    GuildManager Guild => game.Player.GuildManager;
    long Marbles => game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD);

    /// <summary>
    /// A `later` of nine days starts the game with its clock that far ahead; the default starts it
    /// at the present, even after a later start. Boards that closed in between are paid here, and
    /// the save lets the next start find them paid.
    /// </summary>
    PlayedGame Start(TimeSpan later = default)
    {
        var started = PlayedGame.Begin(new Preferences(Path.Combine(folder.FullName, "preferences.json")), later);
        if (started.Player.GetEventHistoryManager().PayClosedBoards()) started.User.SaveLocally();
        return started;
    }

    /// <summary>
    /// A success sets the field back to null, so it speaks only for the last call that was given
    /// Note.
    /// </summary>
    void Note(NetworkResult? result) => error = result?.error;

    /// <summary>
    /// Sets the balance and does not add to it: Give(499) followed by Give(1500) leaves 1500.
    /// </summary>
    void Give(long marbles) => game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, marbles, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);

    [Fact]
    public void AGuildIsFoundedLedAndLeft()
    {
        Give(720);
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        // Founding costs 500: 720 - 500 = 220.
        Assert.Equal((null, 220), (error, Marbles));
        game = Start();
        Assert.Equal(("Night Shift", teddy, GuildInfo.Role.MASTER), (Guild.Guild!.name, Guild.Guild.icon, Guild.Role));

        var id = Guild.Guild.id;
        GuildNetworkHelper.Rename(id, "Button Brigade", Note);
        GuildNetworkHelper.Announce("Bring candles!", id, Note);
        GuildNetworkHelper.Settings(new() { minLvl = 5 }, id, Note);
        game = Start();
        // The three changes together took 200, so 220 became 20.
        Assert.Equal(("Button Brigade", "Bring candles!", 5, 20), (Guild.Guild!.name, Guild.Guild.announcement, Guild.Guild.settings.minLvl, Marbles));

        GuildNetworkHelper.Leave(Note);
        game = Start();
        // Leaving is read back as the role KICK.
        Assert.Equal((false, GuildInfo.Role.KICK), (Guild.HasGuild, Guild.Role));
    }

    [Fact]
    public void ItsRankingKeepsTheResultsOfClosedBoards()
    {
        Give(500);
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        var end = TickSpan.Now + TimeSpan.TicksPerDay;
        game.Player.GetEventHistoryManager().boards["2_7"] = new() { leaderboardId = 2, eventId = 2, occurrence = 7, startTimeTick = TickSpan.Now, endTimeTick = end, score = 90 };
        // The board ends after one day, so two days later it is closed and can be paid.
        game.Wait(TimeSpan.FromDays(2));
        game.Player.GetEventHistoryManager().PayClosedBoards();
        // The test pays the board itself here, so it must also save, or the next start would know
        // nothing of the result.
        game.User.SaveLocally();

        game = Start();
        LeaderboardHistoryResponse? history = null;
        GuildNetworkHelper.GetHistory(Guild.Guild!.id, result => history = result?.GetResponse<LeaderboardHistoryResponse>());
        Assert.Equal(("2_7", 90, true), (history!.list.Single().key, history.list[0].score, history.list[0].rank > 0));
        GuildNetworkHelper.Leave(Note);
        GuildNetworkHelper.Create("Another", teddy, Note);
        // Results belong to one guild: after leaving and founding another, none may be carried
        // over.
        Assert.Empty(UserHelper.GetGuildResults());
    }

    /// <summary>By a wrong date it had closed already.</summary>
    [Fact]
    public void ABoardThatGoesOnHasOneResult()
    {
        Give(500);
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        var board = new EventBoard { leaderboardId = 2, eventId = 2, occurrence = 7, startTimeTick = TickSpan.Now, endTimeTick = TickSpan.Now + TimeSpan.TicksPerDay, score = 90 };
        game.Player.GetEventHistoryManager().boards[board.Key] = board;
        game.User.SaveLocally();
        // Nine days on, the board with its end after one day counts as closed and is paid with 90.
        // The next start is back in the present, where the same board still runs and can score
        // more.
        game = Start(TimeSpan.FromDays(9));
        game = Start();
        game.Player.GetEventHistoryManager().boards[board.Key].score = 300;
        // The result stored with 90 must follow the board to 300, not stay behind or appear a
        // second time.
        Assert.Equal([300], Scores());
        game.Wait(TimeSpan.FromDays(2));
        game.Player.GetEventHistoryManager().PayClosedBoards();
        Assert.Equal([300], Scores());

        // Asks for the history anew each time; the callback replaces the empty array before it is
        // returned.
        long[] Scores()
        {
            long[] scores = [];
            GuildNetworkHelper.GetHistory(Guild.Guild!.id, result => scores = [.. result!.GetResponse<LeaderboardHistoryResponse>()!.list.Select(entry => entry.score)]);
            return scores;
        }
    }

    /// <summary>As on a computer that always starts in the past.</summary>
    [Fact]
    public void ABoardThatClosesAgainAndAgainPushesNoOtherOut()
    {
        Give(500);
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        OwnGuildService.Remember(new() { leaderboardId = 2, eventId = 2, endTimeTick = TickSpan.Now, score = 300 }, 1);
        // All forty share one event and occurrence, so each replaces the one before it and the
        // last score, 40, remains. Were they kept singly, they could crowd out the result with
        // 300.
        for (var score = 1; score <= 40; score++) OwnGuildService.Remember(new() { leaderboardId = 1, eventId = 1, endTimeTick = TickSpan.Now - TimeSpan.TicksPerDay, score = score }, 2);
        Assert.Equal([40, 300], UserHelper.GetGuildResults().Select(static result => result.score));
    }

    [Fact]
    public void WhatCannotBeDoneCostsNothingAndChangesNothing()
    {
        // One less than the price of 500.
        Give(499);
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        Assert.Equal(("NOT_ENOUGH_RESOURCE_HARD", 499), (error, Marbles));
        Give(1500);
        GuildNetworkHelper.Create(" ", teddy, Note);
        Assert.Equal((ServerError.ERR_NAME_IS_BAD, 1500), (error, Marbles));
        GuildNetworkHelper.Create("Night Shift", teddy, Note);
        GuildNetworkHelper.Create("Another", teddy, Note);
        // The first guild took 500 of the 1500. The 1000 left would pay for a second, so it is
        // refused for the guild already there and not for want of marbles.
        Assert.Equal((ServerError.ERR_PLAYER_HAS_GUILD, 1000), (error, Marbles));
        GuildNetworkHelper.Rename(1, "Stolen", Note);
        Assert.Equal((ServerError.ERR_GUILD_NOT_FOUND, 1000), (error, Marbles));
        // A restart shows that the refused rename did not reach the save either.
        game = Start();
        Assert.Equal("Night Shift", Guild.Guild!.name);
    }
}
