namespace TinAndThread.Tests;

/// <summary>What happens on a screen while its event ends. Any menu will do.</summary>
public sealed class EventMenuInterruptTests : AtHome
{
    static SeasonalEventData fair => GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First();

    static ScreenType? Popup => MenuManager.GetInstance()!.ActivePopup?.Data.screenType;
    static ScreenType? Menu => MenuManager.GetInstance()!.CurrentMenu?.Data.screenType;

    /// <summary>In hours from now.</summary>
    void Enter(int gameplayEnd, int end)
    {
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        ScheduleEvent Until(int id, ScheduleManager.Kind kind, int to, BaseScheduleEventData data) =>
            new() { id = id, kind = kind, data = data, startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + to * TimeSpan.TicksPerHour };
        schedule.UpdateScheduledEventList(
        [
            Until(1, ScheduleManager.Kind.PlayerEvent, end, new EventScheduleEventData { eventId = fair.schedulerId }),
            Until(2, ScheduleManager.Kind.EventGameplay, gameplayEnd, new EventGameplayScheduleEventData { eventId = fair.internalId }),
        ]);
        Player.GetEventHistoryManager().StartEvent(fair, (_, isError) => Assert.False(isError));
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.Until(() => SceneFieldManager.IsAtRest && Menu == ScreenType.SETTINGS, "the menu");
        EventMenuInterrupt.Watch(MenuManager.GetInstance()!.CurrentMenu!, fair, justStarted: false);
    }

    void Wait(int hours)
    {
        host.World.Clock.Skip(TimeSpan.FromHours(hours));
        host.Run(30);
    }

    [Fact]
    public void TheEndOfAnEventIsToldAndLeadsHome()
    {
        Enter(gameplayEnd: 5, end: 5);
        Assert.Null(Popup);
        Wait(6);
        Assert.Equal(ScreenType.GENERIC_ERROR_POPUP, Popup);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        host.Until(() => Menu == ScreenType.HOME && SceneFieldManager.IsAtRest, "the home page");
        Assert.Null(Popup);
    }

    [Fact]
    public void AfterItsBattlesAnEventStaysOpenForItsGifts()
    {
        Enter(gameplayEnd: 5, end: 9);
        Wait(6);
        Assert.Equal(ScreenType.HERO_EVENT_ENDING, Popup);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        Wait(1);
        Assert.Equal((null, ScreenType.SETTINGS), (Popup, Menu));
        Wait(4);
        Assert.Equal(ScreenType.GENERIC_ERROR_POPUP, Popup);
    }
}
