namespace TinAndThread;

/// <summary>The map of a fair, in the difficulty that the player has chosen.</summary>
public sealed class SpecialMapUi : BaseMapUi
{
    public required Func<RegionData> region;

    protected override void OnStarted() => OnRegionListLoaded([region()]);
}

/// <summary>A fair: its battles on a map, and the ways to its board, its rules and its stall.</summary>
public sealed class MenuSpecialEvent : BaseMenu, IMenuMap
{
    const float Side = 32, PanelWidth = MapBattleCard.Width + Side;

    static readonly MusicConfigAssetReference organ = new("fair");

    SpecialMapUi mapUi = null!;
    EventRankWidget rank = null!;
    Label difficulty = null!;
    EventBoostButton boost = null!;
    SpecialEventData eventData = null!;
    EventPassWidget pass = null!;
    OpenShopButton stall = null!;
    EventDifficultyBadge newMoons = null!;

    /// <summary>Only there for events with a ranking, and for those with several moons.</summary>
    SceneObject[] ofRanking = [];
    Button moon = null!;

    public BaseMapUi MapUI => mapUi;
    public BattleModeEnum GameMode => mapUi.GameMode;
    public ScreenType ScreenType => Data!.screenType;
    public override bool IsReadyForDisplay => mapUi.IsReadyForDisplay;
    public override bool AreActionsLocked => mapUi.AreActionsLocked;

    int Chosen => Math.Clamp(UserHelper.GetEventDifficulty(eventData.internalId).Difficulty, 0, eventData.difficulties.Count - 1);

    [Screen(ScreenType.SPECIAL_EVENT)]
    static SceneObject Template() => Ui.For<MenuSpecialEvent>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_ENERGY, HeaderSide.RIGHT), new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT), new(HeaderEnum.EVENT_GACHA_ITEM, HeaderSide.RIGHT),
        ];
        menu.disableDuringLoading = false;
        var (camera, card) = (MapCamera.Make(), MapBattleCard.Make());
        var own = Ui.Touchable(() => menu.OpenRules(RulesRewardsMenu.Ranking),
            Ui.Piece(Kit.Plate, Ui.Row(12, Ui.Icon("mark-trophy", 56), (menu.rank = EventRankWidget.Make(Style.Paper.Sized(34))).rank, menu.rank.guild).Pad(34, 0, 40, 0)).Height(76));
        menu.boost = EventBoostButton.Make();
        var moon = menu.moon = Ui.Button("", Look.Way, menu.OpenDifficulty, height: 76);
        menu.difficulty = moon.Label!;
        moon.Refused += static () => PopupManager.NotifyUserLoca("EVENT_BATTLES_OVER");
        menu.newMoons = Badge.Count(new EventDifficultyBadge());
        moon.Object.Add(menu.newMoons.Get<Image>()!.At(Align.TopRight, 10, -10).Object);
        Button prizes = Ui.Button("EVENT_PRIZES", Look.Way, () => menu.OpenRules(RulesRewardsMenu.Prizes), "mark-gift", 76), stall = Ui.Button("EVENT_STALL", Look.Way, null, "nav-shop", 76);
        (menu.stall, menu.pass, menu.ofRanking) = (OpenShopButton.On(stall), EventPassWidget.Make(430), [own.Object, prizes.Object]);
        var screen = Ui.Layers(
            camera.Fill((0, 0, PanelWidth, 0)),
            Ui.Fade(Palette.Veil.WithAlpha(170), Palette.Veil.WithAlpha(0)).Height(190).Along(Align.Top),
            Ui.Safe(
                Ui.Row(18, own, moon.Width(250), menu.boost.button).At(Align.TopLeft, Side, 128),
                Ui.Row(18,
                    Ui.Button("EVENT_RULES", Look.Way, () => menu.OpenRules(RulesRewardsMenu.Rules), "mark-paper", 76),
                    prizes, stall, menu.pass.Object).At(Align.BottomLeft, Side, -Side),
                card.At(Align.BottomRight, -Side, -32))).Fill();
        menu.mapUi = screen.With(new SpecialMapUi { gameMode = BattleModeEnum.SPECIAL, mapCamera = camera, region = () => menu.eventData.GetRegion(menu.Chosen) });
        menu.mapUi.BattleSelected += (battle, region) => card.Show(battle, region, menu.eventData);
        return screen;
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (EventMenuNavigationData)navigationData;
        eventData = (SpecialEventData)entry.eventData;
        rank.InitEventWidget(eventData);
        pass.InitEventWidget(eventData);
        stall.Follow(eventData);
        foreach (var part in ofRanking) part.IsActive = eventData.eventSharedData.HasRanking;
        moon.Object.IsActive = eventData.difficulties.Count > 1;
        EventMenuInterrupt.Watch(this, eventData, entry.justStarted);
        Object.Add(AdsParticleAnimation.For(EventAdType.REFILL, eventData.Energy.Item));
        entry.justStarted = false;
        ShowState();
    }

    public override void InitHeader()
    {
        EventItemComponent.Event = eventData;
        base.InitHeader();
        headerInstance?.SetTitle(eventData.EventName);
        SoundManager.GetInstance()?.PlayMusic(organ);
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) =>
        !isPopup && CurrencyIncrementManager.GetInstance()?.GetLatestIncrementSource() is ReceivableSourceEnum.BATTLE or ReceivableSourceEnum.INSTANT_REPLAY or ReceivableSourceEnum.SOURCE_PLAYER_EVENT or ReceivableSourceEnum.SHOP or ReceivableSourceEnum.MISSION;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, ShowState);
    }

    void ShowState()
    {
        if (eventData is null) return;
        // Others gather points too.
        UserInfo.Get()!.GetEventHistoryManager().RefreshEventCurrentRanks(eventData);
        difficulty.Text = TextProvider.GetText(eventData.difficulties[Chosen].power);
        newMoons.Show(eventData);
        moon.IsInteractable = eventData.IsCurrentGameplayRunning();
        boost.Show(eventData);
    }

    void OpenRules(int tab) => MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, eventData, tab));
    void OpenDifficulty() => MenuLoader.GetInstance()!.OpenMenu(new EventDifficultyMenu.NavigationData(eventData, fromEvent: true, justStarted: false));
}
