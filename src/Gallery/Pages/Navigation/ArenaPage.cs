namespace TinAndThread.Gallery;

/// <summary>The arena: whom to fight, and who guards the own place.</summary>
public sealed class ArenaPage : GalleryPage
{
    static PvpEventData Arena => GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var (player, data) = (UserInfo.Get()!, GameDataManager.Current!);
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Take(4).SelectMany(region => region.GetBattleDatas())) player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        var toys = data.GetPlayableUnitDataList();
        player.GetUnitManager().AddPlayerUnits([.. toys.Values.Where(toy => !toy.hideInUnitList).Take(9).Select(toy => new AccountPlayerUnit(toy.internalId, 3, 36, 0, []))], toys);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        var (start, end) = (TickSpan.Now - 60 * TimeSpan.TicksPerHour, TickSpan.Now + 58 * TimeSpan.TicksPerHour);
        schedule.UpdateScheduledEventList(
        [
            new() { id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = Arena.schedulerId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 2, kind = ScheduleManager.Kind.EventGameplay, data = new EventGameplayScheduleEventData { eventId = Arena.internalId }, startTimeTicks = start, endTimeTicks = end },
            new() { id = 3, kind = ScheduleManager.Kind.Mission, data = new MissionScheduleEventData { missionListId = Arena.MissionList!.internalId }, startTimeTicks = start, endTimeTicks = end },
        ]);
        EventManager.GetInstance()!.Go(Arena);
        visit.SettleScreen();
        visit.InBothLanguages("rules");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.SettleScreen();
        visit.InBothLanguages("opponents");
        MenuManager.GetInstance()!.CurrentMenu!.Object.All<EventPassWidget>().First().OnClick();
        visit.SettleScreen();
        visit.InBothLanguages("album");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        visit.Host.Tap("ARENA_GUARD");
        visit.SettleScreen();
        visit.InBothLanguages("guard");
        visit.Host.Press(Key.Back);
        visit.SettleScreen();
        visit.Host.Tap("ARENA_FIGHT");
        visit.SettleScreen();
        visit.InBothLanguages("team");
    }
}
