namespace TinAndThread;

/// <summary>The way through the house, region by region.</summary>
public sealed class MenuStory : BaseMenu, IMenuMap
{
    const float Side = 32, PanelWidth = MapBattleCard.Width + Side;

    MapUi mapUi = null!;
    Label regionName = null!, stars = null!;
    Button before = null!, after = null!;
    readonly Image padlock = Ui.Icon("sign-lock", 48).At(Align.TopRight, 8, -8);

    [Screen(ScreenType.STORY_MAP)]
    static SceneObject Template() => Ui.For<MenuStory>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.CHAPTER_BUTTON, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        // The map finds its region by itself, behind the closed curtain.
        (menu.musicConfig, menu.disableDuringLoading) = (MusicEnum.SUB_MENU, false);
        var (camera, card) = (MapCamera.Make(), MapBattleCard.Make());
        var wins = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Picture("ui/star-full", 40, 40), menu.stars = Ui.Text("", Style.Label)).Pad(12, 0, 20, 0)).Height(52);
        var ribbon = Ui.Touchable(menu.TellAboutRegion,
            Ui.Piece(Kit.Ribbon(), (menu.regionName = Ui.Text("", Style.Title.Sized(46))).Aligned(Align.Centre).Shrinks().In((100, 0, 100, 14)))).Size(560, 104);
        var banner = RegionBanner.Make(ribbon.Group(), wins.Group());
        var ways = Ui.Layers(
            (menu.before = Ui.RoundButton("nav-back", Look.Way, () => menu.mapUi.GoToNeighbour(-1), 92)).At(Align.BottomLeft, 32, -32),
            (menu.after = Ui.RoundButton("nav-back", Look.Way, () => menu.mapUi.GoToNeighbour(1), 92)).At(Align.BottomRight, -32, -32));
        var screen = Ui.Layers(
            camera.Fill((0, 0, PanelWidth, 0)),
            Ui.Fade(Palette.Veil.WithAlpha(170), Palette.Veil.WithAlpha(0)).Height(190).Along(Align.Top),
            Ui.Safe(
                Ui.Layers(
                    ribbon.At(Align.Top, 0, 22),
                    banner.At(Align.Top, 0, 12),
                    wins.At(Align.TopLeft, 244, 38),
                    // A house alone would promise the way home.
                    Ui.Button("MAP_WHOLE_HOUSE", Look.Way, static () => MenuLoader.BasicMenuOpen(ScreenType.WORLD_MAP), "nav-house", 76).Width(300).At(Align.TopLeft, 32, 186),
                    ways.Fill()).Fill((0, 0, PanelWidth, 0)),
                card.At(Align.BottomRight, -Side, -32))).Fill();
        menu.after.Icon!.IsMirrored = true;
        menu.after.Object.Add(menu.padlock.Object);
        // Not in the shade of the header.
        ribbon.Lift("AboveDefault", 1);
        banner.Lift("AboveDefault", 2);
        wins.Lift("AboveDefault", 1);
        menu.mapUi = screen.With(new MapUi { mapCamera = camera, regionBanner = banner, interfacePanel = ways.Object });
        menu.mapUi.BattleSelected += (battle, region) => card.Show(battle, region);
        menu.mapUi.RegionChanged += menu.ShowRegion;
        return screen;
    }).Object;

    public BaseMapUi MapUI => mapUi;
    public BattleModeEnum GameMode => mapUi.GameMode;
    public ScreenType ScreenType => Data!.screenType;
    public override bool IsReadyForDisplay => mapUi.IsReadyForDisplay;
    public override bool AreActionsLocked => mapUi.AreActionsLocked;

    /// <summary>A region that was asked for is opened once, not on every way back to this screen.</summary>
    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        if (navigationData is not MenuMapLayerData { regionId: not -1 } asked) return;
        mapUi.ForceRegion = asked.regionId;
        asked.regionId = -1;
    }

    void TellAboutRegion()
    {
        if (mapUi.CurrentRegionData is { } region) PopupManager.OpenPopup(new RegionIntroLayerData(region));
    }

    void ShowRegion(RegionData region)
    {
        regionName.Says(region.NameLocaKey);
        var won = UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummaries().GetValueOrDefault(region.internalId)?.totalStars ?? 0;
        stars.Text = $"{won}/{region.GetBattleIds().Count * BattleStars.Most}";
        before.Object.IsActive = mapUi.HasNeighbour(-1);
        after.Object.IsActive = mapUi.HasNeighbour(1);
        padlock.Object.IsActive = !mapUi.IsNeighbourOpen(1);
    }
}
