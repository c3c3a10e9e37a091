/*
 * Turns the castle screen into that of one hero event. Template reuses Build and lays a board of
 * signs over it, and Init takes the event from the navigation data. The overrides then point the
 * inherited code at that event, which is why it has to be set before the base is initialised.
 * ShowState brings the gift, the difficulty button and the boost up to date, once at the end of
 * Init and on a repeat while the screen is enabled.
 */
namespace TinAndThread;

/// <summary>The castle of an event: as dark as the player chose it, and with a board of its own.</summary>
public sealed class MenuHeroEvent : MenuCastle
{
    const float SignsHeight = 64;

    HeroEventData currentEvent = null!;
    EventRankWidget rank = null!;
    Label gift = null!, difficulty = null!;
    EventBoostButton boost = null!;
    EventPassWidget pass = null!;

    /// <summary>Only there for events with a ranking, and for those with several moons.</summary>
    Button place = null!, moon = null!;

    public override EventData CurrentEvent => currentEvent;
    /// <summary>
    /// When this is false, the inherited OnPotionButton shows a notice instead of opening the tea.
    /// </summary>
    public override bool UserCanInteractWithCastle => currentEvent.IsCurrentGameplayRunning();

    [Screen(ScreenType.HERO_EVENT)]
    static SceneObject Template() => Ui.For<MenuHeroEvent>(static menu =>
    {
        var screen = Build(menu,
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_GACHA_ITEM, HeaderSide.RIGHT));
        menu.boost = EventBoostButton.Make();
        menu.moon = Ui.Button("", Look.Way, menu.OpenDifficulty, height: 76).Width(250);
        menu.difficulty = menu.moon.Label!;
        // ShowState makes the button refuse taps once the gameplay is over; this tells the player
        // why.
        menu.moon.Refused += static () => PopupManager.NotifyUserLoca("EVENT_BATTLES_OVER");
        // The signs hang above the roofs, in the dark.
        menu.MapView.mapCamera.Fill((0, SignsHeight, 0, 0));
        // Index 2 is just above the colour and the camera that Build puts first, so the fade
        // darkens the map but none of the signs.
        screen.Add(Ui.Fade(Palette.Veil, Palette.Veil.WithAlpha(0)).Height(230).Along(Align.Top, (0, SignsHeight, 0, 0)).Object, at: 2);
        // Below the veil of the stairs.
        screen.Add(Ui.Safe(Ui.Row(18,
            menu.place = menu.Plate(RulesRewardsMenu.Ranking, "mark-trophy", (menu.rank = EventRankWidget.Make(Style.Paper.Sized(34))).rank),
            menu.Plate(RulesRewardsMenu.Rules, "mark-gift", menu.gift = Ui.Text("", Style.Paper.Sized(30))),
            menu.moon, menu.boost.button, (menu.pass = EventPassWidget.Make(350)).Object).At(Align.TopLeft, 32, 128)).Object, at: screen.Children.Count - 1);
        return screen;
    });

    /// <summary>
    /// The tap reads currentEvent only when it happens, which lets Template build the plates before
    /// there is an event.
    /// </summary>
    Button Plate(int tab, string icon, Label text) => Ui.Touchable(
        () => GoTo(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, currentEvent, tab)),
        Ui.Piece(Kit.Plate, Ui.Row(12, Ui.Icon(icon, 56), text).Pad(34, 0, 40, 0)).Height(76));

    public override void Init(NavigationLayerData navigationData)
    {
        var entry = (EventMenuNavigationData)navigationData;
        currentEvent = (HeroEventData)entry.eventData;
        rank.InitEventWidget(currentEvent);
        pass.InitEventWidget(currentEvent);
        place.Object.IsActive = currentEvent.eventSharedData.HasRanking;
        moon.Object.IsActive = currentEvent.Difficulties.Count > 1;
        foreach (var source in new[] { ReceivableSourceEnum.SHOP, ReceivableSourceEnum.MISSION }) increment.AddSource(source);
        foreach (var screen in new[] { ScreenType.EVENT_PASS, ScreenType.SEASON_PASS_PURCHASE }) increment.AddScreen(screen);
        // The base takes the event's castle, enters it through EnterCastle and creates the floor.
        // It needs currentEvent for that, and the lines below read the MapView.Run that belongs to
        // it.
        base.Init(navigationData);
        EventMenuInterrupt.Watch(this, currentEvent, entry.justStarted).onGameplayEnd = MapView.DisappearHandOnNextCells;
        difficulty.Key = EventDifficulty.NameOf(MapView.Run.difficulty);
        // Cleared once Watch has been told, so that coming back with the same navigation data
        // doesn't count as another start.
        entry.justStarted = false;
        ShowState();
    }

    public override void InitHeader()
    {
        // The event is static and also set by ClimbMenu, so each screen puts its own there before
        // the base fills the header.
        EventItemComponent.Event = currentEvent;
        base.InitHeader();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, ShowState);
    }

    void OpenDifficulty() => GoTo(new EventDifficultyMenu.NavigationData(currentEvent, fromEvent: true, justStarted: false));

    void ShowState()
    {
        // OnEnabled starts the repeat and can come before Init, when there is no event yet.
        if (currentEvent is null) return;
        // Others dance, too.
        UserInfo.Get()!.GetEventHistoryManager().RefreshEventCurrentRanks(currentEvent);
        // Takes the first gift whose score is strictly above the player's, so the list has to be
        // in rising order. With gifts at 100 and 200, a score of 100 already points to 200; past
        // the last one the other text is shown.
        if (currentEvent.gifts.Find(next => next.score > currentEvent.Score) is { } next) gift.Says("BALL_NEXT_GIFT", $"{currentEvent.Score}", $"{next.score}");
        else gift.Says("BALL_ALL_GIFTS");
        moon.IsInteractable = currentEvent.IsCurrentGameplayRunning();
        boost.Show(currentEvent, canGather: MapView.Run.HasFoes);
    }

    /// <summary>The event has begun the run; its difficulty was chosen after that, and holds from the first room on.</summary>
    protected override void EnterCastle()
    {
        // A new version may have fewer.
        var chosen = Math.Clamp(UserHelper.GetEventDifficulty(currentEvent.internalId).Difficulty, 0, currentEvent.Difficulties.Count - 1);
        // Goes on only with a run that exists and has not begun, so a change of difficulty can't
        // reach a run under way.
        if (currentEvent.GetAccountCastle() is not { HasBegun: false } run) return;
        // The run is entered anew only if the difficulty differs, which keeps rooms already seen.
        // The choice was clamped above: a stored 4 with three difficulties becomes 2. A difficulty
        // of another type adds no levels.
        if (run.difficulty != chosen) run.Enter(currentEvent.castleData, chosen, (currentEvent.Difficulties[chosen] as HeroEventData.Difficulty)?.lvlDelta ?? 0);
        // What was seen once stays.
        User.GetInstance()!.SaveLocally();
    }

    /// <summary>
    /// Replaces the lookup by coins, and with it the base's hiding of the stall when the castle is
    /// closed.
    /// </summary>
    protected override void FollowStall(OpenShopButton stall) => stall.Follow(currentEvent);

    /// <summary>The event tells its end itself.</summary>
    public override void VerifyReset() { }
}
