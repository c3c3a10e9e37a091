/*
 * Checks which popup comes over a watched menu when the fights of its event end or the event
 * itself does, and where the player is led afterwards. Enter schedules the fair for now and once
 * more for later, starts it, opens the settings page and has EventMenuInterrupt watch that page.
 * Wait then moves the clock past one of the ends, and Popup and Menu tell what is on the screen.
 */
namespace TinAndThread.Tests;

/// <summary>What happens on a screen while its event ends. Any menu will do.</summary>
public sealed class EventMenuInterruptTests : AtHome
{
    static SeasonalEventData fair => GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();

    static ScreenType? Popup => MenuManager.GetInstance()!.ActivePopup?.Data.screenType;
    static ScreenType? Menu => MenuManager.GetInstance()!.CurrentMenu?.Data.screenType;

    /// <summary>In hours from now.</summary>
    /// <param name="next">When it opens again.</param>
    void Enter(int gameplayEnd, int end, int next = 99)
    {
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        // Both from and to count hours from now. The start is one tick early, so an entry with
        // from at 0 is already running.
        ScheduleEvent Until(int id, ScheduleManager.Kind kind, int to, BaseScheduleEventData data, int from = 0) =>
            new() { id = id, kind = kind, data = data, startTimeTicks = TickSpan.Now - 1 + from * TimeSpan.TicksPerHour, endTimeTicks = TickSpan.Now + to * TimeSpan.TicksPerHour };
        // With gameplayEnd 5 and end 9, the fights run from hour 0 to 5 and the event from 0 to 9.
        // Both run again from hour 99 to 108.
        schedule.UpdateScheduledEventList(
        [
            Until(1, ScheduleManager.Kind.PlayerEvent, end, new EventScheduleEventData { eventId = fair.schedulerId }),
            Until(2, ScheduleManager.Kind.EventGameplay, gameplayEnd, new EventGameplayScheduleEventData { eventId = fair.internalId }),
            Until(3, ScheduleManager.Kind.PlayerEvent, next + 9, new EventScheduleEventData { eventId = fair.schedulerId }, next),
            Until(4, ScheduleManager.Kind.EventGameplay, next + 9, new EventGameplayScheduleEventData { eventId = fair.internalId }, next),
        ]);
        Player.GetEventHistoryManager().StartEvent(fair, (_, isError) => Assert.False(isError));
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Until(() => SceneFieldManager.IsAtRest && Menu == ScreenType.SETTINGS, "the menu");
        // Has to come last, because it watches whichever menu is current at this moment.
        EventMenuInterrupt.Watch(MenuManager.GetInstance()!.CurrentMenu!, fair, justStarted: false);
    }

    void Wait(int hours)
    {
        host.World.Clock.Skip(TimeSpan.FromHours(hours));
        // The skip only moves the clock; the game has to run on a little before the menu can
        // notice.
        host.Run(30);
    }

    [Theory]
    [InlineData(99, "EVENT_IS_ALREADY_ENDED")]
    [InlineData(5, "EVENT_RESET_CASTLE_TITLE")]
    public void TheEndOfAnEventIsToldAndLeadsHome(int next, string word)
    {
        // Fights and event both end at hour 5. With next at 99 the popup says that the event is
        // over; with next at 5 a new round begins as the old one ends, and it speaks of a reset
        // instead.
        Enter(gameplayEnd: 5, end: 5, next);
        Assert.Null(Popup);
        Wait(6);
        Assert.Equal(ScreenType.GENERIC_ERROR_POPUP, Popup);
        Assert.True(host.Shows(TextProvider.GetText(word)));
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.Until(() => Menu == ScreenType.HOME && SceneFieldManager.IsAtRest, "the home page");
        Assert.Null(Popup);
    }

    [Fact]
    public void AfterItsBattlesAnEventStaysOpenForItsGifts()
    {
        Enter(gameplayEnd: 5, end: 9);
        // The waits add up to hours 6, 7 and 11. Hour 6 lies between the end of the fights at 5
        // and the end of the event at 9, and hour 11 lies after both.
        Wait(6);
        Assert.Equal(ScreenType.HERO_EVENT_ENDING, Popup);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        Wait(1);
        // Once closed, the word about the fights must not come again, and the player stays on his
        // page.
        Assert.Equal((null, ScreenType.SETTINGS), (Popup, Menu));
        Wait(4);
        Assert.Equal(ScreenType.GENERIC_ERROR_POPUP, Popup);
    }
}
