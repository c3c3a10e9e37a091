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
        var (schedule, fair) = (ScheduleManager.GetInstance()!, GameDataManager.Current!.GetRegistryEventData().Records.OfType<SeasonalEventData>().First());
        for (var day = 0; day < 14 && !fair.IsGameplayRunning(); day++)
        {
            visit.Host.World.Clock.Skip(TimeSpan.FromDays(1));
            visit.Host.Run(1);
            schedule.UpdateSchedule();
        }
        MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("running");
        visit.Host.Tap(TextProvider.GetText("MENU_EVENT_INACTIVE_TAB"));
        visit.Host.RunSeconds(0.5f);
        visit.InBothLanguages("soon");
    }
}
