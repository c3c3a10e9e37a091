namespace TinAndThread;

/// <summary>The map of the mirror.</summary>
public sealed class MirrorMapUi : BaseMapUi;

/// <summary>Behind the mirror the lords fight again, and each drops the pieces of one toy.</summary>
public sealed class MenuMirror : BaseMenu, IMenuMap
{
    const float Side = 32, PanelWidth = MapBattleCard.Width + Side, Top = 118, Frame = 34;

    static readonly Piece gilt = new("ui/gilt-frame", 100, 6);

    MirrorMapUi mapUi = null!;
    Label timer = null!;
    Button before = null!, after = null!;

    static GameModeConfigData? Mode => GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR);

    public BaseMapUi MapUI => mapUi;
    public BattleModeEnum GameMode => mapUi.GameMode;
    public ScreenType ScreenType => Data!.screenType;
    public override bool IsReadyForDisplay => mapUi.IsReadyForDisplay;
    public override bool AreActionsLocked => mapUi.AreActionsLocked;

    [Screen(ScreenType.MIRROR)]
    static SceneObject Template() => Ui.For<MenuMirror>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.INFOS_BUTTON, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig, menu.disableDuringLoading) = ("MIRROR", MusicEnum.MAIN_MENU, false);
        var (camera, card) = (MapCamera.Make(), MapBattleCard.Make());
        var clock = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("mark-clock", 42), menu.timer = Ui.Text("", Style.Label.Sized(26))).Pad(10, 0, 22, 0)).Height(52);
        var ways = Ui.Layers(
            (menu.before = Ui.RoundButton("nav-back", Look.Way, () => menu.mapUi.GoToNeighbour(-1), 84)).At(Align.BottomLeft, Frame + 20, -Frame - 16),
            (menu.after = Ui.RoundButton("nav-back", Look.Way, () => menu.mapUi.GoToNeighbour(1), 84)).At(Align.BottomRight, -Frame - 20, -Frame - 16));
        var glass = Ui.Layers(
            camera.Fill(),
            Ui.Colour(new(0x182e6e9e)).Fill(),
            Gleam(150, -240), Gleam(46, -90), Gleam(90, 380),
            Ui.Fade(new(0x30e8ffff), new(0x00e8ffff)).Fill()).Clipped(40).Fill(Frame - 6);
        var screen = Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(130)).Fill(),
            Ui.Safe(
                Ui.Layers(
                    glass,
                    Ui.Piece(gilt).Fill(),
                    Knot().At(Align.Top, 0, -24),
                    Knot().At(Align.Bottom, 0, 20),
                    clock.At(Align.TopLeft, Frame + 24, Frame + 18),
                    ways.Fill()).Fill((Side, Top, PanelWidth + 12, Side)),
                card.At(Align.BottomRight, -Side, -32))).Fill();
        menu.after.Icon!.IsMirrored = true;
        menu.mapUi = screen.With(new MirrorMapUi { gameMode = BattleModeEnum.MIRROR, mapCamera = camera, interfacePanel = ways.Object });
        menu.mapUi.BattleSelected += (battle, region) => card.Show(battle, region);
        menu.mapUi.RegionChanged += _ => menu.ShowNeighbours();
        return screen;
    }).Object;

    /// <summary>Light that falls across the glass.</summary>
    static Image Gleam(float width, float x)
    {
        var gleam = Ui.Colour(new(0x1ce8ffff)).Size(width, 1800).At(Align.Centre, x);
        gleam.Rect.Rotation = 32;
        return gleam;
    }

    static Image Knot() => Ui.Picture("ui/gilt-knot", 220, 76);

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup)
    {
        if (isPopup || CurrencyIncrementManager.GetInstance() is not { } gains) return false;
        switch (gains.GetLatestIncrementSource())
        {
            case ReceivableSourceEnum.BATTLE: return true;
            case ReceivableSourceEnum.INSTANT_REPLAY: return false;
            default:
                gains.ResetIncrements();
                return false;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, CheckTime);
    }

    void ShowNeighbours()
    {
        before.Object.IsActive = mapUi.HasNeighbour(-1);
        after.Object.IsActive = mapUi.HasNeighbour(1);
    }

    /// <summary>At the end of its days the mirror is only glass again.</summary>
    void CheckTime()
    {
        if (Mode is not { } mode) return;
        timer.Text = TimeSyncManager.GetTimeString(mode.GetMillisecondsBeforeChange(), upRounded: true) ?? "";
        if (mode.IsOpen || !SceneFieldManager.IsAtRest) return;
        StopRoutines();
        GenericErrorPopup.ShowError("EVENT_INFO_POPUP_TITLE", "MIRROR_CLOSED")?.AddOnPostCloseCallback(() => SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.HOME, needTransition: true));
    }
}
