namespace TinAndThread.Gallery;

/// <summary>All events of an evening on which the fair is open, for a player who may enter each.</summary>
public sealed class EventsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(region => region.GetBattleDatas())) history.FinishBattle(battle!, 3, []);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.AwaitScreen();
        var schedule = ScheduleManager.GetInstance()!;
        schedule.UpdateSchedule();
        schedule.EndUpdateSchedule();
        schedule.UpdateScheduledEventList(
        [
            .. schedule.eventList.Values.Where(scheduled => scheduled.kind is not ScheduleManager.Kind.PlayerEvent and not ScheduleManager.Kind.EventGameplay),
            .. GameDataManager.Current!.GetRegistryEventData().Records.Where(record => record is MiningEventData { miningEventType: MiningEventData.MiningType.GOLD } or SeasonalEventData)
                .SelectMany(record => new ScheduleEvent[]
                {
                    new() { id = record.internalId, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = record.schedulerId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + 29 * TimeSpan.TicksPerHour },
                    new() { id = -record.internalId, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = record.internalId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + 29 * TimeSpan.TicksPerHour },
                }),
        ]);
        MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("running");
        visit.Host.Tap(TextProvider.GetText("MENU_EVENT_INACTIVE_TAB"));
        visit.Host.RunSeconds(0.5f);
        visit.InBothLanguages("soon");
    }
}
