namespace TinAndThread.Gallery;

/// <summary>The moths' ball: how bright the moon is, the two floors, the board, and the castle's shop.</summary>
public sealed class BallPage : GalleryPage
{
    static HeroEventData Ball => GameDataManager.Current!.GetRegistryEventData().Records.OfType<HeroEventData>().First();
    static MenuHeroEvent Menu => (MenuHeroEvent)SceneFieldManager.GetInstance()!.CurrentMenu!;

    public override void Open()
    {
        BattleLib.RandomHelper.SetSeed(7);
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var player = UserInfo.Get()!;
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList).Take(12)) player.GetUnitManager().CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        for (var day = 0; day < 15 && !Ball.IsGameplayRunning(); day++)
        {
            visit.Host.World.Clock.Skip(TimeSpan.FromDays(1));
            visit.Host.Run(1);
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
        EventManager.GetInstance()!.OnEventButton(Ball);
        visit.SettleScreen();
        visit.InBothLanguages("moon");
        UserHelper.SetEventDifficulty(Ball.internalId, UserInfo.Get()!.GetEventHistoryManager().enteredEvents[Ball.internalId].schedulerEventId, 1);
        EventManager.GetInstance()!.OnEventButton(Ball);
        visit.SettleScreen();
        visit.InBothLanguages("cloakroom");
        var run = Ball.GetAccountCastle()!;
        while (!run.IsFloorDone) run.MoveToOtherCell(run.Rooms.DoorsOf(run.currentPosition.GetLine(), run.currentPosition.cell).First());
        run.MoveUpAFloor();
        run.score = 140;
        Menu.MapView.CreateFloor();
        Menu.Refresh();
        visit.SettleScreen();
        visit.InBothLanguages("ballroom");
        PopupManager.OpenPopup(new EventMenuNavigationData(ScreenType.HERO_EVENT_BOOST_POPUP, Ball, false));
        visit.SettleScreen();
        visit.InBothLanguages("sponsor");
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.SettleScreen();
        foreach (var (tab, name) in new[] { (RulesRewardsMenu.Rules, "rules"), (RulesRewardsMenu.Bonus, "bonus") })
        {
            MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, Ball, tab));
            visit.SettleScreen();
            visit.InBothLanguages(name);
        }
        MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShop(Ball.MenuShopId), title: "CASTLE_STALL"));
        visit.SettleScreen();
        visit.InBothLanguages("stall");
    }
}
