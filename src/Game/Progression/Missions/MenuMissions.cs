namespace TinAndThread;

/// <summary>What there is to do tonight and later, list by list, and what it brings.</summary>
public sealed partial class MenuMissions : TabMenu<MissionTab>
{
    public sealed class NavigationData(MissionListData.ForceMission? forcedMission, bool openPurchase = false) : NavigationLayerData(SceneType.MENU, ScreenType.MISSIONS)
    {
        /// <summary>The offer that opens the list comes at once; not again when the player comes back.</summary>
        public bool openPurchase = openPurchase;

        /// <summary>Comes first and stands out.</summary>
        public MissionListData.ForceMission? forcedMission = forcedMission;
    }

    MissionListData.ForceMission? forcedMission;
    int currentEventId;

    static MissionsStatusManager Status => UserInfo.Get()!.GetMissionsStatusManager();
    MissionListData? List => selected?.MissionList;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        forcedMission = (navigationData as NavigationData)?.forcedMission;
        missions.ClaimCallback += OnMissionClaimed;
        foreach (var list in GameDataManager.Current!.GetMissionListDataList().Values.Where(IsShown).OrderBy(list => list.type))
            AddTab(list);
        if ((tabs.Find(tab => tab.MissionList.internalId == forcedMission?.missionListId) ?? tabs.FirstOrDefault()) is { } first) OnSelect(first);
        (content.IsActive, nothing.IsActive) = (tabs.Count > 0, tabs.Count == 0);
        if (navigationData is not NavigationData { openPurchase: true } wish) return;
        wish.openPurchase = false;
        if (List is { shopUnlockShortcut: { } offer } locked && !locked.IsUnlocked()) After(0, () => OpenShopShortcut(offer));
    }

    void AddTab(MissionListData list)
    {
        MissionTab tab = null!;
        tab = CreateTab(DisplayOther, () => tab.Scrolled = missions.Scrolled);
        tab.Init(list);
    }

    static bool IsShown(MissionListData list) =>
        list.type is MissionListData.Type.CLASSIC or MissionListData.Type.ACHIEVEMENT && Status.GetMissionListStatus(list.internalId)?.IsActiveAndRunning() == true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SceneFieldManager.GetInstance()?.ClearNavigationReplacer();
        UpdateBadges();
        Display(isNew: true);
        this.Hears<MissionListUpdateNotification>([Notification.Type.MISSION_LIST_UPDATE], OnMissionListUpdate);
        this.Hears([Notification.Type.FEATURE_UNLOCK_ITEM], OnFeatureUnlockItem);
    }

    protected override void OnDisabled() => tabs.ForEach(static tab => tab.Scrolled = 0);

    /// <param name="isNew">The player has not seen this list just now.</param>
    public void Display(bool isNew)
    {
        if (List is not { } list) return;
        var status = Status.GetMissionListStatus(list.internalId);
        var isRunning = status?.IsActiveAndRunning() == true;
        currentEventId = status?.eventId ?? 0;
        missions.DisplayMissions(list, isRunning && list.IsUnlocked(), isNew, forcedMission, selected!.Scrolled);
        unlockHeader.Init(list);
        if (!isNew) return;
        missionListTitle.Key = list.listName;
        timer.SetMissionList(list, status);
        chests.CreateChests(list, isRunning);
    }

    /// <summary>Rows and chests are used again, so what still moves there comes to its end first.</summary>
    void DisplayOther()
    {
        chests.Collecting.End();
        missions.Collecting.End();
        Display(isNew: true);
    }

    /// <summary>Something was bought that may open a list.</summary>
    void OnFeatureUnlockItem()
    {
        UpdateBadges();
        Display(isNew: true);
    }

    /// <summary>For who comes from the shop: a season has a page of its own.</summary>
    public static NavigationLayerData WithOffer(MissionListData.ForceMission shortcut) =>
        GameDataManager.Current!.GetMissionListDataList().GetValueOrDefault(shortcut.missionListId) is { type: MissionListData.Type.SEASON_PASS } season
            ? new MenuSeasonPass.NavigationData(season, openPremiumRewards: true)
            : new NavigationData(shortcut, openPurchase: true);

    /// <summary>The offer itself, not the shop.</summary>
    public static void OpenShopShortcut(ShopData offer)
    {
        var section = offer.FindSection();
        if (section == -1) Notify("NOT_AVAILABLE");
        else PopupManager.OpenPopup(new ShopPurchaseData(new ShopPurchase(offer, section, "MISSION")));
    }

    public void OnUnlockHeaderButton()
    {
        if (List?.shopUnlockShortcut is { } offer) OpenShopShortcut(offer);
    }

    /// <summary>While rewards are flying, the page waits for them. A new night brings a new page.</summary>
    void OnMissionListUpdate(MissionListUpdateNotification update)
    {
        UpdateBadges();
        if (List is not { } list || update.missionListId != list.internalId) return;
        if (Status.GetMissionListStatus(list.internalId)?.eventId != currentEventId) DisplayOther();
        else if (!missions.Collecting.busy) Display(isNew: false);
    }

    void OnMissionClaimed()
    {
        if (List?.chestData.chestItem is { } stamps) chests.UpdateGauge(UserInfo.Get()!.GetInventoryManager().GetQuantityOfItem(stamps));
        Display(isNew: false);
        UpdateBadges();
        headerInstance?.IncrementCurrencies();
    }

    void UpdateBadges()
    {
        tabs.ForEach(tab => tab.UpdateBadge());
        var season = Status.GetCurrentSeasonPass();
        seasonTab.Object.IsActive = season is not null;
        if (season is null) return;
        seasonTab.Look = MissionTab.GroundOf(season) is { } own ? Look.Way with { Normal = own, Pressed = own, Disabled = own } : Look.Way;
        seasonTitle.Key = season.listName;
        seasonIcon.Picture = Pictures.Get((season.inactiveIconSprite ?? season.activeIconSprite)?.id ?? "items/season-album");
        seasonBadge.UpdateText(Status.GetNumberOfClaimableMissions(season.internalId));
    }

    public void OpenSeasonPass()
    {
        if (Status.GetCurrentSeasonPass() is { } season) MenuLoader.GetInstance()!.OpenMenu(new MenuSeasonPass.NavigationData(season));
        else PopupManager.NotifyUserLoca("SEASON_PASS_ENDED");
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;

    public override void Back()
    {
        if (!chests.Collecting.Back(Back) && !missions.Collecting.Back(Back)) base.Back();
    }
}
