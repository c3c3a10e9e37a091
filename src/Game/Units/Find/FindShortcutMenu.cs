namespace TinAndThread;

/// <summary>Where an item can be found, best way first, and the ways there.</summary>
public sealed class FindShortcutMenu : BaseMenu
{
    const float Width = 1300;

    /// <summary>Later ones only tell that there are more.</summary>
    const int MostLocked = 3;

    public Template<ShortcutPanel> shortcutPanelPrefab = new(ShortcutPanel.Make);
    public Template<ShortcutLockedPanel> shortcutLockedPanelPrefab = new(ShortcutLockedPanel.Make);
    SceneObject shortcutContainer = null!, noListText = null!;
    FindShortcutData findData = null!;

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    [Screen(ScreenType.FIND_SHARD)]
    [Screen(ScreenType.FIND_GEAR)]
    static SceneObject Template() => Ui.For<FindShortcutMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT)];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        var room = Ui.Picture("world/cabinet", 1920, 1080).Fill();
        room.Fit = ImageFit.Cover;
        var list = Ui.Column(24).Pad(24, 20, 24, 60);
        menu.shortcutContainer = list;
        return Ui.Layers(
            room,
            Ui.Safe(
                Ui.Row(0, Ui.Scroll(list).Width(Width).Tall()).Aligned(Align.Top).Stretched().Fill((0, 140, 0, 0)),
                menu.noListText = Ui.Text("FIND_SHARD_NOWHERE", Style.Heading).At(Align.Centre))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        findData = (FindShortcutData)navigationData;
    }

    public override void InitHeader()
    {
        base.InitHeader();
        headerInstance?.SetTitle(findData.title.key, findData.icon);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (findData is not null) ReloadPanelList();
    }

    public void ReloadPanelList()
    {
        foreach (var panel in shortcutContainer.Children.ToArray()) panel.DestroyNow();
        var open = findData.shortcuts.Where(way => way.requireBattleId == -1 || !way.battleMustBeCompleted || History.IsBattleFinished(way.requireBattleId)).ToArray();
        foreach (var section in open.OfType<ShopShortcutData>()) NewPanel().Init(section, findData.icon);
        var battles = findData.battleShortcuts.Select(id => GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(id)).OfType<BattleData>().ToLookup(IsReached);
        foreach (var battle in battles[true]) NewPanel().Init(battle, findData.icon);
        foreach (var mission in open.OfType<AchievementShortcutData>())
            if (UserInfo.Get()!.GetMissionsStatusManager().IsShortcutAvailable(mission.missionList, mission.missionId)) NewPanel().Init(mission, findData.icon);
        foreach (var battle in battles[false].Take(MostLocked)) shortcutLockedPanelPrefab.Place(shortcutContainer).Init(battle);
        noListText.IsActive = shortcutContainer.Children.Count == 0;
    }

    ShortcutPanel NewPanel() => shortcutPanelPrefab.Place(shortcutContainer);

    static bool IsReached(BattleData battle)
    {
        History.RegisterRegion(battle.regionDataId);
        return History.IsUnlocked(battle);
    }
}
