/*
 * Follows events through their days: energy that grows back, a board on which made-up players go
 * on scoring, and the letters that bring prizes after the end. Enter moves the clock to the
 * opening of the fair and enters it, and Score earns points as a battle would and brings the board
 * up to date. Several tests replace the game field by a new game read from the same preferences,
 * which shows what was really saved. History, Board and Fair look everything up at each use and so
 * follow the new game, while a local variable keeps the object of the old one.
 */
namespace TinAndThread.Tests;

/// <summary>The fair by the clock alone: its energy, its board, and the post that follows.</summary>
public class FairTests
{
    PlayedGame game = PlayedGame.Begin();

    static SeasonalEventData Fair => GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();
    static ItemData Ticket => Fair.energyConfig.Item;
    EventHistoryManager History => game.Player.GetEventHistoryManager();
    /// <summary>
    /// Holds only while there is a board to show; tests that expect none ask History.GetBoard
    /// themselves.
    /// </summary>
    EventBoard Board => History.GetBoard(Fair)!;

    /// <summary>On the Friday on which it opens.</summary>
    void Enter()
    {
        // The clock moves first, so that the schedule finds the fair open when it starts and
        // StartEvent is not refused.
        game.Wait(TimeSpan.FromDays(4.2));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        History.StartEvent(Fair, (_, isError) => Assert.False(isError));
    }

    void Score(int points)
    {
        var won = new EndBattleResponse();
        // The points take the road of a won battle: they are put into a response, TakeLoots gives
        // them to the player, and the refresh at the end carries the new total to the board.
        OfflineHelper.AddRewardsLocally([new(Fair.scoreItem!, points)], won, ReceivableSourceEnum.BATTLE);
        game.Player.TakeLoots(won, null, false);
        History.RefreshEventCurrentRanks(Fair);
    }

    /// <summary>
    /// False means that there were not enough tickets.
    /// </summary>
    static bool Pay(int tickets) => OfflineHelper.TakeCosts([new Cost(Ticket, tickets)], 0, 0);

    static string? Answer(Action<NetworkCallback> ask)
    {
        var error = "no answer";
        ask(result => error = result!.error);
        return error;
    }

    [Fact]
    public void TicketsGrowBackWhileOneWaits()
    {
        Enter();
        // A full store holds ten and has no next time, since nothing grows beyond that.
        Assert.Equal((10, null), (EventEnergy.Get(Fair), EventEnergy.GetNextTime(Fair)));
        Assert.True(Pay(3));
        game.Wait(TimeSpan.FromMinutes(15));
        // Seven were left, and one ticket grows in ten minutes. Get already counts the eighth,
        // while the quantity of the item is still the seven that are stored.
        Assert.Equal((8, 7), (EventEnergy.Get(Fair), Ticket.GetQuantity()));
        // Fifteen minutes are one ticket and half of the next, so five minutes are left, give or
        // take a second.
        Assert.Equal(5 * 60, (EventEnergy.GetNextTime(Fair) - TimeSyncManager.GetCurrentServerTime()) / 1000f ?? 0, 1f);
        // Paying eight works although only seven are stored, so what has grown is counted in
        // before the price is taken.
        Assert.True(Pay(8));
        Assert.False(Pay(1));
        game.Wait(TimeSpan.FromMinutes(6));
        // The five minutes before the last payment counted too.
        Assert.Equal(1, EventEnergy.Get(Fair));
        // Nine hours would grow far more than ten tickets; the store stops when it is full.
        game.Wait(TimeSpan.FromHours(9));
        Assert.Equal((10, null), (EventEnergy.Get(Fair), EventEnergy.GetNextTime(Fair)));
    }

    [Fact]
    public void EachRefillWorksOnceAndSaysWhenItWorksAgain()
    {
        Enter();
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 100, 0, 0, false);
        string? Refill() => Answer(answered => EnergyNetworkHelper.Refill(new() { eventId = Fair.internalId }, answered));
        // A full store refuses the refill, and the 80 left below show that this attempt cost
        // nothing.
        Assert.Equal("SEASONAL_REFILL_BUY_FULL", Refill());
        Pay(10);
        Assert.Null(Refill());
        // The first refill took 20 of the 100, and the next one would cost 40.
        Assert.Equal((10, 80, 40), (EventEnergy.Get(Fair), game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD), EnergyNetworkHelper.GetPrice(Fair)[0].quantity));
        game.Wait(TimeSpan.FromDays(1.1));
        // After more than a day the price is back at 20, and with nothing raised there is no end
        // of a raised price to name.
        Assert.Equal((20, null), (EnergyNetworkHelper.GetPrice(Fair)[0].quantity, EnergyNetworkHelper.GetPriceEnd(Fair)));

        Pay(10);
        var watched = 0;
        // The second request falls into the cooldown and calls the other callback, so one reward
        // of five tickets arrives and not ten.
        for (var time = 0; time < 2; time++) AdsNetworkHelper.RequestBoost(Fair.refillAd!.internalId, _ => watched++, () => { });
        Assert.Equal((1, 5), (watched, EventEnergy.Get(Fair)));
        Assert.InRange(AdsNetworkHelper.GetCooldown(Fair.refillAd!), 1, Fair.refillAd!.CD);

        // Without a potion the answer is an error; with the single one given next, the store goes
        // from five to ten and the potion is used up.
        Assert.NotNull(Answer(answered => EnergyNetworkHelper.Drink(new() { eventId = Fair.internalId, quantity = 1 }, answered)));
        game.Player.GetInventoryManager().UpdateItem(ItemType.EVENT, Fair.energyConfig.potion!.internalId, 1, false, 0, 0);
        Assert.Null(Answer(answered => EnergyNetworkHelper.Drink(new() { eventId = Fair.internalId, quantity = 1 }, answered)));
        Assert.Equal((10, 0), (EventEnergy.Get(Fair), Fair.energyConfig.potion.GetQuantity()));
    }

    [Fact]
    public void PointsRaiseTheOwnPlaceAmongPlayersWhoDoNotRest()
    {
        Enter();
        // A day of waiting lets the others score, so that there are places to climb over.
        game.Wait(TimeSpan.FromDays(1));
        var last = Board.GetRank();
        Score(600);
        var climbed = Board.GetRank();
        // He must have climbed at least one place, yet not to the top, so that he can still fall
        // back below.
        Assert.InRange(climbed, 2, last - 1);
        Assert.Equal(climbed, History.GetLeaderboardRank(Board.Key));
        var places = Board.GetPlaces();
        Assert.Equal(climbed, places.Single(place => place.IsMine).Rank);
        // Only the scores are compared, because players with equal points may stand in any order
        // among themselves.
        Assert.Equal(places.OrderByDescending(place => place.Score).Select(place => place.Score), places.Select(place => place.Score));
        game.Wait(TimeSpan.FromDays(1.5));
        // The player earned nothing in the meantime and the others did, so his number has grown.
        Assert.True(Board.GetRank() > climbed);
    }

    [Fact]
    public void StarsFillTheAlbumAndWhoBuysItNeedsNoSponsor()
    {
        Enter();
        var missions = game.Player.GetMissionsStatusManager();
        // Taken before the fair has given anything, to be compared at the end with the count after
        // the album was bought.
        var home = missions.GetNumberOfClaimableMissions(true);
        Assert.NotSame(Fair.MissionList, missions.GetCurrentSeasonPass());
        Score(260);
        Assert.Equal(2, missions.GetNumberOfClaimableMissions(Fair.MissionList!.internalId));
        Assert.False(History.IsPatron(Fair));

        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 150, 0, 0, false);
        var album = Fair.MissionList.shopUnlockShortcut!;
        Assert.Null(Answer(answered => ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = album.internalId, scope = (int)album.scope }, answered)));
        // The score is still 260: where two gifts could be claimed before, buying the album opens
        // two more.
        Assert.Equal(4, missions.GetNumberOfClaimableMissions(Fair.MissionList.internalId));
        Assert.True(History.IsPatron(Fair));
        // The album counts as a purchase in the event, and that gives the boost without an end.
        Assert.Equal(-1, EventManager.GetBoostDuration(Fair));
        // The way to it is on the fair, not at home.
        Assert.Equal(home, missions.GetNumberOfClaimableMissions(true));
    }

    /// <summary>Also when nobody was there at the end.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(40)]
    public void ThePrizeForThePlaceComesOnceByLetter(int days)
    {
        Enter();
        // Enough for the first place, which the letter names in its first input.
        Score(20000);
        game.User.SaveLocally();
        var letters = game.Player.LetterBox.letters.Count;
        // The time given here counts from the start of the calendar and not from the save, so 4.2
        // days are added to reach the same distance after the entry.
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(4.2 + days));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        game.World.Step(0.2);
        // The schedule looks a second time on purpose: the prize was due at the first look and
        // must not come again.
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Letters that were there before the end are skipped, so only what this fair sent is
        // counted.
        var letter = Assert.Single(game.Player.LetterBox.letters.Skip(letters), letter => letter.title == "LETTER_BOARD");
        Assert.Equal(("1", 150), (letter.inputs[0], letter.gifts.Single().quantity));
        // A board that has been paid out is taken from the list, which keeps it from being paid
        // again.
        Assert.Empty(History.boards);
    }

    /// <summary>Whoever comes for his gifts on the day after sees his last place, and that is all.</summary>
    [Fact]
    public void AFairThatIsOverBeginsNoOtherBoard()
    {
        Enter();
        Score(600);
        game.Wait(TimeSpan.FromDays(4));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Entering after the end is no error, since gifts may still be fetched, but it must not
        // open a new board.
        History.StartEvent(Fair, (_, isError) => Assert.False(isError));
        Assert.Empty(History.boards);
        // The list of boards is empty, and still GetBoard answers with the final place; the same
        // place has to come back after the restart.
        var place = Board.GetRank();
        Assert.Equal(place, History.GetLeaderboardRank(Board.Key));
        game.User.SaveLocally();
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(8.3));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        History.StartEvent(Fair, (_, isError) => Assert.False(isError));
        Assert.Equal((place, place), (Board.GetRank(), History.GetLeaderboardRank(Board.Key)));
        game.Wait(TimeSpan.FromDays(1));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // Another day later the final place is gone as well, and the one letter is still the only
        // one.
        Assert.Null(History.GetBoard(Fair));
        Assert.Single(game.Player.LetterBox.letters, letter => letter.title == "LETTER_BOARD");
    }

    /// <summary>Whoever closes the game after it may not come back before the board does.</summary>
    [Fact]
    public void AQuickFightCountsOnTheBoardThatIsSavedWithIt()
    {
        Enter();
        var battle = Fair.GetRegion(0).GetBattleDatas()[0]!;
        // The battle has to be finished once before a quick fight can repeat it.
        game.Player.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        Assert.Null(Answer(answered => InstantFightNetworkHelper.Fight(new() { battleId = battle.internalId, countReplayId = 2 }, answered)));
        // Nothing calls SaveLocally here, so the new game sees only what the quick fight saved
        // itself. Had the board come after that save, its score would lag behind that of the fair.
        game = PlayedGame.Begin(game.Preferences, TimeSpan.FromDays(4.3));
        Assert.True(Board.score > 0);
        Assert.Equal(Fair.Score, Board.score);
    }

    [Fact]
    public void AFightAtTheBallCountsOnTheBoardThatIsSavedWithIt()
    {
        game = PlayedGame.Begin(later: TimeSpan.FromDays(11));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        History.StartEvent(ball, (_, isError) => Assert.False(isError));
        var run = ball.GetAccountCastle()!;
        // EndBattle closes a battle that was begun, so one is marked as unfinished instead of
        // being fought.
        run.lastCastleBattle.lastBattleUnfinished = true;
        Assert.Null(Answer(answered => CastleNetworkHelper.EndBattle(new() { castleId = run.castleId, isVictory = true }, answered)));
        game = PlayedGame.Begin(game.Preferences, TimeSpan.FromDays(11.1));
        Assert.True(run.score > 0);
        // The run is still the object of the earlier game; its score in memory is set against the
        // board that the new game read from the preferences.
        Assert.Equal(run.score, History.GetBoard(ball)!.score);
    }

    [Fact]
    public void ABallWhosePageIsStillOpenAfterItsEndBeginsNoOtherBoardEither()
    {
        game = PlayedGame.Begin(later: TimeSpan.FromDays(11));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        History.StartEvent(ball, (_, isError) => Assert.False(isError));
        Assert.NotNull(History.GetBoard(ball));
        game.Wait(TimeSpan.FromDays(7));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // The refresh comes after the settlement, as from a page left open, and must find nothing
        // to begin a board for.
        History.RefreshEventCurrentRanks(ball);
        Assert.Empty(History.boards);
    }

    [Fact]
    public void WhoWasAwaySinceOneBallMayDanceAtTheNextAndBeginsAtNothing()
    {
        game = PlayedGame.Begin(later: TimeSpan.FromDays(11));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        History.StartEvent(ball, (_, isError) => Assert.False(isError));
        ball.GetAccountCastle()!.score = 500;
        History.RefreshEventCurrentRanks(ball);
        game.User.SaveLocally();
        // Day 11 and day 25 lie in two different openings, and nothing was played or looked at
        // between them.
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(25));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        // The new game has records of its own, so the ball is looked up again.
        ball = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
        Assert.Equal(EventData.EventState.RUNNING, EventManager.GetInstance()!.FindEventState(ball));
        History.StartEvent(ball, (isStarted, _) => Assert.True(isStarted));
        // The 500 points belonged to the earlier ball; neither the event nor its new board may
        // carry them on.
        Assert.Equal((0, 0), (ball.Score, History.GetBoard(ball)!.score));
    }

    [Fact]
    public void AGuildThatWasFoundedMeanwhileCompetesWithOthersAndGetsAPrizeOfItsOwn()
    {
        Enter();
        Score(600);
        Assert.Null(History.GetBoard(Fair, LeaderboardTypeEnum.GUILD));
        game.Player.GuildManager.Set(new GuildInfo { id = 12, name = "Owls" }, null, GuildInfo.Role.MASTER);
        // This one point brings about the refresh in which the guild's board is begun. The board
        // takes the whole 601 of the player and not just what he earned since the founding.
        Score(1);
        var board = History.GetBoard(Fair, LeaderboardTypeEnum.GUILD)!;
        Assert.Equal((601, 12), (board.score, History.GetGuildId(Fair.internalId)));
        Assert.NotEqual(Board.Key, board.Key);
        Assert.Equal(30, board.GetPlaces().Count(static place => place.Guild is not null));
        Assert.Equal(board.GetRank(), History.GetLeaderboardRank(History.GetCurrentLeaderboardGuildKey(Fair.internalId)));

        game.Wait(TimeSpan.FromDays(4));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        // The end brings two letters, one for the guild's place and one for the player's own.
        Assert.Single(game.Player.LetterBox.letters, letter => letter.title == "LETTER_GUILD_BOARD");
        Assert.Single(game.Player.LetterBox.letters, letter => letter.title == "LETTER_BOARD");
    }

    [Fact]
    public void WhoLeavesHisGuildTakesNoPlaceOfItAlong()
    {
        Enter();
        game.Player.GuildManager.Set(new GuildInfo { id = 12, name = "Owls" }, null, GuildInfo.Role.MASTER);
        Score(600);
        Assert.NotNull(History.GetBoard(Fair, LeaderboardTypeEnum.GUILD));
        // Saved while he was still a member, so the next game may find the guild's board in his
        // history and has to let it go.
        game.User.SaveLocally();
        game.Player.GuildManager.Set(null, null, GuildInfo.Role.KICK);
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(4.2));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Score(1);
        Assert.Null(History.GetBoard(Fair, LeaderboardTypeEnum.GUILD));
        // Leaving costs him nothing of his own: his board keeps 601, and only the tie to the guild
        // is 0.
        Assert.Equal((601, 0), (Board.score, History.GetGuildId(Fair.internalId)));
        game.Wait(TimeSpan.FromDays(4));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        Assert.DoesNotContain(game.Player.LetterBox.letters, static letter => letter.title == "LETTER_GUILD_BOARD");
    }

    /// <summary>By a wrong date it had closed with the player's own place.</summary>
    [Fact]
    public void AFairStandsOnceInTheRankingOfAGuildThatFindsItsPlaceLater()
    {
        Enter();
        Score(600);
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 500, 0, 0, false);
        GuildNetworkHelper.Create("Owls", new(), static _ => { });
        // The clock first jumps to day 13, where the fair is over and gets closed, and then
        // returns to day 4.3, where it runs again.
        foreach (var day in new[] { 13, 4.3 })
        {
            game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(day));
            ScheduleManager.GetInstance()!.StartUpdateSchedule();
        }
        Score(1);
        var results = new List<LeaderboardHistoryData>();
        GuildNetworkHelper.GetHistory(game.Player.GuildManager.Guild!.id, result => results = result!.GetResponse<LeaderboardHistoryResponse>()!.list);
        // One entry with the key of the present board: the closing on the wrong date must not
        // stand beside it as a second fair.
        Assert.Equal([History.GetBoard(Fair, LeaderboardTypeEnum.GUILD)!.Key], results.Select(static result => result.key));
    }

    [Fact]
    public void AMadeUpPlayerHasTheSameFaceInHisProfile()
    {
        Enter();
        var player = Board.GetPlaces()[0].Player!;
        var face = player.pictureId;
        // The picture is read once before the units are made up and once after, so a face chosen
        // anew along with them would show.
        player.GetUnitList();
        Assert.Equal(face, player.GetPictureId());
    }

    [Fact]
    public void EqualPointsShareAPlace()
    {
        Enter();
        game.Wait(TimeSpan.FromDays(1));
        // His score was 0, so these points put him level with the fifth place.
        Score((int)Board.GetPlaces()[4].Score);
        var places = Board.GetPlaces();
        Assert.True(places.Count(place => place.Score == Board.score) > 1);
        // A rank is one more than the number of players with more points. With four ahead, two
        // equal players are both fifth, and the next one is seventh.
        Assert.All(places, place => Assert.Equal(places.Count(other => other.Score > place.Score) + 1, place.Rank));
        Assert.Equal(Board.GetRank(), places.Single(static place => place.IsMine).Rank);
    }

    /// <summary>Of a hundred players the best one, the best tenth, and the next forty.</summary>
    [Theory]
    [InlineData(1, 1), InlineData(2, 2), InlineData(10, 2), InlineData(11, 3), InlineData(50, 3), InlineData(51, null)]
    public void ABandOfPrizesEndsWithARankOrAShareOfThePlayers(int rank, int? prize)
    {
        (RankingRewardObjectiveType Type, int Goal)[] bands = [(RankingRewardObjectiveType.RANKING_CUMULATIVE, 1), (RankingRewardObjectiveType.RANKING_RELATIVE, 10), (RankingRewardObjectiveType.RANKING_CUMULATIVE, 50)];
        // A room of 99 and the player make a hundred, so the relative goal of 10 ends at rank 10:
        // rank 10 gets the second prize and rank 11 the third. The ids follow the order of the
        // bands, and rank 51 is past all three goals, which gives null.
        var record = new LeaderboardData { roomSize = 99, brackets = [new() { rankingRewards = [.. bands.Select(static (band, i) => new RankingRewardData { id = i + 1, objectives = [new(band.Type, band.Goal)] })] }] };
        Assert.Equal(prize, record.GetReward(rank)?.id);
    }
}
