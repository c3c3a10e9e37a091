namespace TinAndThread;

/// <summary>The arena: three opponents to choose from, and the player's own place below them.</summary>
public sealed class MenuPvpEvent : BaseMenu
{
    const float Side = 32, Width = 1792, RowHeight = 156, Face = 60;

    readonly PvpOpponent[] cards = [PvpOpponent.Make("blue", Look.Second), PvpOpponent.Make("crimson", Look.Go), PvpOpponent.Make("violet", Look.Second)];
    Label name = null!, power = null!;
    EventRankWidget rank = null!;
    bool isNew;
    PlayerPicture picture = null!;
    Button refresh = null!;
    EventPassWidget pass = null!;
    EventBoostButton boost = null!;
    OpenShopButton shopButton = null!;
    Label dailyRewardTimer = null!;
    LayerLayout place = null!;

    /// <summary>The faces of those who guard the place.</summary>
    StackLayout teamViewer = null!;
    PvpEventData eventData = null!;
    OpeningEventData openingEventData = null!;
    SceneObject nobody = null!, firstRankObj = null!;

    /// <summary>When the player may look for others again, in ticks.</summary>
    long refreshTime;

    [Screen(ScreenType.PVP_MENU)]
    static SceneObject Template() => Ui.For<MenuPvpEvent>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_ADDITIONAL_ITEM, HeaderSide.RIGHT), new(HeaderEnum.EVENT_ENERGY, HeaderSide.RIGHT), new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT),
        ];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        var rank = Ui.Touchable(menu.OpenLeaderboards, Ui.Piece(Kit.Plate, Ui.Column(0,
            (menu.rank = EventRankWidget.Make(Style.Paper.Sized(38))).rank.Aligned(Align.Centre),
            Ui.Row(4, Ui.Icon("mark-clock", 32), menu.dailyRewardTimer = Ui.Text("", Style.Paper.Sized(24))).Aligned(Align.Centre)).Pad(34, 6, 34, 14))).Height(112);
        var guard = Ui.Touchable(menu.OpenDefenseEdit, Ui.Column(4, Ui.Text("ARENA_GUARD", Style.Note.Sized(24)).Aligned(Align.Centre), menu.teamViewer = Ui.Row(6)));
        var shop = Ui.RoundButton("nav-shop", Look.Way, null, 84);
        menu.shopButton = OpenShopButton.On(shop);
        menu.firstRankObj = Ui.Picture("blessings/paper-crown", 70, 70).At(Align.Top, 0, -44).Object;
        menu.picture = PlayerPicture.Round(92);
        menu.picture.Object.Add(menu.firstRankObj);
        menu.name = Ui.Text("", Style.Heading).Shrinks(13).Height(52);
        (menu.name.Wraps, menu.name.MostLines) = (true, 2);
        var own = Ui.Panel(Ui.Row(18,
            menu.picture,
            Ui.Column(4, menu.name, Ui.Row(8, Ui.Icon("sign-battle", 40), menu.power = Ui.Text("", Style.Label))).Wide(),
            rank, guard, (menu.pass = EventPassWidget.Make(350)).Object, shop,
            (menu.refresh = Ui.Button("", Look.Second, menu.LookForOthers, "mark-refresh", 84)).Width(270))).Pad(64, 12, 64, 18).Size(Width, RowHeight).At(Align.Bottom, 0, -Side);
        menu.refresh.Refused += static () => PopupManager.NotifyUserLoca("EVENT_BATTLES_OVER");
        menu.boost = EventBoostButton.Make();
        // Not in the shade of the header.
        menu.boost.button.Lift("AboveDefault", 1);
        return Ui.Layers(
            menu.place = Ui.Layers().Fill(),
            Ui.Safe(
                menu.boost.button.At(Align.Top, 0, 30),
                Ui.Row(Side, [.. menu.cards.Select(card => card.Object)]).At(Align.Bottom, 0, -RowHeight - 2 * Side),
                menu.nobody = Ui.Text("PVP_OPPONENTS_ERROR", Style.Hero).At(Align.Centre, 0, -60).Object,
                own)).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (EventMenuNavigationData)navigationData;
        eventData = (PvpEventData)entry.eventData;
        place.Object.Add(Room.Of(eventData.CustomOpponentBackground?.id ?? "world/arena-ring").Object);
        if (eventData.CustomMenuBackground is { } own && World.Current.Assets.GetTemplate(own.id) is { } scenery) place.Object.Add(scenery.Build());
        rank.InitEventWidget(eventData);
        pass.InitEventWidget(eventData);
        shopButton.Follow(eventData);
        EventMenuInterrupt.Watch(this, eventData, entry.justStarted);
        Object.Add(AdsParticleAnimation.For(EventAdType.REFILL, eventData.Energy.Item));
        (isNew, entry.justStarted) = (entry.justStarted, false);
        openingEventData = new(ScreenType.RULES_REWARDS_POPUP, eventData);
        foreach (var card in cards) card.Chosen = Fight;
        if (ArenaRivals.CountNight(eventData) is { Held: > 0 } night) PopupManager.NotifyUserLoca("ARENA_GUARD_HELD", $"{night.Held}", $"{night.Cups}");
        ShowOpponents();
    }

    /// <summary>Also when the player comes back from choosing a team.</summary>
    public override void InitHeader()
    {
        EventItemComponent.Event = eventData;
        base.InitHeader();
        headerInstance?.SetTitle(eventData.EventName);
        name.Text = UserInfo.Get()!.GetName();
        picture.LoadMine();
        power.Text = ArenaRivals.OwnPower.ToString("n0", TextProvider.NumberFormat);
        foreach (var card in cards) card.Compare();
        RefreshDefense();
    }

    /// <summary>Empty places ask for somebody.</summary>
    void RefreshDefense()
    {
        foreach (var old in teamViewer.Object.Children.ToArray()) old.DestroyNow();
        var guards = UserInfo.Get()!.GetTeamManager().GetDefenseTeam(eventData.internalId) ?? [];
        for (var i = 0; i < GameConstants.maxUnitsPerTeam; i++)
        {
            var face = UnitMiniItem.Tile(Face);
            teamViewer.Object.Add(i < guards.Length ? face.Object : Ui.Piece(Kit.Tile("common"), Ui.Icon("skill-shield", Face - 22).At(Align.Centre)).Size(Face, Face).Object);
            if (i < guards.Length) face.Init(UserInfo.Get()!.GetUnitManager().GetUnitConfig(guards[i]), selected: false, onClick: OpenDefenseEdit);
        }
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, ShowState);
    }

    /// <summary>Before he can go on to a fight.</summary>
    protected override void OnFrame() => ExplainRules();

    /// <summary>When the curtain rises and nobody else has something to say: once, and again for whoever comes back from a toy that he found there.</summary>
    void ExplainRules()
    {
        if (!isNew && !openingEventData.needToReopen || MenuManager.GetInstance()!.IsPopupActive || ScreenInterruptionManager.GetInstance()?.IsBusy == true || SceneFieldManager.GetInstance()!.IsFadingInOrActive) return;
        isNew = false;
        PopupManager.OpenPopup(openingEventData);
    }

    void ShowState()
    {
        if (eventData is null) return;
        var history = UserInfo.Get()!.GetEventHistoryManager();
        // Others fight, too.
        history.RefreshEventCurrentRanks(eventData);
        var board = history.GetBoard(eventData);
        boost.Show(eventData);
        firstRankObj.IsActive = board?.GetRank() == 1;
        dailyRewardTimer.Text = board is { IsOver: false } ? TimeSyncManager.GetTimeString(TickSpan.MillisecondsBefore(board.endTimeTick), upRounded: true) ?? "" : TextProvider.GetText("SHOP_ITEM_EXPIRED");
        var closed = eventData.IsCurrentGameplayRunning() ? null : TextProvider.GetText("EVENT_BATTLES_OVER");
        foreach (var card in cards) card.ShowCost(eventData, Battle.costs, closed);
        refresh.IsInteractable = closed is null;
        refresh.Look = Wait > TimeSpan.Zero ? Look.Resting : Look.Second;
        if (Wait > TimeSpan.Zero) refresh.Label!.Says("ARENA_OTHERS_IN", TimeSyncManager.GetCountdown(Wait));
        else refresh.Label!.Says("ARENA_OTHERS");
    }

    TimeSpan Wait => new(Math.Max(0, refreshTime - TickSpan.Now));

    BattleData Battle => eventData.Region.GetBattleDatas()[0]!;

    void ShowOpponents() => PvpNetworkHelper.GetOpponents(eventData.internalId, answer =>
    {
        var found = answer?.GetResponse<PvpNetworkHelper.GetOpponentsResponse>()?.opponents ?? [];
        nobody.IsActive = found.Count == 0;
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.IsActive = i < found.Count;
            if (i < found.Count) cards[i].Init(found[i]);
        }
        ShowState();
    });

    void LookForOthers()
    {
        if (Wait > TimeSpan.Zero)
        {
            PopupManager.NotifyUserLoca("PVP_REFRESH_TIMER", TimeSyncManager.GetCountdown(Wait));
            return;
        }
        refreshTime = TickSpan.Now + eventData.RefreshOpponentsCd * TimeSpan.TicksPerMillisecond;
        ShowOpponents();
    }

    void Fight(PvpNetworkHelper.Opponent opponent) => MenuLoader.GetInstance()!.OpenMenu(new EditTeamPVPMenuData(Battle, eventData, opponent));
    void OpenLeaderboards() => MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.PVP_GOALS, eventData, RulesRewardsMenu.Ranking));
    void OpenDefenseEdit() => MenuLoader.GetInstance()!.OpenMenu(new DefenseEditTeam.NavigationData(eventData));
}
