using SkiaSharp;

namespace TinAndThread;

/// <summary>All that can be climbed, side by side on the window sill.</summary>
public sealed class FactionTowerHubMenu : BaseMenu
{
    const float Width = 1920, Pitch = 314, First = 176;

    /// <summary>Who has moved in: where their feet are, and how tall they are.</summary>
    static readonly (string Look, float X, float Y, float Height)[] guests = [("moth", 640, 330, 110), ("sugar-ant", 330, 804, 70), ("cold-candle", 1276, 806, 100)];

    readonly List<FactionTowerHubElement> elements = [];
    FigureView climber = null!;

    [Screen(ScreenType.FACTION_TOWER_HUB)]
    static SceneObject Template() => Ui.For<FactionTowerHubMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.INFOS_BUTTON, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("TOWERS", MusicEnum.MAIN_MENU);
        var sill = Ui.Layers().Size(Width, 1080);
        foreach (var kind in GameDataManager.Current!.GetRegistryEventData().Records.OfType<TowerEventData>().GroupBy(static tower => tower.towerEventType)) Place(FactionTowerHubElement.Make(kind.MinBy(OpeningOf)));
        Place(FactionTowerHubElement.Make(null));
        foreach (var (look, x, y, height) in guests) sill.Object.Add(Ui.Figure(look, height * 1.2f, height).At(Align.BottomLeft, x - height * 0.6f, y - 1080).Object);
        sill.Object.Add((menu.climber = Ui.Figure(LeadingToy.Look, 170, 150)).At(Align.BottomLeft, 648 - 85, 806 - 1080).Object);
        return Ui.Layers(WindowSill.Wide(), Ui.Safe(sill.At(Align.Bottom))).Fill();

        void Place(FactionTowerHubElement element)
        {
            sill.Object.Add(element.At(Align.BottomLeft, First + menu.elements.Count * Pitch - FactionTowerHubElement.Width / 2, -44));
            menu.elements.Add(element);
        }
    }).Object;

    /// <summary>Of each kind the one that is open stands there, or that opens next.</summary>
    static long OpeningOf(TowerEventData tower) =>
        EventManager.GetInstance()?.FindEventState(tower) is EventData.EventState.RUNNING or EventData.EventState.ENDING ? 0 : EventManager.GetNextOpening(tower) ?? long.MaxValue;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        climber.Look = LeadingToy.Look;
        Repeat(0, 1, () => elements.ForEach(static element => element.Refresh()));
    }
}

/// <summary>A tower, or the magic bean, with its name and how far the player has climbed. Asleep while it is closed.</summary>
public sealed class FactionTowerHubElement : Component
{
    public const float Width = 296;
    const float SignHeight = 118, Foot = 168;

    static readonly SKColor inactiveColor = new(0xff9388c4);

    TowerEventData? tower;
    Image picture = null!, sign = null!;
    Label title = null!, subtitle = null!;
    SceneObject padlock = null!;
    StackLayout icons = null!;

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    /// <param name="tower">None for the magic bean.</param>
    public static FactionTowerHubElement Make(TowerEventData? tower)
    {
        var element = new FactionTowerHubElement { tower = tower };
        var drawing = Pictures.Get(tower?.eventSharedData.icon?.id ?? "world/tower-bean");
        element.picture = Ui.Make(new Image { Picture = drawing }, []).Size(drawing.ViewBox.Width, drawing.ViewBox.Height).At(Align.Bottom, 0, drawing.ViewBox.Bottom - Foot - 84);
        (element.title, element.subtitle) = (Ui.Text("", Style.Paper.Sized(26)).Aligned(Align.Centre).Shrinks(16), Ui.Text("", Style.Paper.Sized(25)).Aligned(Align.Centre).Shrinks(12));
        element.icons = Ui.Row(2);
        foreach (var kind in tower?.Restrictions.GetRestrictionsFilter() ?? []) element.icons.Object.Add(Ui.Picture(kind.icon!.id, 38, 38).Object);
        element.sign = Ui.Piece(Kit.Card, Ui.Column(2, Ui.Row(6, element.icons, element.title.Wide()).Height(44), element.subtitle).Pad(18, 12, 18, 18)).Size(Width, SignHeight).At(Align.Bottom);
        element.padlock = Ui.Icon("sign-lock", 110).At(Align.Bottom, 0, -Foot - 230).Object;
        return Ui.Touchable(element.OnClick, element.picture, element.padlock, element.sign).Size(Width, 860).With(element);
    }

    RegionData Region => tower?.Region ?? History.GetBeanstalk();
    EventData.EventState State => tower is null ? EventData.EventState.RUNNING : EventManager.GetInstance()?.FindEventState(tower) ?? EventData.EventState.NOT_STARTED;

    /// <summary>The name of what opens the door; none once it is open.</summary>
    string? Missing => tower?.eventSharedData.unlockCondtion is { } door && door.ConditionIsLocked() ? door.GetNameLoca()
        : Region.GetBattleDatas().FirstOrDefault()?.GetUnlockConditions().FirstOrDefault(static condition => !History.IsUnlockConditionMet(condition))?.GetBattle()?.GetNameLoca();

    public void Refresh()
    {
        var (missing, isOpen) = (Missing, State is EventData.EventState.RUNNING or EventData.EventState.ENDING);
        var isActive = missing is null && isOpen;
        title.Says(Region.NameLocaKey);
        if (missing is not null) subtitle.Say(() => Missing ?? "");
        else if (isOpen) subtitle.Says("FACTION_TOWER_STEPS_TEXT", $"{History.GetLastBeatenBattleIndex(Region)}/{Region.GetBattleIds().Count}");
        else subtitle.Say(() => EventEntry.OpeningOf(tower!) ?? TextProvider.GetText("FACTION_TOWER_ASLEEP"));
        subtitle.Colour = isActive ? new(0xffc9691a) : new(0xff4e4270);
        picture.Colour = isActive ? SKColors.White : inactiveColor;
        sign.Colour = isActive ? SKColors.White : new(0xffb9aee0);
        padlock.IsActive = missing is not null;
    }

    void OnClick()
    {
        if (Missing is { } missing) PopupManager.NotifyUserLoca("FACTION_TOWER_LOCKED_TEXT", missing);
        else if (tower is null) MenuLoader.BasicMenuOpen(ScreenType.MAGIC_BEAN);
        else if (State is EventData.EventState.RUNNING or EventData.EventState.ENDING) EventManager.GetInstance()!.GoTowerEvent(tower);
        else PopupManager.NotifyUserLoca("FACTION_TOWER_HUB_EXPIRED_NOTIF");
    }
}
