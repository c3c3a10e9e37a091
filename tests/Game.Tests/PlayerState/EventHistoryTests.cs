/*
 * Checks how a player enters timed events, what entering opens, and when an event is over. Add
 * puts an occurrence into the schedule, Enter asks the EventHistoryManager to start the event and
 * keeps each answer as a pair of started and error. An entry belongs to one occurrence, so the
 * tests shift, remove or replace occurrences and look at what is left of it. Hero events bring a
 * castle along that may close before they do. The last test covers the keys under which
 * leaderboard ranks are stored.
 */
namespace TinAndThread.Tests;

public class EventHistoryTests
{
    /// <summary>
    /// Not readonly, since one test goes on with a second game in its place.
    /// </summary>
    PlayedGame game = PlayedGame.Begin();
    readonly List<(bool IsStarted, bool IsError)> answers = [];

    EventHistoryManager History => game.Player.GetEventHistoryManager();
    static ScheduleManager Schedule => ScheduleManager.GetInstance()!;
    /// <summary>
    /// Reads the current game data, so after another PlayedGame.Begin the event is to be fetched
    /// again.
    /// </summary>
    static T Event<T>() where T : EventData => GameDataManager.Current!.GetRegistryEventData().Records.OfType<T>().First(data => !data.eventSharedData.isTutorial);

    /// <summary>From and to are hours from now.</summary>
    static ScheduleEvent Add(EventData data, int id, int from = -1, int to = 24) => Schedule.eventList[id] = new()
    {
        id = id, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = data.schedulerId },
        startTimeTicks = TickSpan.Now + from * TimeSpan.TicksPerHour, endTimeTicks = TickSpan.Now + to * TimeSpan.TicksPerHour,
    };

    /// <summary>
    /// Needed where an occurrence is removed, as the managers hear of that through the message.
    /// </summary>
    static void Notify(List<ScheduleEvent>? updated, List<ScheduleEvent>? removed = null) =>
        NotificationManager.GetInstance()!.Notify(new SchedulerNotification(updated, removed));

    void Enter(EventData data) => History.StartEvent(data, (isStarted, isError) => answers.Add((isStarted, isError)));

    [Fact]
    public void EnteringAMineFillsUpTheTriesOnce()
    {
        var mine = Event<MiningEventData>();
        Add(mine, 50);
        game.Player.GetInventoryManager().UpdateItem(mine.tryResource.itemType, mine.tryResource.internalId, 1, false, 0, 0);
        Enter(mine);
        Assert.Equal(mine.tryCount, mine.tryResource.GetQuantity());
        // Sets the tries to 1 and does not add one. A second entry that filled them up again would
        // show the full tryCount.
        game.Player.GetInventoryManager().UpdateItem(mine.tryResource.itemType, mine.tryResource.internalId, 1, false, 0, 0);
        Enter(mine);
        Assert.Equal(1, mine.tryResource.GetQuantity());
        // The second entry starts nothing, but that is no error.
        Assert.Equal([(true, false), (false, false)], answers);
        Assert.Equal(mine, History.GetCurrentEventData());
    }

    /// <summary>Who buys one before he has looked into today's mine has paid for it.</summary>
    [Fact]
    public void ATicketCountsOnTopOfThoseOfTheDay()
    {
        var mine = Event<MiningEventData>();
        Add(mine, 50);
        // The reward itself sets up the entry: the tries are there and no start request is needed.
        // The mine does not become the current event by this, so that id stays -1.
        OfflineHelper.GenerateAndHandleReward(new BaseLootResponse(), ReceivableSourceEnum.SHOP, mine.tryResource, 1);
        Assert.Equal(mine.tryCount, mine.tryResource.GetQuantity());
        Assert.False(History.DoesEventNeedStartRequest(mine));
        Assert.Equal(-1, History.GetCurrentEventId());
    }

    [Fact]
    public void AnEventThatIsNotOpenCannotBeEntered()
    {
        var mine = Event<MiningEventData>();
        Add(mine, 50, from: 2);
        Enter(mine);
        // The occurrence opens in two hours, so entering is answered with an error and leaves no
        // entry behind.
        Assert.Equal([(false, true)], answers);
        Assert.Empty(History.enteredEvents);
    }

    [Fact]
    public void AnEventWhoseOccurrenceIsRemovedIsOver()
    {
        var mine = Event<MiningEventData>();
        var occurrence = Add(mine, 50);
        Enter(mine);
        Assert.True(History.EventIsRunning(mine));
        // The list is emptied before the message, so nothing is left to look the event up in. It
        // ends at once, though 24 hours were planned.
        Schedule.eventList.Clear();
        Notify(null, [occurrence]);
        Assert.False(History.EventIsRunning(mine));
        Assert.Null(History.GetRemainingTime(mine.internalId));
    }

    [Fact]
    public void TheNextOccurrenceIsEnteredAfresh()
    {
        var mine = Event<MiningEventData>();
        Add(mine, 50, to: 2);
        Add(mine, 51, from: 3);
        Enter(mine);
        game.User.SaveLocally();

        var again = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromHours(4));
        // Hours count from the later clock, so 50 is now over and 51 is open.
        Add(mine, 50, from: -5, to: -2);
        Add(mine, 51);
        var history = again.Player.GetEventHistoryManager();
        // To be read before the question below: the loaded entry still belongs to 50, and asking
        // whether a start is needed is what clears it.
        Assert.Equal(50, history.enteredEvents[mine.internalId].schedulerEventId);
        Assert.True(history.DoesEventNeedStartRequest(mine));
        Assert.Empty(history.enteredEvents);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHeroEventOpensItsCastle(bool castleHasItsOwnTime)
    {
        var hero = Event<HeroEventData>();
        var castles = game.Player.GetCastleHistoryManager();
        // In one case the castle already waits under an occurrence of its own, 60; in the other it
        // is unknown. Entering must open it either way.
        if (castleHasItsOwnTime) castles.waitingCastles[hero.castleData.internalId] = new() { castleId = hero.castleData.internalId, schedulerEventId = 60 };
        Add(hero, 50);
        Enter(hero);
        Assert.Equal((hero.castleData.internalId, CastleType.EVENT), (castles.GetCurrentCastleId(), castles.GetCurrentCastleType()));
        Assert.True(castles.castles[hero.castleData.internalId].IsActiveAndRunning());
        Assert.NotEmpty(castles.GetAccountCastle(hero.castleData)!.GetFloorString());
        Assert.False(History.DoesEventNeedStartRequest(hero));
    }

    [Fact]
    public void ACastleThatClosesBeforeItsEventDoesNotBeginAnew()
    {
        var hero = Event<HeroEventData>();
        // The castle closes after 2 hours, the event after 24, so there is a time when the event
        // runs without its castle.
        List<ScheduleEvent> open = [Add(hero, 50), new()
        {
            id = 60, kind = ScheduleManager.Kind.Castle, data = new CastleScheduleEventData { castleId = hero.castleData.internalId },
            startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + 2 * TimeSpan.TicksPerHour,
        }];
        Schedule.UpdateScheduledEventList(open);
        Enter(hero);
        // Marks this run, as one begun anew would not have these 40 points.
        hero.GetAccountCastle()!.score = 40;
        game.Wait(TimeSpan.FromHours(3));
        // Lets the world run for a moment, so that the closing is noticed before the next entry.
        game.World.Step(0.2);
        Enter(hero);
        AssertIsClosed(hero);

        game.User.SaveLocally();
        game = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromHours(4));
        // The occurrences keep their absolute times, so in the game four hours on the castle is
        // still closed and the event still open.
        Schedule.UpdateScheduledEventList(open);
        hero = Event<HeroEventData>();
        AssertIsClosed(hero);
        Enter(hero);
        AssertIsClosed(hero);

        // The event is ending and no longer playable, but the score is kept.
        static void AssertIsClosed(HeroEventData hero) =>
            Assert.Equal((EventData.EventState.ENDING, 40, false), (hero.GetCurrentEventState(Schedule.eventList[50]), hero.Score, hero.IsCurrentGameplayRunning()));
    }

    [Fact]
    public void RanksAreKeptByTheLeaderboardsKey()
    {
        Schedule.eventList[1207] = new()
        {
            id = 1207, kind = ScheduleManager.Kind.Leaderboard, data = new LeaderboardScheduleEventData { eventId = 4, id = 2 }, startTimeTicks = 10, endTimeTicks = 20,
        };
        var within = new ScheduleEvent { startTimeTicks = 10, endTimeTicks = 20 };
        // The key is built from the id of the scheduled occurrence, 1207, which is found by event
        // 4, leaderboard 2 and the same times.
        Assert.Equal("guild_1207_out", EventHistoryManager.GenerateGuildLeaderboardKey(within, 4, 2));
        Assert.Equal("", EventHistoryManager.GenerateGuildLeaderboardKey(new() { startTimeTicks = 11, endTimeTicks = 20 }, 4, 2));
        History.SetLeaderboardRank("", 3, 80);
        History.SetLeaderboardRank("key", 4, 70);
        Assert.Equal((-1, 80), (History.GetLeaderboardRank(""), History.GetLeaderboardScore("")));
        Assert.Equal((4, 70), (History.GetLeaderboardRank("key"), History.GetLeaderboardScore("key")));
        // A key without a record and a null key both give -1 and do not throw.
        Assert.Equal((-1, -1), (History.GetLeaderboardRank("other"), History.GetLeaderboardScore(null)));
    }
}
