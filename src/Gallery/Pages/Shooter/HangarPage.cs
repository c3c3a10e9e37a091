namespace TinAndThread.Gallery;

/// <summary>From a battle beside the way of the story through the hangar into the level.</summary>
public sealed class HangarPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var (player, data) = (UserInfo.Get()!, GameDataManager.Current!);
        foreach (var toy in ShooterPage.Squad(data).Concat(ShooterPage.Squad(data, "cork-cannon", "star-lamp")).OfType<PlayableUnitConfig>())
            (player.GetUnitManager().GetUnitConfig(toy.unitData!) ?? player.GetUnitManager().CreateUnitConfig(toy.unitData!)).UpdateStats(2, 23, 0, [], 0);
        for (var battle = 1; battle <= 24; battle++) player.GetBattleHistoryManager().FinishBattle(data.GetBattleDataList()[battle], 3, []);
        player.GetBattleHistoryManager().lastBeatenBattle = null;
        foreach (var region in data.GetRegionList(BattleModeEnum.NORMAL)!.regionList) region.SaveIntroCinematic();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        visit.SettleScreen();
        if (MenuManager.GetInstance()!.IsPopupActive) PopupManager.GoBack();
        visit.SettleScreen();
        var map = SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuStory>()!.MapUI;
        map.GetBattleNode(1401)!.Tap();
        visit.Host.RunSeconds(1.5f);
        visit.Picture("map");
        visit.Host.Tap("BATTLE");
        visit.SettleScreen();
        visit.InBothLanguages("hangar");
        foreach (var (place, name) in new[] { (0, "choose-gun"), (1, "choose-toy") })
        {
            World.Current.Scenes.All<HangarMenuTeamSection>().ElementAt(place).OpenWeaponSelection(0);
            visit.SettleScreen();
            visit.Picture(name);
            SceneFieldManager.GetInstance()!.NavigationGoBack();
            visit.SettleScreen();
        }
        MenuLoader.GetInstance()!.OpenMenu(UnitList.Whole());
        visit.SettleScreen();
        visit.InBothLanguages("list");
        visit.Host.Tap(TextProvider.GetText("HANGAR_GUNS"));
        visit.SettleScreen();
        visit.Picture("guns");
    }
}
