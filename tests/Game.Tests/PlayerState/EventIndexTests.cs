/*
 * Checks which state an event is in when only a list of scheduled openings and the moving clock
 * decide it. Each test finds its event by asset name, hands Plan a set of openings in hours from
 * now, then moves time with Wait and asks the event manager again. The managers and the records
 * are reached through statics, so the game field has to be built before any of the helpers is
 * used. Plan ties a PlayerEvent to the event by schedulerId and a gameplay opening by internalId,
 * and numbers the entries from 1 in the order given.
 */
using static TinAndThread.EventData.EventState;

namespace TinAndThread.Tests;

/// <summary>Which events are open, told by the schedule and the clock alone.</summary>
public class EventIndexTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    static EventManager Events => EventManager.GetInstance()!;
    static ScheduleManager Schedule => ScheduleManager.GetInstance()!;
    /// <summary>
    /// Single fails the test at once when the name is missing or stands twice among the records of
    /// this type.
    /// </summary>
    static T Event<T>(string name) where T : EventData => GameDataManager.Current!.GetRegistryEventData().Records.OfType<T>().Single(data => data.AssetName == name);

    /// <summary>The schedule's answer, with times in hours from now.</summary>
    static void Plan(params (ScheduleManager.Kind Kind, EventData Event, int From, int To)[] plans) =>
        Schedule.UpdateScheduledEventList([.. plans.Select((plan, index) => new ScheduleEvent
        {
            id = index + 1, kind = plan.Kind, startTimeTicks = TickSpan.Now + plan.From * TimeSpan.TicksPerHour, endTimeTicks = TickSpan.Now + plan.To * TimeSpan.TicksPerHour,
            data = plan.Kind == ScheduleManager.Kind.PlayerEvent ? new EventScheduleEventData { eventId = plan.Event.schedulerId } : new EventGameplayScheduleEventData { eventId = plan.Event.internalId },
        })]);

    /// <summary>Until the schedule has looked at the clock again.</summary>
    void Wait(double hours)
    {
        game.Wait(TimeSpan.FromHours(hours));
        // Moving the clock changes no state by itself; this short step lets the schedule run, and
        // without it a test would read the answer from before the wait.
        game.World.Step(0.2);
    }

    [Fact]
    public void AFairIsAnnouncedOpensAndLetsItsPlayersCollect()
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        // The event stands from -1 to 10 and is played from 2 to 6, so the hours 0, 3, 7 and 11
        // asked below fall before the play, within it, after it, and after everything.
        Plan((ScheduleManager.Kind.PlayerEvent, fair, -1, 10), (ScheduleManager.Kind.EventGameplay, fair, 2, 6));
        Assert.Equal((NOT_STARTED, false), (Events.FindEventState(fair), fair.IsGameplayRunning()));
        Assert.Equal(1, Events.GetCurrentEventSchedulerId(fair.internalId));

        Wait(3);
        Assert.Equal((RUNNING, true), (Events.FindEventState(fair), fair.IsGameplayRunning()));
        Assert.NotNull(Events.GetRemainingGameplayTime(fair.internalId));
        // Entered only now, because IsCurrentGameplayRunning is asked for the occurrence the
        // player has entered.
        game.Player.GetEventHistoryManager().StartEvent(fair, (_, _) => { });
        Assert.True(fair.IsCurrentGameplayRunning());

        Wait(4);
        Assert.Equal((ENDING, false), (Events.FindEventState(fair), fair.IsCurrentGameplayRunning()));
        Wait(4);
        Assert.Equal(ENDED, Events.FindEventState(fair));
    }

    [Fact]
    public void AnOccurrenceMayOpenItsEventLater()
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        // Both openings already run, so by these alone the fair would be open; the later start set
        // next is what holds it back.
        Plan((ScheduleManager.Kind.PlayerEvent, fair, -1, 10), (ScheduleManager.Kind.EventGameplay, fair, -1, 10));
        ((EventScheduleEventData)Schedule.eventList[1].data!).subEventStartTimeTicks = TickSpan.Now + TimeSpan.TicksPerHour;
        // The start was written into an entry the schedule already held, which tells nobody; the
        // forced notification has the state worked out again.
        NotificationManager.GetInstance()!.Notify(new EventUpdateNotification(fair.internalId), forced: true);
        Assert.Equal(NOT_STARTED, Events.FindEventState(fair));
        Wait(2);
        Assert.Equal(RUNNING, Events.FindEventState(fair));
    }

    [Fact]
    public void OfWhatComesTheNextCountsAndMinesLeaveWhenTheyClose()
    {
        var mine = Event<MiningEventData>("gold-mine");
        // Entry 1 is still far off, entry 2 comes next and entry 3 is over, so the list keeps
        // entry 2 alone.
        Plan((ScheduleManager.Kind.PlayerEvent, mine, 8, 9), (ScheduleManager.Kind.PlayerEvent, mine, 2, 3), (ScheduleManager.Kind.PlayerEvent, mine, -4, -2));
        Assert.Equal([2], Events.GetScheduleEventList(mine)!.ConvertAll(scheduled => scheduled.id));
        Assert.Equal(1, Events.GetCategory(GameEventType.MINING).EventCount);
        Assert.Null(EventManager.GetFirstAvailableEventData(Events.GetCategory(GameEventType.MINING)).Event);
        mine.eventSharedData.unlockCondtion = new();
        // Two things have changed since the answer was null: the unlock condition is now an empty
        // one, and 2.5 hours lie inside the opening from 2 to 3.
        Wait(2.5);
        Assert.Equal(mine, EventManager.GetFirstAvailableEventData(Events.GetCategory(GameEventType.MINING)).Event);
    }

    [Theory]
    [InlineData(-5, -2, 1, 2, 1)] // over: the next one
    [InlineData(-5, 2, 3, 4, -5)] // what runs stays
    [InlineData(5, 6, -1, 2, -1)] // what runs comes first
    [InlineData(5, 6, 2, 3, 2)] // the nearest
    public void OneOpeningOfAnEventCounts(int from, int to, int otherFrom, int otherTo, int start)
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        var now = TickSpan.Now;
        Plan((ScheduleManager.Kind.EventGameplay, fair, from, to), (ScheduleManager.Kind.EventGameplay, fair, otherFrom, otherTo));
        // The division cuts towards zero, so a start five hours ago gives -5 only if the clock
        // stands still between this test's reading and those in Plan.
        Assert.Equal(start, (Events.GetEventGameplayStart(fair.internalId) - now) / TimeSpan.TicksPerHour);
    }

    /// <summary>
    /// Times are in milliseconds. A boost whose end is -1 has no end and is answered with -1; one
    /// that ended 5000 ago leaves 0, unless something was bought in the event, which also gives -1.
    /// </summary>
    [Theory]
    [InlineData(-1, false, -1)]
    [InlineData(5000, false, 5000)]
    [InlineData(-5000, false, 0)]
    [InlineData(-5000, true, -1)]
    public void ASponsorsBoostLastsSoLong(int until, bool hasBought, int left)
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        // The boost is stored below under the ID of this ad, and GetBoostDuration has to find it
        // from the event; hence the fair borrows an ad that a hero event has.
        fair.boostAd = GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First().boostAd;
        Assert.Equal(0, EventManager.GetBoostDuration(fair));
        game.Player.BoostManager.UpdateBoost(fair.boostAd.ID, new() { endTime = until == -1 ? -1 : TimeSyncManager.GetCurrentServerTime() + until });
        game.Player.GetEventHistoryManager().enteredEvents[fair.internalId] = new() { madeAPurchase = hasBought };
        Assert.Equal(left, EventManager.GetBoostDuration(fair));
    }
}
