namespace TinAndThread;

/// <summary>Where an item can be found, best way first, and the ways there.</summary>
public sealed class FindShortcutMenu : BaseMenu
{
    const float PosterWidth = 640;

    /// <summary>Later ones only tell that there are more.</summary>
    const int MostLocked = 3;

    public Template<ShortcutPanel> shortcutPanelPrefab = new(ShortcutPanel.Make);
    public Template<ShortcutLockedPanel> shortcutLockedPanelPrefab = new(ShortcutLockedPanel.Make);
    SceneObject shortcutContainer = null!;
    Label noListText = null!;
    FindPoster poster = null!;
    FindShortcutData findData = null!;

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    [Screen(ScreenType.FIND_SHARD)]
    [Screen(ScreenType.FIND_GEAR)]
    static SceneObject Template() => Ui.For<FindShortcutMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        var list = Ui.Column(18).Pad(12, 20, 24, 60);
        menu.shortcutContainer = list;
        return Ui.Layers(
            Garden(),
            Ui.Safe(
                (menu.poster = FindPoster.Make()).At(Align.BottomLeft),
                Ui.Scroll(list).Fill((PosterWidth, 130, 24, 0)),
                (menu.noListText = Ui.Text("FIND_SHARD_NOWHERE", Style.Heading)).At(Align.Centre, PosterWidth / 2, 0))).Fill();
    }).Object;

    /// <summary>The house at night, darker where the ways are listed.</summary>
    static SceneObject Garden()
    {
        Image Layer(string name) => Ui.Picture("grounds/house/" + name, 2400, 1080).At(Align.TopLeft, -240, 0);
        return Ui.Layers(Room.Floor(Layer("1-sky"), Layer("2-house"), Layer("3-garden")), Ui.Colour(new(0x8c1b1440)).Fill()).Fill();
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        findData = (FindShortcutData)navigationData;
        poster.Show(findData.toy, findData.icon);
    }

    public override void InitHeader()
    {
        base.InitHeader();
        headerInstance?.SetTitle(findData.title.key, findData.icon);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Hears([Notification.Type.SHOP_UPDATE, Notification.Type.SHOP_REMOVE, Notification.Type.EVENT_UPDATE], ReloadPanelList);
        if (findData is not null) ReloadPanelList();
    }

    public void ReloadPanelList()
    {
        foreach (var panel in shortcutContainer.Children.ToArray()) panel.DestroyNow();
        var open = findData.shortcuts.Where(way => way.requireBattleId == -1 || !way.battleMustBeCompleted || History.IsBattleFinished(way.requireBattleId)).ToArray();
        // Whole toys are given for missions; the other ways lead to pieces.
        foreach (var mission in open.OfType<AchievementShortcutData>())
            if (UserInfo.Get()!.GetMissionsStatusManager().IsShortcutAvailable(mission.missionList, mission.missionId)) NewPanel().Init(mission, findData.icon);
        foreach (var (offer, section) in open.OfType<PurchaseShortcutData>().SelectMany(OffersOf)) NewPanel().Init(offer, section.sectionTypeId);
        foreach (var section in open.OfType<ShopShortcutData>().Where(section => section.FindTab() != -1)) NewPanel().Init(section, findData.icon);
        var battles = findData.battleShortcuts.Distinct().Select(id => GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(id)).OfType<BattleData>().Where(CanStillBeWon).ToLookup(IsReached);
        foreach (var battle in battles[true]) NewPanel().Init(battle, findData.icon);
        foreach (var goal in open.OfType<EventShortcutData>().Where(way => !way.eventData.eventSharedData.unlockCondtion.ConditionIsLocked()).OrderByDescending(IsRunningNow)) NewPanel().Init(goal, findData.icon);
        foreach (var battle in battles[false].Take(MostLocked)) shortcutLockedPanelPrefab.Place(shortcutContainer).Init(battle);
        noListText.Object.IsActive = shortcutContainer.Children.Count == 0;
        if (open.OfType<EventShortcutData>().FirstOrDefault()?.eventData.eventSharedData.unlockCondtion.battleToUnlock is { } gate) noListText.Says("BATTLE_LOCKED", gate.GetNameLoca());
    }

    /// <summary>Those that a tab of the shop has now, each once.</summary>
    static IEnumerable<(ShopData Offer, ShopSectionData Section)> OffersOf(PurchaseShortcutData shortcut)
    {
        foreach (var offer in shortcut.shopDatas)
            if (ShopManager.GetMenuShop(shortcut.menuShopId)?.tabs.Select(tab => tab.IsShopDataAvailable(offer)).FirstOrDefault(section => section is not null) is { } section)
                yield return (offer, section);
    }

    static bool IsRunningNow(EventShortcutData shortcut) => EventManager.GetInstance()?.FindEventState(shortcut.eventData) is EventData.EventState.RUNNING;

    ShortcutPanel NewPanel() => shortcutPanelPrefab.Place(shortcutContainer);

    bool CanStillBeWon(BattleData battle) =>
        !History.IsBattleFinished(battle) || GivesAgain(battle) && GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode) is not { IsFoughtOnce: true };

    bool GivesAgain(BattleData battle) => battle.GetLoots().Exists(loot => !loot.IsFirstLootOnly && RewardUtils.GetPossible(loot.lootData).Any(prize => prize.Item.GetIcon() == findData.icon));

    static bool IsReached(BattleData battle)
    {
        History.RegisterRegion(battle.regionDataId);
        return History.IsUnlocked(battle);
    }
}
