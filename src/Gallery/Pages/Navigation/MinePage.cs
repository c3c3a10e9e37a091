namespace TinAndThread.Gallery;

/// <summary>The sugar mine of a player who knows its first tunnel and has just opened the next, and a dig without a fight.</summary>
public sealed class MinePage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var data = GameDataManager.Current!;
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()) history.FinishBattle(battle!, 3, []);
        foreach (var (tunnel, stars) in new[] { (0, 3), (1, 2) }) history.FinishBattle(Mine.Battles[tunnel]!, stars, []);
    }

    static MiningEventData Mine => GameDataManager.Current!.GetRegistryEventData().Records.OfType<MiningEventData>().First();

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.AwaitScreen();
        ScheduleManager.GetInstance()!.EndUpdateSchedule();
        ScheduleManager.GetInstance()!.UpdateScheduledEventList([new()
        {
            id = 1, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = Mine.schedulerId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + 9 * TimeSpan.TicksPerHour,
        }]);
        EventManager.GetInstance()!.GoMiningEvent(Mine);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(0.6f);
        visit.Picture("opening");
        visit.Host.RunSeconds(3);
        visit.InBothLanguages("tunnels");
        MenuManager.GetInstance()!.CurrentMenu!.Object.All<CarouselView>().First().GoToSmooth(0);
        visit.Host.RunSeconds(1);
        visit.Host.Tap("MINE_QUICK");
        visit.Host.RunSeconds(0.6f);
        visit.InBothLanguages("instant");
    }
}
