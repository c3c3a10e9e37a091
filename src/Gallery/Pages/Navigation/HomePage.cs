namespace TinAndThread.Gallery;

/// <summary>The home page of a player who comes back to six toys.</summary>
public sealed class HomePage : GalleryPage
{
    const int TeamSize = 6;

    public override void Open()
    {
        GameServices.Place();
        GameDataManager.Current = GameContent.Load(World.Current.Content);
        User.GetInstance()!.CheckAccount();
        foreach (var toy in GameDataManager.Current.GetPlayableUnitDataList().Values.Take(TeamSize)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas().OfType<BattleData>())
        {
            history.FinishBattle(battle, 3, []);
            UserInfo.Get()!.GetIdleManager().AddTower(battle.internalId);
        }
        SceneFieldManager.GetInstance()!.OpenMenuScene();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("shelf");
        ShowLater(visit);
        visit.Host.World.Clock.Skip(TimeSpan.FromHours(3));
        PopupManager.BasicOpenPopup(ScreenType.IDLE_POPUP);
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("pockets");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(1);
        PopupManager.OpenPopup(new PopupLevelUp.NavigationData(24, 25));
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("level-up");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(1);
        PopupManager.OpenPopup(new DoorPopup.NavigationData(GameDataManager.Current!.features.Find(static door => door.type == GameDataManager.LockedFeature.Feature.CASTLE)!));
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("door");
    }

    /// <summary>Much is open, and two events run.</summary>
    static void ShowLater(GalleryVisit visit)
    {
        var (data, player) = (GameDataManager.Current!, UserInfo.Get()!);
        foreach (var battle in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Take(5).SelectMany(region => region.GetBattleDatas())) player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        schedule.UpdateScheduledEventList([.. data.GetRegistryEventData().Records.Where(record => record is SeasonalEventData or HeroEventData).SelectMany(record => new[]
        {
            Now(record.internalId, ScheduleManager.Kind.PlayerEvent, new EventScheduleEventData { eventId = record.schedulerId }),
            Now(record.internalId + 100, ScheduleManager.Kind.EventGameplay, new EventGameplayScheduleEventData { eventId = record.internalId }),
        })]);
        MenuLoader.BasicMenuOpen(ScreenType.EVENTS);
        visit.Settle();
        visit.Host.Press(Key.Back);
        visit.Settle();
        visit.Host.RunSeconds(3);
        visit.InBothLanguages("later");

        static ScheduleEvent Now(int id, ScheduleManager.Kind kind, BaseScheduleEventData data) =>
            new() { id = id, kind = kind, data = data, startTimeTicks = TickSpan.Now - TimeSpan.TicksPerHour, endTimeTicks = TickSpan.Now + 29 * TimeSpan.TicksPerHour };
    }
}
