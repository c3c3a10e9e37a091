/*
 * Checks which state seasonal, mining and hero events report under a schedule, and how tutorials,
 * scheduled blessings and missing difficulties are handled. A test takes a loaded record by its
 * asset name, changes that record, the player's history or the inventory, and then asks for the
 * state. Scheduled gives its schedule the id 77, so a history entry with 77 belongs to it and one
 * with 78 to another. xUnit builds a new instance for each test case, so game and player start
 * afresh, and the constructor makes that player the current one before an event is asked.
 */
using static TinAndThread.EventData.EventState;

namespace TinAndThread.Tests;

public class EventDataTests
{
    const long Hour = TimeSpan.TicksPerHour;

    readonly LoadedGame game = new();
    readonly UserInfo player = new();

    public EventDataTests() => UserInfo.Set(player);

    /// <summary>
    /// Single throws when no record or more than one of that type has the name. Tests write to the
    /// record that comes back.
    /// </summary>
    T Event<T>(string name) where T : EventData => game.Data.GetRegistryEventData().Records.OfType<T>().Single(data => data.AssetName == name);

    /// <summary>From and to are hours from now; 0 is no bound.</summary>
    static ScheduleEvent Scheduled(int from, int to, int opening = 0) => new()
    {
        id = 77, kind = ScheduleManager.Kind.PlayerEvent, startTimeTicks = At(from), endTimeTicks = At(to),
        data = new EventScheduleEventData { subEventStartTimeTicks = At(opening) },
    };

    /// <summary>
    /// Zero must stay zero instead of becoming the present moment, or an open bound would turn into
    /// a real one. At(-2) is two hours ago.
    /// </summary>
    static long At(int hours) => hours == 0 ? 0 : TickSpan.Now + hours * Hour;

    /// <summary>
    /// The third row has the times of the second, yet the tutorial flag makes it run before its
    /// start. In the last two rows the schedule itself is open and the opening decides: an hour
    /// ahead is not started, an hour ago is over for a player who never entered.
    /// </summary>
    [Theory]
    [InlineData(-2, -1, 0, false, ENDED)]
    [InlineData(1, 2, 0, false, HIDDEN)]
    [InlineData(1, 2, 0, true, RUNNING)]
    [InlineData(-1, 3, 1, false, NOT_STARTED)]
    [InlineData(-2, 3, -1, false, ENDED)]
    public void AnEventIsAnnouncedOpenedAndEnded(int from, int to, int opening, bool isTutorial, EventData.EventState state)
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        fair.eventSharedData.isTutorial = isTutorial;
        Assert.Equal(state, fair.GetCurrentEventState(Scheduled(from, to, opening)));
    }

    /// <summary>
    /// The same times as the last row above, now with an entry in the history: only one with the
    /// schedule's own id 77 turns ENDED into ENDING.
    /// </summary>
    [Theory]
    [InlineData(77, ENDING)]
    [InlineData(78, ENDED)]
    public void WhoEnteredAnEventMayCollectAfterIt(int entered, EventData.EventState state)
    {
        var fair = Event<SeasonalEventData>("winter-fair");
        player.GetEventHistoryManager().enteredEvents[fair.internalId] = new() { schedulerEventId = entered };
        Assert.Equal(state, fair.GetCurrentEventState(Scheduled(-2, 3, -1)));
    }

    /// <summary>
    /// Both conditions are needed to close it: no tickets left and an entry for this schedule.
    /// Without tickets but never entered, it still runs.
    /// </summary>
    [Theory]
    [InlineData(0, true, ENDING)]
    [InlineData(1, true, RUNNING)]
    [InlineData(0, false, RUNNING)]
    public void AMineClosesWithoutTries(int tickets, bool isEntered, EventData.EventState state)
    {
        var mine = Event<MiningEventData>("gold-mine");
        if (isEntered) player.GetEventHistoryManager().enteredEvents[mine.internalId] = new() { schedulerEventId = 77 };
        player.GetInventoryManager().itemInventories[(int)ItemType.MODE] = new() { content = [new() { itemId = mine.tryResource.internalId, quantity = tickets }] };
        Assert.Equal(state, mine.GetCurrentEventState(Scheduled(-1, 1)));
        Assert.Equal("MINING_EVENT_GOLD_TITLE", mine.EventName);
    }

    [Fact]
    public void AHeroEventFollowsTheRunThroughItsCastle()
    {
        var hero = Event<HeroEventData>("moths-ball");
        var castle = hero.castleData.internalId;
        // An open schedule is not enough for this event: without a waiting or played castle it has
        // ended.
        Assert.Equal(ENDED, hero.GetCurrentEventState(Scheduled(-1, 1)));
        player.GetCastleHistoryManager().waitingCastles[castle] = new() { schedulerEventId = 77 };
        Assert.Equal(RUNNING, hero.GetCurrentEventState(Scheduled(-1, 1)));
        // The stored castle ended an hour ago, which outweighs the open schedule. This call also
        // creates the entry that is changed further down.
        player.GetCastleHistoryManager().UpdateAccountCastle(castle, new() { schedulerEventId = 77, endTimeTick = At(-1) });
        Assert.Equal(ENDED, hero.GetCurrentEventState(Scheduled(-1, 1)));
        // A waiting castle keeps the event running even under another schedule's id.
        player.GetCastleHistoryManager().waitingCastles[castle] = new() { schedulerEventId = 78 };
        Assert.Equal(RUNNING, hero.GetCurrentEventState(Scheduled(-1, 1)));
        player.GetCastleHistoryManager().waitingCastles.Clear();
        // With nothing waiting, only the stored castle counts, and an end of 0 means that its run
        // is not over.
        player.GetCastleHistoryManager().castles[castle].endTimeTick = 0;
        Assert.Equal(RUNNING, hero.GetCurrentEventState(Scheduled(-1, 1)));
    }

    [Fact]
    public void ATutorialEventIsOpenWhileItsTutorialIs()
    {
        game.World.Scenes.Place(new SceneObject("tutorials", new TutorialManager()));
        var hero = Event<HeroEventData>("moths-ball");
        Assert.Null(hero.GetTuto());
        (hero.eventSharedData.isTutorial, hero.eventSharedData.unlockCondtion) = (true, new());
        hero.schedulerId = 0;
        var scheduled = hero.GetTuto()!;
        Assert.Equal((-3, hero.internalId, true), (scheduled.id, ((EventScheduleEventData)scheduled.data!).eventId, scheduled.IsActiveAndRunning()));
        Assert.Equal(RUNNING, hero.GetCurrentEventState(scheduled));

        // The tutorial is saved under the event's name, and from then on the event offers no
        // schedule of its own.
        TutorialManager.GetInstance()!.SaveState(hero.EventName);
        Assert.Null(hero.GetTuto());
        player.GetInventoryManager().itemInventories[(int)ItemType.EVENT] = new() { content = [new() { itemId = hero.GachaItem!.internalId, quantity = 150 }] };
        Assert.Null(hero.GetTuto());
        // More than 150 gacha items bring the finished tutorial back; exactly 150 do not.
        player.GetInventoryManager().itemInventories[(int)ItemType.EVENT].content[0].quantity = 151;
        Assert.NotNull(hero.GetTuto());
    }

    [Fact]
    public void ScheduledBlessingsGoByTheirEventOrElseByTheMode()
    {
        game.World.Scenes.Place(new SceneObject("schedule", new ScheduleManager()));
        void Schedule(int id, BlessingScheduleEventData data, int end = 1) => ScheduleManager.GetInstance()!.eventList[id] =
            new() { id = id, kind = ScheduleManager.Kind.Blessing, startTimeTicks = 0, endTimeTicks = At(end), data = data };
        Schedule(1, new() { blessingId = 1, eventId = 5, battleMode = [3] });
        Schedule(2, new() { blessingId = 2, battleMode = [3] });
        Schedule(3, new() { blessingId = 1, battleMode = [3] }, end: -1);
        // Schedule 1 is left out because it is tied to event 5, schedule 3 because it ended an
        // hour ago.
        Assert.Equal([2], ScheduledBlessingsManager.GetActiveScheduledBlessings(BattleModeEnum.CASTLE, -1));
        // Asked for event 5, the blessing tied to it comes back and the one that has only a mode
        // does not.
        Assert.Equal([1], ScheduledBlessingsManager.GetActiveScheduledBlessings(BattleModeEnum.NORMAL, 5));
        Assert.Equal(2, ScheduledBlessingsManager.GetScheduler(2)!.id);
    }

    [Fact]
    public void AnEventWithoutDifficultiesHasOne()
    {
        var hero = Event<HeroEventData>("moths-ball");
        hero.difficulties.Clear();
        Assert.Equal(0, Assert.IsType<HeroEventData.Difficulty>(Assert.Single(hero.Difficulties)).lvlDelta);
        Assert.Equal([1], hero.GetAdsIds());
        hero.boostAd = new();
        Assert.Null(hero.GetAdsIds());
    }
}
