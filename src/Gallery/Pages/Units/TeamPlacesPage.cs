namespace TinAndThread.Gallery;

/// <summary>The team page away from home: at each event, before its ground and with what its battles take.</summary>
public sealed class TeamPlacesPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(9))
            if (UserInfo.Get()!.GetUnitManager().GetUnitConfig(toy) is null) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        var events = GameDataManager.Current!.GetRegistryEventData().Records;
        var (fair, mine) = (events.OfType<SeasonalEventData>().First(), events.OfType<MiningEventData>().First());
        foreach (var (name, played, region) in new (string, EventData, RegionData)[] { ("fair", fair, fair.difficulties[0].region), ("mine", mine, mine.Region) })
        {
            var battle = region.GetBattleDatas()[0]!;
            ScheduleManager.GetInstance()!.EndUpdateSchedule();
            ScheduleManager.GetInstance()!.UpdateScheduledEventList(
            [
                new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = played.schedulerId }, startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay },
                new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = played.internalId }, startTimeTicks = TickSpan.Now - 1, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay },
            ]);
            UserInfo.Get()!.GetEventHistoryManager().StartEvent(played, (_, _) => { });
            MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(battle, played));
            visit.SettleScreen();
            visit.InBothLanguages(name);
        }
    }
}
