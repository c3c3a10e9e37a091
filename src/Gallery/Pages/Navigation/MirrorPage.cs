namespace TinAndThread.Gallery;

/// <summary>Behind the mirror, for a player who has won its first battles, on a day on which it is open.</summary>
public sealed class MirrorPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var data = GameDataManager.Current!;
        data.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR)!.weekdays.Clear();
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        foreach (var battle in data.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas().Take(3)) history.FinishBattle(battle!, 3, []);
        history.lastBeatenBattle = null;
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Run(30);
        visit.Host.AwaitScreen();
        // One of them as often as a day allows.
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var third = GameDataManager.Current!.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()[2]!;
        while (history.CanStart(third)) history.FinishBattle(third, 3, []);
        history.lastBeatenBattle = null;
        MenuLoader.BasicMenuOpen(ScreenType.MIRROR);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("glass");
        SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuMirror>()!.MapUI.GetBattleNode(third.internalId)!.Tap();
        visit.InBothLanguages("worn-out");

        SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.HOME, true);
        visit.Host.AwaitScreen();
        foreach (var battle in GameDataManager.Current.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas()) history.FinishBattle(battle!, 3, []);
        history.lastFoughtBattle = history.lastBeatenBattle;
        history.lastBeatenBattle = null;
        MenuLoader.BasicMenuOpen(ScreenType.MIRROR);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(1);
        visit.Picture("lord");

        // What is won there can be had from the list of ways to it, too.
        var toy = GameDataManager.Current.GetRegionList(BattleModeEnum.MIRROR)!.regionList[0].GetBattleDatas().SelectMany(static battle => battle!.loots)
            .Where(static loot => !loot.IsFirstLootOnly).Select(static loot => loot.lootData.GetFeatureItem()).OfType<ShardItemData>().First().GetPlayableUnitData()!;
        MenuLoader.GetInstance()!.OpenMenu(new FindShortcutData(ScreenType.FIND_SHARD, "UNIT_FIND", toy.GetShardIcon(), toy.shortcuts, toy.battleShortcutIds) { toy = toy });
        visit.Host.Run(30);
        visit.Host.AwaitScreen();
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("find");
    }
}
