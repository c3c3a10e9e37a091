/*
 * Plays the arena event through its managers and network helpers. Enter comes first in each test:
 * it moves the clock, starts the schedule, hands out units and joins the event, which creates the
 * ranking board. Meet then fetches the three opponents and Win settles a fight as won without
 * playing it, after which the tests read rank, score and cups. Some tests save and put a later
 * game into the shared field, and the History and Board shortcuts follow it. Only the last test
 * plays real battles.
 */
using Xunit.Abstractions;

namespace TinAndThread.Tests;

/// <summary>The arena without its screens: who is met there, what a victory changes, and who guards the place.</summary>
public class ArenaTests(ITestOutputHelper output)
{
    const int Fights = 100;

    /// <summary>
    /// Not readonly, because tests that restart replace it with the later game.
    /// </summary>
    PlayedGame game = PlayedGame.Begin();

    /// <summary>
    /// Looked up again on each use, so after a restart it comes from the data then current.
    /// </summary>
    static PvpEventData Arena => GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
    EventHistoryManager History => game.Player.GetEventHistoryManager();
    /// <summary>
    /// Holds a board only after Enter, and a refresh after the ranking's end can remove it again.
    /// </summary>
    EventBoard Board => History.GetBoard(Arena)!;

    /// <summary>On a Wednesday, with toys of some standing.</summary>
    void Enter()
    {
        // Their names make the others what they are.
        game.World.Scenes.Keep(new SceneObject("texts", new TextProvider { PreferredLanguage = () => "en" }));
        game.Wait(TimeSpan.FromDays(2));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var toys = GameDataManager.Current!.GetPlayableUnitDataList();
        // Up to eighteen units of three stars and level 36. Units hidden in the list are left out.
        game.Player.GetUnitManager().AddPlayerUnits([.. toys.Values.Where(toy => !toy.hideInUnitList).Take(18).Select(toy => new AccountPlayerUnit(toy.internalId, 3, 36, 0, []))], toys);
        History.StartEvent(Arena, (_, isError) => Assert.False(isError));
    }

    List<PvpNetworkHelper.Opponent> Meet()
    {
        List<PvpNetworkHelper.Opponent> met = [];
        // The list is filled by the callback, so this relies on the answer arriving before the
        // call returns.
        PvpNetworkHelper.GetOpponents(Arena.internalId, answer => met = answer!.GetResponse<PvpNetworkHelper.GetOpponentsResponse>()!.opponents);
        return met;
    }

    [Fact]
    public void ThreeStandBeforeThePlayerAndAreHisMatch()
    {
        Enter();
        for (var visit = 0; visit < 10; visit++)
        {
            var met = Meet();
            Assert.Equal(3, met.DistinctBy(opponent => opponent.id).Count());
            Assert.All(met, opponent => Assert.InRange(opponent.rank, 1, Board.GetRank() - 1));
            // The largest rank number comes first: index 0 is the opponent closest to the player
            // and index 2 the one furthest up. Other tests choose by these positions.
            Assert.Equal(met.OrderByDescending(opponent => opponent.rank), met);
            // The n-th opponent's team must have the n-th share of OwnPower, give or take 0.02.
            // The cast makes it a division of floats.
            Assert.All(met.Zip(Arena.opponentPowers), pair => Assert.Equal(pair.Second, UnitStatsHelpers.ComputePlayerTeamPower(pair.First.GetUnitList()) / (float)ArenaRivals.OwnPower, 0.02f));
        }
    }

    [Fact]
    public void TheScheduleOfTheRankingRulesItsBoard()
    {
        var ranking = GameDataManager.Current!.schedule.schedulerElements.OfType<LeaderboardSchedule>().Single(static element => element.item == Arena.eventSharedData.leaderBoardData);
        (ranking.timingType, ranking.startTime) = (LocalSchedulerElement.TimingType.DAYS, new(2026, 3, 1, 0, 0, 0, DateTimeKind.Utc));
        Enter();
        // With a daily ranking the board ends at the midnight after that Wednesday and not at the
        // end of the week.
        Assert.Equal(new DateTime(2026, 3, 5).Ticks, Board.endTimeTick);
    }

    [Fact]
    public void WhoEntersBetweenTwoRankingsIsOnTheNextOneToo()
    {
        var ranking = GameDataManager.Current!.schedule.schedulerElements.OfType<LeaderboardSchedule>().Single(static element => element.item == Arena.eventSharedData.leaderBoardData);
        (ranking.timingType, ranking.stride, ranking.startTime) = (LocalSchedulerElement.TimingType.DAYS, 2, new(2026, 3, 1, 0, 0, 0, DateTimeKind.Utc));
        Enter();
        // With a stride of 2 the ranking runs on every second day, and the Wednesday is a day
        // without one. The board therefore ends where the next ranking begins.
        Assert.Equal(new DateTime(2026, 3, 5).Ticks, Board.endTimeTick);
        game.Wait(TimeSpan.FromDays(1));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        History.RefreshEventCurrentRanks(Arena);
        // Once that ranking runs, the refresh moves the end on by a day, to the ranking's own end.
        Assert.Equal(new DateTime(2026, 3, 6).Ticks, Board.endTimeTick);
    }

    [Fact]
    public void AVictoryTakesThePlaceAndTheNextOpponentsStandHigher()
    {
        Enter();
        var beaten = Meet()[2];
        // Kept in variables because the victory changes both: it moves the player up and writes
        // the new rank into the opponent object.
        var (before, place) = (Board.GetRank(), beaten.rank);
        Win(beaten);
        Assert.InRange(Board.GetRank(), 1, place);
        Assert.Equal((Board.GetRank(), Board.score), (beaten.rank, Arena.scoreItem!.GetQuantity()));
        Assert.All(Meet(), opponent => Assert.InRange(opponent.rank, 1, place));
        output.WriteLine($"{before} -> {beaten.rank}");
        // Always beats the one furthest up, so sixty more victories must be enough to reach the
        // first place.
        for (var fight = 0; fight < 60; fight++) Win(Meet()[2]);
        Assert.Equal(1, Board.GetRank());
        // Those behind the first are worth a fight too.
        var (score, next) = (Board.score, Meet());
        // Nobody stands above the first, so the opponents are now those on ranks 2 to 4. Beating
        // one keeps the rank and adds exactly victoryScore.
        Assert.All(next, opponent => Assert.InRange(opponent.rank, 2, 4));
        Win(next[0]);
        Assert.Equal((1, score + Arena.victoryScore), (Board.GetRank(), Board.score));
    }

    [Fact]
    public void ASponsorOfTheArenaRaisesItsCups()
    {
        Enter();
        Arena.boostAd.ad = new() { internalId = 4711, boosts = [new(Arena.scoreItem!, 3)] };
        game.Player.UpdateBoost(4711, new() { endTime = -1 });
        var beaten = Meet()[0];
        // Asked before the fight, because the victory rewrites the opponent's rank. With the boost
        // of 3, a prize of 10 would bring 30 cups.
        var prize = ArenaRivals.GetPrize(Arena, beaten);
        Win(beaten);
        Assert.Equal(3 * prize, Arena.scoreItem!.GetQuantity());
    }

    /// <summary>
    /// Settles the battle directly as won. The opponent, the rank at this moment and the event data
    /// are what make it an arena fight.
    /// </summary>
    void Win(PvpNetworkHelper.Opponent opponent) =>
        BattleSettlement.Win(new BattleLaunchConfig(Arena.Region.GetBattleDatas()[0]!, [], 1, () => false, null) { pvpOpponent = opponent, currentRank = Board.GetRank(), eventData = Arena }, 5, [1], [1]);

    [Fact]
    public void CupsFillTheAlbumOfTheWeekAndItsSecondRowIsForSale()
    {
        Enter();
        var (missions, pass) = (game.Player.GetMissionsStatusManager(), Arena.MissionList!);
        int Ready() => missions.GetNumberOfClaimableMissions(pass.internalId);
        Assert.Equal(0, Ready());
        Win(Meet()[2]);
        var reached = pass.missions[0].steps.Count(step => step.goal <= Arena.scoreItem!.GetQuantity());
        // One victory must reach some steps but not all of them, otherwise the counts below would
        // prove little.
        Assert.InRange(reached, 1, pass.missions[0].steps.Count - 1);
        Assert.Equal(reached, Ready());

        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 100, 0, 0, false);
        var album = pass.shopUnlockShortcut!;
        string? error = "";
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = album.internalId, scope = (int)album.scope }, answer => error = answer!.error);
        Assert.Null(error);
        // The bought second row has the same steps, so each step already reached can be claimed
        // twice: 2 reached steps give 4.
        Assert.Equal(2 * reached, Ready());

        game.User.SaveLocally();
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(2));
        Assert.Equal(2 * reached, game.Player.GetMissionsStatusManager().GetNumberOfClaimableMissions(pass.internalId));
        // The restart before this one keeps what can be claimed. This one falls into a later week,
        // and once the schedule has run nothing may be left of the old album.
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(7));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Assert.Equal(0, game.Player.GetMissionsStatusManager().GetNumberOfClaimableMissions(pass.internalId));
    }

    [Fact]
    public void TheGuardIsKeptAndHoldsThePlaceAtNight()
    {
        Enter();
        string? error = "";
        void Post(params List<int> team) => PvpNetworkHelper.SetDefenseTeam(Arena.internalId, team, answer => error = answer!.error);
        // An empty team must be refused with an error, while the six strongest units are accepted.
        Post();
        Assert.NotNull(error);
        Post([.. game.Player.GetUnitManager().GetUnitList().OrderByDescending(unit => unit.GetPower()).Take(6).Select(unit => unit.unitData!.internalId)]);
        Assert.Null(error);
        Assert.Equal(0, ArenaRivals.CountNight(Arena).Held);
        game.User.SaveLocally();
        var guard = game.Player.GetTeamManager().GetDefenseTeam(Arena.internalId);
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(3.1));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        Assert.Equal(guard, game.Player.GetTeamManager().GetDefenseTeam(Arena.internalId));
        // Three nights bring 30 cups, so 10 for each night held.
        Assert.Equal((3, 30), ArenaRivals.CountNight(Arena));
        // Counting has an effect: the nights already counted are not paid again, so the second
        // call holds 0 and the cups stay at 30.
        Assert.Equal((0, 30, 30), (ArenaRivals.CountNight(Arena).Held, Arena.scoreItem!.GetQuantity(), Board.score));
    }

    /// <summary>Its page may still be open when the week ends, and a last fight may end after it.</summary>
    [Fact]
    public void CupsOfOneWeekWinNoPlaceInTheNext()
    {
        Enter();
        Win(Meet()[2]);
        // Six days after the Wednesday is the Tuesday of the following week.
        game.Wait(TimeSpan.FromDays(6));
        ScheduleManager.GetInstance()!.UpdateSchedule();
        History.RefreshEventCurrentRanks(Arena);
        Assert.Empty(History.boards);
        // Joining again must make a board with a score of 0, whatever was won on the old one.
        History.StartEvent(Arena, (_, isError) => Assert.False(isError));
        Assert.Equal(0, Board.score);
    }

    /// <summary>The output shows how many fights each of the three loses against toys that fight by themselves.</summary>
    [Fact]
    public void TheFirstIsEasyAndTheThirdIsOpen()
    {
        Enter();
        // First the six strongest are chosen, then they are put in order of position. Sorting by
        // position first would choose other units.
        var team = game.Player.GetUnitManager().GetUnitList().OrderByDescending(unit => unit.GetPower()).Take(6).OrderBy(unit => unit.unitData!.positionPriority).ToList();
        var won = new double[3];
        // Each fight adds a hundredth of its result, so the sums are averages over all fights.
        // Every fourth round ends with a victory over the middle opponent, so later rounds meet
        // opponents of other ranks.
        for (var fight = 0; fight < Fights; fight++)
        {
            var met = Meet();
            for (var i = 0; i < met.Count; i++)
            {
                var battle = new BattleData { mode = BattleModeEnum.PVP_ARENA };
                battle.SetEnemies(met[i].GetUnitList(), 0);
                won[i] += StoryBattleTests.Play(battle, team, 1).Won / Fights;
            }
            // Others stand further up.
            if (fight % 4 == 0) Win(met[1]);
        }
        output.WriteLine(string.Join("  ", won.Zip(Arena.opponentPowers, (share, power) => $"{power:0.00} of the power: {share:0} % won")));
        // The limits are wide because the outcome of a fight varies. They only require an easy
        // first opponent, a harder second and an open third.
        Assert.True(won[0] > 80 && won[1] is > 55 and < 95 && won[2] is > 25 and < 75);
    }
}
