/*
 * Takes events of the game data from before their opening to after their end, and checks what they
 * refuse, what they cost and what the hero event gives. Enter does the common preparation: it
 * starts the schedule, moves the clock until the event runs, and enters it. The tests then work on
 * the player's run, board or items. The network helpers answer through callbacks whose results are
 * read right after the call, so the tests count on the answer having come by then.
 */
namespace TinAndThread.Tests;

/// <summary>What an event takes after its end: nothing. What a sponsor's card promises there: it comes.</summary>
public class EventPromiseTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    static EventData Named(string name) => GameDataManager.Current!.GetRegistryEventData().Records.Single(data => data.AssetName == name);

    void Enter(EventData data)
    {
        var schedule = ScheduleManager.GetInstance()!;
        // Each round moves the clock six hours and then lets the schedule look again, so the event
        // needs an opening ahead that is longer than one such step.
        for (schedule.StartUpdateSchedule(); EventManager.GetInstance()!.FindEventState(data) != EventData.EventState.RUNNING; schedule.UpdateSchedule()) game.Wait(TimeSpan.FromHours(6));
        game.Player.GetEventHistoryManager().StartEvent(data, (_, isError) => Assert.False(isError));
    }

    static string? Fight(BattleData battle)
    {
        // Null means success, so a callback that was never called has to leave something else
        // behind.
        var error = "no answer";
        BattleNetworkHelper.StartBattle(new() { battleId = battle.internalId }, battle, answer => error = answer!.error);
        return error;
    }

    [Theory]
    [InlineData("winter-fair")]
    [InlineData("bookshelf-trail")]
    [InlineData("playroom-arena")]
    [InlineData("gold-mine")]
    [InlineData("tower-of-tins")]
    public void NobodyPaysForABattleOfAnEventThatHasEnded(string name)
    {
        var data = Named(name);
        var battle = data.Regions.First().GetBattleDatas()[0]!;
        // Before the opening the refusal is the same as after the end.
        Assert.Equal("EVENT_BATTLES_OVER", Fight(battle));
        Enter(data);
        var price = battle.costs[0].item;
        Assert.Null(Fight(battle));
        var held = price.GetQuantity();
        // A rules event ends with its gameplay in the schedule; the others end with the time noted
        // when the player entered.
        var end = data is RulesEventData ? EventManager.GetInstance()!.GetGameplay(data.internalId)!.endTimeTick : game.Player.GetEventHistoryManager().enteredEvents[data.internalId].endTimeTick;
        // One tick past the end is enough to close the event.
        game.Wait(new TimeSpan(end - TickSpan.Now + 1));
        // The quantity is read after the refused fight and compared with what was left after the
        // paid one, so a price taken in spite of the refusal would show.
        Assert.Equal(("EVENT_BATTLES_OVER", held), (Fight(battle), price.GetQuantity()));
    }

    [Fact]
    public void NobodyDancesBeforeTheBallOpens()
    {
        var ball = (HeroEventData)Named("moths-ball");
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        // One second after the opening, so that the ball can be entered while nobody has had time
        // to score.
        game.Wait(new TimeSpan(EventManager.GetNextOpening(ball)!.Value - TickSpan.Now + TimeSpan.TicksPerSecond));
        game.Player.GetEventHistoryManager().StartEvent(ball, (_, isError) => Assert.False(isError));
        var board = game.Player.GetEventHistoryManager().GetBoard(ball)!;
        Assert.All(board.GetPlaces(), static place => Assert.Equal(0, place.Score));
        game.Wait(TimeSpan.FromHours(1));
        // The made-up players have scored for an hour and the player has not, so he has fallen
        // well behind the first places.
        Assert.InRange(board.GetRank(), 10, 100);
    }

    [Fact]
    public void TheBallBeginsWithWhatItsRecordsGive()
    {
        var ball = (HeroEventData)Named("moths-ball");
        BlessingData Blessing(string name) => GameDataManager.Current!.GetRegistryBlessingData().Records.Single(record => record.AssetName == name);
        // The blessing and the level are set in the records before Enter, because the run takes
        // them over when it begins.
        ball.castleData.startingBlessingList = [Blessing("golden-thread")];
        ball.difficulties[0].lvlDelta = 5;
        game.Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList));
        Enter(ball);
        var run = ball.GetAccountCastle()!;
        // The measure is a fresh run of the same castle, entered without the five levels that
        // difficulty 0 adds here.
        Assert.True(run.playerPowerAtStart > new AccountCastle().Enter(ball.castleData).playerPowerAtStart);
        Assert.Equal(1.2f, CastleBoosts.Of(ball.castleData, run, ball.ScoreItem!), 3);
        Blessing("choir-of-wings").lootBoosts = [new() { itemData = ball.ScoreItem!, multiplier = 0.3f }];
        // Shares are added, not multiplied: 1.2 and 0.3 make 1.5, where a product would give 1.56.
        // The record was changed during the run, so the factor is worked out anew when it is asked
        // for.
        Assert.Equal(1.5f, CastleBoosts.Of(ball.castleData, run, ball.ScoreItem!), 3);
    }

    [Fact]
    public void AnotherMoonShinesOnTheSameRooms()
    {
        var ball = (HeroEventData)Named("moths-ball");
        game.Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => !toy.hideInUnitList));
        Enter(ball);
        var run = ball.GetAccountCastle()!;
        var (rooms, seed, power) = (run.castleCode, run.castleSeed, run.playerPowerAtStart);
        // Entering again with another difficulty must keep the code and the seed, or the player
        // would find other rooms; only the power rises.
        run.Enter(ball.castleData, difficulty: 3, lvlDelta: 7);
        Assert.Equal((rooms, seed), (run.castleCode, run.castleSeed));
        Assert.True(run.playerPowerAtStart > power);
    }

    [Fact]
    public void AtTheBallASponsorDoublesTheStarsOfOneFloorAfterTheOther()
    {
        var ball = (HeroEventData)Named("moths-ball");
        Enter(ball);
        var run = ball.GetAccountCastle()!;
        int granted = 0, refused = 0;
        void Watch() => AdsNetworkHelper.RequestBoost(ball.boostAd.ID, _ => granted++, () => refused++);
        float Factor() => CastleBoosts.Of(ball.castleData, run, ball.ScoreItem!);

        Assert.Equal(1, Factor());
        Watch();
        Watch();
        // The second request comes while the first boost still lasts and is refused, so the factor
        // stays 2 and does not become 4.
        Assert.Equal((1, 1, 2), (granted, refused, Factor()));
        game.Wait(TimeSpan.FromHours(5));
        // Five hours change nothing, for this boost ends with the floor and not with the clock.
        Assert.Equal(2, Factor());
        run.MoveUpAFloor();
        Assert.Equal((0, 1), (EventManager.GetBoostDuration(ball), Factor()));
        Watch();
        // The floor that was left took the boost with it, so the next request is granted again and
        // doubles once more.
        Assert.Equal((2, 2), (granted, Factor()));
    }
}
