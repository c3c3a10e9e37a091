namespace TinAndThread;

/// <summary>Shows one way to obtain an item, and leads there.</summary>
public sealed class ShortcutPanel : Component
{
    const float Height = 190;

    public required Label panelTitle, shortcutName;

    /// <summary>What a mine is full of.</summary>
    public required Label eventAnnounceText;

    /// <summary>Until a section of the shop closes, or an offer can be had again.</summary>
    public required UiTimer timerAvailable;
    public required LoadedImage banner, item;
    public required Button goButton;
    public required BattleButton fightButton;
    public required QuickFightButton instantFightButton;
    public required UIShopCost cost;
    public required Image window;
    ShortcutEnum shortcutEnum;
    Action go = static () => { }, fightQuickly = static () => { };

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    public ShortcutEnum GetShortcutEnum() => shortcutEnum;

    public static ShortcutPanel Make()
    {
        Label title = Ui.Text("", Style.PaperNote).Shrinks(18), name = Ui.Text("", Style.Paper.Sized(36)).Shrinks(24), announce = Ui.Text("", Style.PaperNote.Sized(24)).Shrinks();
        LoadedImage banner = LoadedImage.Icon(230, 130), item = LoadedImage.Icon(96, 96);
        var window = Ui.Piece(Kit.Window("violet")).Fill();
        ShortcutPanel panel = null!;
        var goButton = Ui.Button("FIND_GO", Look.Second, () => panel.GoButton(), height: 100).Width(300);
        var fight = BattleButton.Make(width: 380);
        var (quick, timer) = (QuickFightButton.Make(() => panel.fightQuickly(), 72), ShopCards.Timer(24));
        var cost = UIShopCost.Make(Look.Second, () => panel.GoButton(), height: 100).Width(300);
        return panel = Ui.Piece(Kit.Card, Ui.Row(28,
                Ui.Layers(Ui.Layers(window, banner).Clipped(18).Fill(), item.icon!.At(Align.BottomRight, 26, 16)).Size(230, 130), Ui.Space(8),
                Ui.Column(4, title, name, announce).Wide(), timer.Container!, quick, goButton, fight, cost).Pad(30, 12, 30, 20)).Height(Height)
            .With(new ShortcutPanel
            {
                panelTitle = title, shortcutName = name, eventAnnounceText = announce, timerAvailable = timer, banner = banner, item = item, goButton = goButton, fightButton = fight, instantFightButton = quick,
                cost = cost, window = window,
            });
    }

    public void Init(BattleData battle, PictureReference? icon)
    {
        var region = RegionOf(battle);
        Show(ShortcutEnum.Battle, region?.regionBannerReference, icon);
        panelTitle.Say(() => region?.NameLoca ?? "");
        shortcutName.Say(battle.GetNameLoca);
        fightButton.SelectBattle(battle, null, null);
        fightQuickly = fightButton.OnInstantReplayButton;
        (goButton.Label!.Key, goButton.Look) = ("FIND_CLOSED", Look.Resting);
        go = static () => PopupManager.NotifyUserLoca("FIND_CLOSED_NOTE");
        var mode = GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode);
        // The mirror rests on most days, and midnight may come while somebody looks.
        this.Follow(() => (IsOpen: mode?.IsOpen != false, CanStart: History.CanStart(battle)), now =>
        {
            (fightButton.Object.IsActive, goButton.Object.IsActive) = (now.IsOpen, !now.IsOpen);
            instantFightButton.Show(battle);
            // Without a try left there is only the night to be bought anew.
            instantFightButton.Object.IsActive &= now is { IsOpen: true, CanStart: true };
        });
    }

    /// <summary>An offer that can be had here, without going to the shop.</summary>
    public void Init(ShopData offer, int sectionTypeId)
    {
        Show(ShortcutEnum.Shop, offer.Banner ?? offer.GetIcon(), null);
        window.Piece = UiShopItemBase.WindowOf(offer.rarity);
        panelTitle.Key = "SHOP";
        shortcutName.Says(offer.nameLoca);
        cost.Init(offer);
        var purchase = new ShopPurchase(offer, sectionTypeId, "SHOP");
        go = () =>
        {
            if (offer.IsFree() && Wait() > 0) PopupManager.NotifyUserLoca(offer.GetConfig<VirtualCurrencyConfig>()!.freeMessageNotAvailable);
            else PopupManager.OpenPopup(new ShopPurchaseData(purchase));
        };
        Repeat(0, 1, () =>
        {
            var wait = TimeSyncManager.GetTimeString(Wait(), upRounded: true);
            timerAvailable.Container!.IsActive = wait is not null;
            timerAvailable.UpdateTimer(wait ?? "");
            cost.Refresh();
        });

        long Wait() => ShopManager.GetInstance()!.GetNextTime(offer) - TimeSyncManager.GetCurrentServerTime();
    }

    public void Init(ShopShortcutData shortcut, PictureReference? icon)
    {
        Show(ShortcutEnum.Section, shortcut.section.Banner ?? new("world/chest-common-closed"), shortcut.displayShardOnBanner ? icon : null);
        panelTitle.Key = "SHOP";
        shortcutName.Says(shortcut.section.sectionOfferNameLoca is { Length: > 0 } offers ? offers : shortcut.section.title);
        if (shortcut.section.isScheduled) Repeat(0, 1, () => timerAvailable.CountDown(ShopManager.GetShopScheduled(shortcut.section.internalId), "SHOP_TIME_OUT"));
        var place = new MenuShopData.ForceSection(shortcut.FindTab(), shortcut.section.internalId);
        go = () => MenuLoader.GetInstance()!.OpenMenu(shortcut is EventShopShortcut own ? new EventMenuShopLayerData(shortcut.menuShopData, own.eventData, place, shortcut.title) : new MenuShopLayerData(shortcut.menuShopData, place, shortcut.title));
    }

    public void Init(AchievementShortcutData shortcut, PictureReference? icon)
    {
        var isSeason = shortcut.missionList.type == MissionListData.Type.SEASON_PASS;
        Show(ShortcutEnum.Achievement, new(isSeason ? "items/season-album" : "ui/icon-nav-missions"), icon);
        panelTitle.Key = isSeason ? shortcut.missionList.listName : "MISSIONS";
        var isPremium = shortcut.missionList.missions.Exists(mission => mission.passItem is not null && mission.steps.Exists(step => step.id == shortcut.missionId));
        var (key, goal) = shortcut.missionList.GetDisplay(shortcut.missionId);
        shortcutName.Says(key ?? "", goal ?? "");
        go = () => MenuLoader.GetInstance()!.OpenMenu(isSeason ? new MenuSeasonPass.NavigationData(shortcut.missionList, openPremiumRewards: isPremium) : new MenuMissions.NavigationData(new(shortcut.missionId, shortcut.missionList.internalId)));
    }

    /// <summary>Also while the event is closed: then it says when it opens.</summary>
    public void Init(EventShortcutData shortcut, PictureReference? icon)
    {
        var goal = shortcut.eventData;
        var battle = GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(shortcut.requireBattleId) ?? NextDig(goal as MiningEventData);
        var place = RegionOf(battle)?.regionBannerReference;
        Show(ShortcutEnum.Event, place ?? new("ui/icon-nav-events"), icon);
        if (place is not null) banner.icon!.Fit = ImageFit.Cover;
        panelTitle.Says(battle is null ? "EVENTS" : goal.EventName);
        if (battle is null) shortcutName.Says(goal.EventName);
        else shortcutName.Say(battle.GetNameLoca);
        eventAnnounceText.Object.IsActive = goal is MiningEventData;
        if (goal is MiningEventData mine) eventAnnounceText.Says("MENU_EVENT_MINING_ANNOUNCE_" + mine.MiningEventType);
        this.Follow(() => EventManager.GetInstance()?.FindEventState(goal) is EventData.EventState.RUNNING, isOpen =>
        {
            (goButton.Label!.Key, goButton.Look) = isOpen ? ("FIND_ENTER", Look.Second) : ("FIND_CLOSED", Look.Resting);
            go = () =>
            {
                if (isOpen) EventManager.GetInstance()!.Go(goal, shortcut.requireBattleId);
                else PopupManager.NotifyUserLoca("FIND_CLOSED_NOTE");
            };
            if (goal is MiningEventData known) ShowQuickDig(known, battle!, isOpen);
        });
    }

    /// <summary>A tunnel that is known well gives its treasures from here, as long as its mine is open.</summary>
    void ShowQuickDig(MiningEventData mine, BattleData dig, bool isOpen)
    {
        instantFightButton.Show(dig);
        instantFightButton.Object.IsActive &= isOpen;
        fightQuickly = () =>
        {
            if (History.GetBattleHistorySummary(dig) is not { star: >= BattleStars.Most }) PopupManager.NotifyUserLoca("MINE_QUICK_LOCKED");
            else UserInfo.Get()!.GetEventHistoryManager().StartEvent(mine, (_, isError) =>
            {
                if (!isError) PopupManager.OpenPopup(new MiningInstantFightData(dig, mine.TryResource.GetQuantity(), null));
            });
        };
        if (!isOpen && MenuManager.GetInstance()?.ActivePopup is MiningInstantReplayPopup popup) popup.Close();
    }

    /// <summary>The tunnel that the player has come to.</summary>
    static BattleData? NextDig(MiningEventData? mine)
    {
        if (mine is null) return null;
        History.RegisterRegion(mine.Region);
        return mine.Battles[History.GetNextBattleIndex(mine.Region)];
    }

    public void GoButton() => go();

    static RegionData? RegionOf(BattleData? battle) => battle is null ? null : GameDataManager.Current!.GetRegistryRegionData().Records.FirstOrDefault(region => region.internalId == battle.regionDataId);

    void Show(ShortcutEnum kind, PictureReference? picture, PictureReference? icon)
    {
        shortcutEnum = kind;
        goButton.Object.IsActive = kind is not (ShortcutEnum.Battle or ShortcutEnum.Shop);
        cost.Object.IsActive = kind == ShortcutEnum.Shop;
        fightButton.Object.IsActive = kind == ShortcutEnum.Battle;
        instantFightButton.Object.IsActive = timerAvailable.Container!.IsActive = eventAnnounceText.Object.IsActive = false;
        window.Piece = Kit.Window(kind switch { ShortcutEnum.Achievement => "blue", ShortcutEnum.Event => "purple", _ => "crimson" });
        banner.icon!.Fit = kind == ShortcutEnum.Battle ? ImageFit.Cover : ImageFit.Contain;
        banner.LoadIcon(picture);
        item.LoadIcon(icon);
    }
}

/// <summary>A battle that gives the item, but is still out of reach.</summary>
public sealed class ShortcutLockedPanel : Component
{
    public required Label titlePanel, completionText;

    public static ShortcutLockedPanel Make()
    {
        Label title = Ui.Text("", Style.Heading.Sized(32)).Shrinks(), text = Ui.Text("", Style.Note).Shrinks();
        return Ui.Piece(Kit.Pill, Ui.Row(24, Ui.Icon("sign-lock", 64), title.Wide(), text).Pad(36, 8, 44, 14)).Height(100).With(new ShortcutLockedPanel { titlePanel = title, completionText = text });
    }

    public void Init(BattleData battleData)
    {
        titlePanel.Say(battleData.GetNameLoca);
        completionText.Key = "FIND_SHARD_UNLOCK";
    }
}
