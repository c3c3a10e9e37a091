namespace TinAndThread;

/// <summary>The album of a season: every stamp of the night fills it.</summary>
public sealed class MenuSeasonPass : BaseMenu
{
    public sealed class NavigationData(MissionListData missionList, EventData? eventData = null, bool openPremiumRewards = false, ScreenType screen = ScreenType.SEASON_PASS) : NavigationLayerData(SceneType.MENU, screen)
    {
        /// <summary>Whose album it is; none for that of the season.</summary>
        public EventData? eventData = eventData;

        /// <summary>What the pass brings is shown at once, with its price; not again when the player comes back.</summary>
        public bool openPremiumRewards = openPremiumRewards;
        public MissionListData missionList = missionList;
    }

    const float LabelWidth = 236, Margin = 22;

    static readonly PictureReference usualBg = new("world/home-shelf");

    PassMissionPanel missionPanel = null!;
    LoadedImage bg = null!, passIcon = null!;
    Label passName = null!;
    Image bgFade = null!;

    [Screen(ScreenType.SEASON_PASS), Screen(ScreenType.EVENT_PASS), Screen(ScreenType.PVP_EVENTPASS)]
    static SceneObject Template() => Ui.For<MenuSeasonPass>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        menu.musicConfig = MusicEnum.MAIN_MENU;
        return Ui.Layers(
            Room.Floor(menu.bg = LoadedImage.Icon(Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.TopLeft)),
            (menu.bgFade = Ui.Colour(Palette.Veil)).Fill(),
            Ui.Safe(Ui.Panel(menu.Page()).Pad(56, 32, 54, 18).Fill((32, 144, 32, 32)))).Fill();
    }).Object;

    /// <summary>An open album: two pages, bound where the numbers are.</summary>
    StackLayout Page()
    {
        var (timer, progress, levels) = (MissionListTimer.Chip(), CurrentMission.Make(), Ui.Row(0));
        var unlock = Ui.Button("PASS_UNLOCK", Look.Reward, () => missionPanel.ActivateButton(), height: 68);
        var scroll = Ui.ScrollAcross(levels.Pad(20, 0, 40, 0));
        missionPanel = scroll.With(new PassMissionPanel
        {
            container = levels.Object, pathPrefab = new(Way), stepPrefab = new(() => PassStep.Make(missionPanel, missionPanel.ActivateButton)),
            scrollRect = scroll, timer = timer, uiCurrentMission = progress, shopButton = unlock.Object,
        });
        var name = Style.Paper.Sized(28);
        float height = PassReward.Height * 2 + PassStep.RingSize + PassStep.Apart * 2, page = (height - PassStep.RingSize) / 2 + Margin;
        Image free = Ui.Piece(Kit.Card).Height(page).Along(Align.Top, -Margin), premium = Ui.Piece(Kit.Card).Height(page).Along(Align.Bottom, -Margin);
        premium.Colour = Palette.Gold;
        return Ui.Column(0,
            Ui.Row(24, progress, Ui.Space(), timer.Container).Height(96),
            Ui.Space(),
            Ui.Layers(free, premium,
                Ui.Row(10,
                    Ui.Column(PassStep.Apart * 2 + PassStep.RingSize,
                        Track(Ui.Picture("ui/icon-mark-gift", 120, 120), Ui.Text("PASS_FREE", name)), Track(passIcon = LoadedImage.Icon(120, 120), passName = Ui.Text("", name), unlock)).Width(LabelWidth),
                    scroll.Wide().Height(height))).Height(height),
            Ui.Space(),
            ScrollIndicator.Across(scroll).Pad(LabelWidth + 10, Margin, 0, 0));
    }

    /// <summary>Takes little room between the cards, and reaches from ring to ring.</summary>
    static StripPath Way()
    {
        const float apart = 30;
        var way = StripPath.Line(apart);
        way.Transform.Scale = new((PassReward.Width - PassStep.RingSize + apart) / apart, 1);
        return way;
    }

    static StackLayout Track(Component picture, Label title, Button? button = null) =>
        Ui.Column(6, picture.In(0), title.Aligned(Align.Centre).Shrinks(), button).Aligned(Align.Centre).Height(PassReward.Height);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (NavigationData)navigationData;
        Show(entry.missionList, entry.eventData);
        missionPanel.SeasonEnded += ShowNewSeason;
        if (entry.openPremiumRewards) After(0, missionPanel.ActivateButton);
        entry.openPremiumRewards = false;
    }

    void Show(MissionListData list, EventData? eventData = null)
    {
        title = list.listName;
        bg.LoadIcon(list.customBg ?? usualBg);
        bgFade.Colour = (list.customBgFade ?? Palette.Veil).WithAlpha(150);
        if (list.missions[1].passItem is { } pass)
        {
            passIcon.LoadIcon(pass.iconRef);
            passName.Says(pass.nameLoca);
        }
        missionPanel.Init(list, eventData);
    }

    /// <summary>The old album closes under the player's eyes; what lies open over it belonged to it.</summary>
    void ShowNewSeason()
    {
        while (MenuManager.GetInstance()?.ActivePopup is PassPurchasePopup popup) popup.ForceClose();
        if (Data!.screenType != ScreenType.SEASON_PASS)
        {
            Notify("SEASON_PASS_ENDED");
            Back();
            return;
        }
        if (UserInfo.Get()!.GetMissionsStatusManager().GetCurrentSeasonPass() is not { } season)
        {
            Notify("SEASON_PASS_ENDED");
            return;
        }
        Notify("SEASON_PASS_NEW");
        Show(season);
        headerInstance?.SetTitle(title);
    }

    /// <summary>A new toy may be on its way.</summary>
    public override void Back()
    {
        if (!missionPanel.IsCollecting) base.Back();
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;
}
