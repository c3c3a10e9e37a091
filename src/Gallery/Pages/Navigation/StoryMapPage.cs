namespace TinAndThread.Gallery;

/// <summary>The story map of a player who has won some battles.</summary>
public sealed class StoryMapPage : GalleryPage
{
    const int Won = 12, OpensADig = 15, LordOfTheSecondRegion = 18;

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var region in GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList) region.SaveIntroCinematic();
        var player = UserInfo.Get()!;
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(6)) player.GetUnitManager().CreateUnitConfig(toy);
        player.GetTeamManager().GetOrCreateDefaultTeam();
        for (var battle = 1; battle <= Won; battle++) player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[battle], 1 + battle * 7 % 3, []);
        player.GetBattleHistoryManager().lastBeatenBattle = null;
        player.GetIdleManager().AddTower(1);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.SettleScreen();
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        visit.SettleScreen();
        visit.InBothLanguages("intro");
        visit.Host.Tap("REGION_ENTER");
        visit.Settle();
        visit.InBothLanguages("map");
        Map.mapCamera.SnapTo(Map.mapCamera.Reach);
        visit.Host.RunSeconds(1);
        visit.Picture("dust");
        Map.GoToNeighbour(-1);
        visit.Host.RunSeconds(2);
        visit.Picture("done");
        MenuLoader.GetInstance()!.OpenMenu(new MenuChapterLayerData(Menu));
        visit.SettleScreen();
        visit.InBothLanguages("chapters");

        ShowWin(visit, Won + 1, "win", seconds: 2.6f);
        ShowWin(visit, OpensADig, "beside", seconds: 4);
        ShowWin(visit, LordOfTheSecondRegion, "free", seconds: 4);
        ShowRegions(visit);
    }

    static void ShowWin(GalleryVisit visit, int battle, string name, float seconds)
    {
        SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.HOME, true);
        visit.SettleScreen();
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        for (var won = Won + 1; won <= battle; won++)
            if (!history.IsBattleFinished(won)) history.FinishBattle(GameDataManager.Current!.GetBattleDataList()[won], 2, []);
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        visit.Host.Run(5);
        visit.Host.Until(() => !SceneFieldManager.GetInstance()!.IsFadingInOrActive, "the map");
        visit.Strip(name, seconds, frames: 12);
    }

    static MenuStory Menu => SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuStory>()!;
    static BaseMapUi Map => Menu.MapUI;

    /// <summary>Almost whole, in a very wide window, when everything is won.</summary>
    static void ShowRegions(GalleryVisit visit)
    {
        visit.Host.World.Screen.Resize(2000, 720);
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var regions = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;
        foreach (var battle in regions.SelectMany(region => region.GetBattleDatas()).OfType<BattleData>()) history.FinishBattle(battle, 3, []);
        history.lastBeatenBattle = null;
        foreach (var region in regions)
        {
            MenuLoader.GetInstance()!.ForceBackMenuReconstruct(new MenuMapLayerData(region.internalId, ScreenType.STORY_MAP), autoFadeOut: true);
            visit.SettleScreen();
            visit.Picture(region.AssetName);
        }
        visit.Host.World.Screen.Resize(1280, 720);
    }
}
