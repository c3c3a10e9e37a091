namespace TinAndThread.Gallery;

/// <summary>The towers and the beanstalk: all of them, each from below and higher up.</summary>
public sealed class ClimbsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var units = UserInfo.Get()!.GetUnitManager();
        foreach (var unit in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(unit => !unit.hideInUnitList).Take(6)) (units.GetUnitConfig(unit) ?? units.CreateUnitConfig(unit)).UpdateStats(3, 38, 0, [], 0);
        UserInfo.Get()!.GetTeamManager().GetOrCreateDefaultTeam();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        Show(visit, "locked", new NavigationLayerData(SceneType.MENU, ScreenType.FACTION_TOWER_HUB));
        var data = GameDataManager.Current!;
        foreach (var battle in new[] { 31, 41 }) Win(data.GetBattleDataList()[battle]);
        ScheduleManager.GetInstance()!.UpdateSchedule();
        Show(visit, "all", new NavigationLayerData(SceneType.MENU, ScreenType.FACTION_TOWER_HUB));
        Show(visit, "bean", new NavigationLayerData(SceneType.MENU, ScreenType.MAGIC_BEAN));
        foreach (var leaf in data.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList[0].GetBattleDatas().Take(7)) Win(leaf!);
        Show(visit, "bean-higher", new NavigationLayerData(SceneType.MENU, ScreenType.MAGIC_BEAN));
        var top = data.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList[0].GetBattleDatas()[^1]!;
        BattleSettlement.Win(new BattleLaunchConfig(top, [], 1, () => false, null), 5, [1], [1]);
        UserInfo.Get()!.GetBattleHistoryManager().lastBeatenBattle = null;
        Show(visit, "bean-top", new NavigationLayerData(SceneType.MENU, ScreenType.MAGIC_BEAN));
        visit.Host.Tap("BEAN_WAKE");
        visit.SettleScreen();
        SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuCustomPack>()!.OnCustomLootSelected(2);
        visit.InBothLanguages("bean-choice");
        visit.Host.Tap("SHOP_TIE_RIBBON");
        visit.Host.RunSeconds(1);
        visit.Picture("bean-question");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(1);
        var schedule = ScheduleManager.GetInstance()!;
        schedule.EndUpdateSchedule();
        schedule.UpdateScheduledEventList([.. data.GetRegistryEventData().Records.OfType<TowerEventData>().Select(tower => new ScheduleEvent
        {
            id = tower.internalId, kind = ScheduleManager.Kind.PlayerEvent, data = new EventScheduleEventData { eventId = tower.schedulerId }, startTimeTicks = 0, endTimeTicks = TickSpan.Now + 9 * TimeSpan.TicksPerHour,
        })]);
        visit.Host.Run(30);
        foreach (var (tower, floors) in data.GetRegistryEventData().Records.OfType<TowerEventData>().Zip([0, 4, 9, 18, 2]))
        {
            foreach (var floor in tower.Region.GetBattleDatas().Take(floors)) Win(floor!);
            EventManager.GetInstance()!.GoTowerEvent(tower);
            visit.SettleScreen();
            visit.InBothLanguages(tower.AssetName);
        }
    }

    static void Win(BattleData battle)
    {
        UserInfo.Get()!.GetBattleHistoryManager().FinishBattle(battle, 3, []);
        UserInfo.Get()!.GetBattleHistoryManager().lastBeatenBattle = null;
    }

    static void Show(GalleryVisit visit, string name, NavigationLayerData screen)
    {
        MenuLoader.GetInstance()!.OpenMenu(screen);
        visit.SettleScreen();
        visit.InBothLanguages(name);
    }
}
