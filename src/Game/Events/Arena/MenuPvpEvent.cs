namespace TinAndThread;

/// <summary>The arena: three opponents to choose from, and the player's own place below them.</summary>
public sealed class MenuPvpEvent : BaseMenu
{
    const float Side = 32, Width = 1792, RowHeight = 156;

    readonly PvpOpponent[] cards = [PvpOpponent.Make("blue", Look.Second), PvpOpponent.Make("crimson", Look.Go), PvpOpponent.Make("violet", Look.Second)];
    Label name = null!, power = null!;
    EventRankWidget rank = null!;
    bool isNew;
    PlayerPicture picture = null!;
    Button refresh = null!, album = null!;
    Badge gifts = null!;
    PvpEventData eventData = null!;

    /// <summary>When the player may look for others again, in ticks.</summary>
    long refreshTime;

    [Screen(ScreenType.PVP_MENU)]
    static SceneObject Template() => Ui.For<MenuPvpEvent>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_ENERGY, HeaderSide.RIGHT), new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT),
        ];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        menu.album = Ui.Button("EVENT_ALBUM", Look.Way, menu.OpenPass, "mark-paper", 84);
        menu.gifts = Badge.Count(new Badge());
        menu.album.Object.Add(menu.gifts.Get<Image>()!.At(Align.TopRight, 10, -10).Object);
        var own = Ui.Panel(Ui.Row(16,
            menu.picture = PlayerPicture.Round(92),
            Ui.Column(4, (menu.name = Ui.Text("", Style.Heading)).Shrinks(), Ui.Row(8, Ui.Icon("sign-battle", 40), menu.power = Ui.Text("", Style.Label))).Wide(),
            Ui.Icon("mark-trophy", 80), (menu.rank = EventRankWidget.Make(Style.Title.Sized(60) with { Colour = Palette.Gold })).rank, Ui.Space(12),
            Ui.Button("ARENA_GUARD", Look.Way, menu.OpenDefenseEdit, "skill-shield", 84), menu.album,
            Ui.Button("LEADERBOARD", Look.Second, menu.OpenLeaderboards, "mark-trophy", 84),
            (menu.refresh = Ui.Button("", Look.Second, menu.LookForOthers, "mark-refresh", 84)).Width(300))).Pad(72, 12, 72, 18).Size(Width, RowHeight).At(Align.Bottom, 0, -Side);
        return Ui.Layers(
            Room.Of("world/arena-ring"),
            Ui.Safe(
                Ui.Row(Side, [.. menu.cards.Select(card => card.Object)]).At(Align.Bottom, 0, -RowHeight - 2 * Side),
                own)).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (EventMenuNavigationData)navigationData;
        eventData = (PvpEventData)entry.eventData;
        rank.InitEventWidget(eventData);
        EventMenuInterrupt.Watch(this, eventData, entry.justStarted);
        (isNew, entry.justStarted) = (entry.justStarted, false);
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
        var (player, own) = (UserInfo.Get()!, ArenaRivals.OwnPower);
        player.GetEventHistoryManager().RefreshEventCurrentRanks(eventData);
        name.Text = player.GetName();
        picture.LoadMine();
        power.Text = own.ToString("n0", TextProvider.NumberFormat);
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, ShowState);
    }

    /// <summary>Once, when the curtain is up and nobody else has something to say.</summary>
    void ExplainRules()
    {
        if (!isNew || MenuManager.GetInstance()!.IsPopupActive || ScreenInterruptionManager.GetInstance()?.IsBusy == true || !SceneFieldManager.GetInstance()!.GetFadingTransition().IsInStandBy()) return;
        isNew = false;
        PopupManager.OpenPopup(new OpeningEventData(ScreenType.RULES_REWARDS_POPUP, eventData));
    }

    void ShowState()
    {
        if (eventData is null) return;
        ExplainRules();
        album.Object.IsActive = eventData.MissionList is not null;
        if (eventData.MissionList is { } pass) gifts.UpdateText(UserInfo.Get()!.GetMissionsStatusManager().GetNumberOfClaimableMissions(pass.internalId));
        var closed = eventData.IsCurrentGameplayRunning() ? null : TextProvider.GetText("NOT_AVAILABLE");
        foreach (var card in cards) card.ShowCost(eventData, Battle.costs, closed);
        var wait = new TimeSpan(Math.Max(0, refreshTime - TickSpan.Now));
        refresh.Look = wait > TimeSpan.Zero ? Look.Resting : Look.Second;
        if (wait > TimeSpan.Zero) refresh.Label!.Says("ARENA_OTHERS_IN", wait.ToString(@"m\:ss"));
        else refresh.Label!.Says("ARENA_OTHERS");
    }

    BattleData Battle => eventData.Region.GetBattleDatas()[0]!;

    void ShowOpponents() => PvpNetworkHelper.GetOpponents(eventData.internalId, answer =>
    {
        var found = answer?.GetResponse<PvpNetworkHelper.GetOpponentsResponse>()?.opponents ?? [];
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.IsActive = i < found.Count;
            if (i < found.Count) cards[i].Init(found[i]);
        }
        ShowState();
    });

    void LookForOthers()
    {
        if (refreshTime > TickSpan.Now) return;
        refreshTime = TickSpan.Now + eventData.RefreshOpponentsCd * TimeSpan.TicksPerMillisecond;
        ShowOpponents();
    }

    void Fight(PvpNetworkHelper.Opponent opponent) => MenuLoader.GetInstance()!.OpenMenu(new EditTeamPVPMenuData(Battle, eventData, opponent));
    void OpenLeaderboards() => MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.PVP_GOALS, eventData, RulesRewardsMenu.Ranking));
    void OpenPass() => MenuLoader.GetInstance()!.OpenMenu(new MenuSeasonPass.NavigationData(eventData.MissionList!, screen: ScreenType.PVP_EVENTPASS));
    void OpenDefenseEdit() => MenuLoader.GetInstance()!.OpenMenu(new DefenseEditTeam.NavigationData(eventData));
}
