/*
 * Holds the frame that climbs have in common and the two screens built on it, the beanstalk and
 * the tower. Make lays out window, camera, map and battle card, and each Template passes in its
 * own headers and parts. Init of the concrete screen then has to set the region of the map, which
 * ClimbMapUi hands on when it starts. Choosing a battle on the map shows it on the card, together
 * with the event if there is one.
 */
namespace TinAndThread;

/// <summary>The map of a climb.</summary>
public sealed class ClimbMapUi : BaseMapUi
{
    /// <summary>
    /// Has to be set before OnStarted, which looks at it once; while it is null no region is
    /// loaded.
    /// </summary>
    public RegionData? Region { get; set; }

    /// <summary>It has one region, whoever owns it.</summary>
    protected override void OnStarted()
    {
        if (Region is not null) OnRegionListLoaded([Region]);
    }

    protected override float LengthOf(RegionData region) => ClimbRegion.HeightOf(region);
}

/// <summary>The screen of a climb: the way up, and what waits on the chosen floor.</summary>
public abstract class ClimbMenu : BaseMenu
{
    const float Side = 32;

    protected ClimbMapUi mapUi = null!;
    protected Image window = null!;
    /// <summary>
    /// Stays null for the beanstalk. The tower sets it in Init, and the header and the battle card
    /// read it.
    /// </summary>
    protected EventData? eventData;

    /// <summary>
    /// The headers in more go between the title and the energy, and parts lie beside the card in
    /// the safe area.
    /// </summary>
    protected static T Make<T>(BattleModeEnum mode, HeaderParam[] more, params SceneObject?[] parts) where T : ClimbMenu, new() => Ui.For<T>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), .. more, new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.musicConfig, menu.disableDuringLoading) = (MusicEnum.MAIN_MENU, false);
        var (camera, card) = (MapCamera.Make(MapCameraAllowedDirections.Vertical), MapBattleCard.Make());
        camera.Upright = (ClimbRegion.Middle, MapBattleCard.Width + Side);
        var screen = Ui.Layers(menu.window = WindowSill.WideWindow(), camera.Fill(), Ui.Fade(Palette.Veil.WithAlpha(170), Palette.Veil.WithAlpha(0)).Height(170).Along(Align.Top),
            Ui.Safe([card.At(Align.BottomRight, -Side, -Side), .. parts])).Fill();
        menu.mapUi = screen.With(new ClimbMapUi { mapCamera = camera, gameMode = mode });
        // The event is read at each choice and not when the screen is built, since Init sets it
        // only later.
        menu.mapUi.BattleSelected += (battle, region) => card.Show(battle, region, menu.eventData);
        return screen;
    });

    public override void InitHeader()
    {
        if (eventData is not null) EventItemComponent.Event = eventData;
        base.InitHeader();
    }

    public override bool IsReadyForDisplay => mapUi.IsReadyForDisplay;
    public override bool AreActionsLocked => mapUi.AreActionsLocked;

    /// <summary>
    /// Gains count up here only after a battle and never for a popup. Gains from another source are
    /// reset as well as refused, so asking this can change the manager's state.
    /// </summary>
    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup)
    {
        if (isPopup || CurrencyIncrementManager.GetInstance() is not { } gains) return false;
        if (gains.GetLatestIncrementSource() == ReceivableSourceEnum.BATTLE) return true;
        gains.ResetIncrements();
        return false;
    }
}

/// <summary>
/// The beanstalk, which has no event: the region comes from the battle history, and a button
/// appears while the player holds a blossom.
/// </summary>
public sealed class MenuMagicBean : ClimbMenu
{
    Button wake = null!;

    /// <summary>What the last leaf of each beanstalk gives: a choice among toys.</summary>
    List<ShopItemData> blossoms = [];

    /// <summary>
    /// The first blossom the player has, in the order of the beanstalks, or null. It decides both
    /// whether the button shows and what WakeToy opens.
    /// </summary>
    ShopItemData? Ripe => blossoms.Find(static blossom => blossom.GetQuantity() > 0);

    [Screen(ScreenType.MAGIC_BEAN)]
    static SceneObject Template()
    {
        // The button is needed to make the menu and its action needs the menu, so the variable
        // comes first. The action reads it only on a tap, when it has long been set.
        MenuMagicBean menu = null!;
        var wake = Ui.Button("BEAN_WAKE", Look.Reward, () => menu.WakeToy(), "mark-gift", 96).At(Align.BottomLeft, 32, -32);
        wake.Object.IsActive = false;
        menu = Make<MenuMagicBean>(BattleModeEnum.MAGIC_BEAN, [], wake.Object);
        (menu.wake, menu.musicConfig) = (wake, MusicEnum.BEAN);
        return menu.Object;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        title = "MAGIC_BEAN_TITLE";
        mapUi.Region = UserInfo.Get()!.GetBattleHistoryManager().GetBeanstalk();
        // Looks at the last battle of each beanstalk only. Loot that is not a simple one, or whose
        // item is not a shop item, falls out here.
        blossoms = [.. GameDataManager.Current!.GetRegionList(BattleModeEnum.MAGIC_BEAN)!.regionList
            .SelectMany(static bean => bean.GetBattleDatas()[^1]!.loots).Select(static loot => (loot.lootData as SimpleLootData)?.itemData).OfType<ShopItemData>()];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The button follows the stock, so it goes again once the last blossom is used.
        this.Follow(() => Ripe is not null, isRipe => wake.Object.IsActive = isRipe);
    }

    void WakeToy()
    {
        // Ripe is looked up again on the tap, and without a blossom nothing opens.
        if (Ripe is { shopData: var choice }) MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(new ShopPurchase(choice, choice.FindSection(), "MAGIC_BEAN")));
    }
}

/// <summary>
/// The tower, which takes its region, title, restrictions and window from the event in the
/// navigation data, and shows the pill of permitted trades only if the event restricts anybody.
/// </summary>
public sealed class FactionTowerMenu : ClimbMenu
{
    ClassTraitList climbers = null!;

    /// <summary>Only there where some must stay below.</summary>
    SceneObject onlyFor = null!;

    [Screen(ScreenType.FACTION_TOWER)]
    static SceneObject Template()
    {
        var climbers = ClassTraitList.Named(46);
        var pill = Ui.Piece(Kit.Pill, Ui.Row(16, Ui.Text("TOWER_ONLY_FOR", Style.Note), climbers).Pad(26, 0, 26, 6)).Height(70).At(Align.TopLeft, 36, 136);
        // A tap beside the trades is not meant for the floor behind.
        pill.TakesFingers = true;
        var menu = Make<FactionTowerMenu>(BattleModeEnum.FACTION_TOWER, [new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT), new(HeaderEnum.INFOS_BUTTON, HeaderSide.LEFT), new(HeaderEnum.MINING_TRY, HeaderSide.RIGHT)], pill.Object);
        (menu.climbers, menu.onlyFor) = (climbers, pill.Object);
        return menu.Object;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (TowerEventNavigationData)navigationData;
        (eventData, mapUi.Region, title) = (entry.towerEventData, entry.towerEventData.Region, entry.towerEventData.TitleKey);
        climbers.Set(entry.towerEventData.GetRestrictionsFilter());
        onlyFor.IsActive = entry.towerEventData.HasRestrictions;
        // An event without a background of its own keeps the picture the window was built with.
        if (entry.towerEventData.BG is { } own) window.Picture = Pictures.Get(own.id);
        EventMenuInterrupt.Watch(this, entry.towerEventData, entry.justStarted);
        // Cleared only after Watch has read it, so the same navigation data doesn't announce a
        // start twice.
        entry.justStarted = false;
    }
}
