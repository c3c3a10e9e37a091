/*
 * Init reads the classes of both teams, and ShowStats fills the page for one of them; a tap on a
 * side calls ShowStats again. Each call throws the old tiles away and builds new ones from the
 * class counts, the highest count and the team's index. That index is 0 for allies and 1 for
 * enemies, and it picks the player, the bonuses and the tab alike, so the two side buttons must be
 * made in that order.
 */
namespace TinAndThread;

/// <summary>Explains the blessings that the classes of both teams give.</summary>
public sealed class DivineAuraPopup : BasePopup
{
    public sealed class NavigationData(ClassEnum[]? classesAllies, ClassEnum[]? classesEnemies, BattleModeEnum gameMode, bool showlAllies = true)
        : NavigationLayerData(SceneType.BATTLE, ScreenType.DIVINE_AURA_POPUP)
    {
        public ClassEnum[]? classesAllies = classesAllies, classesEnemies = classesEnemies;
        public BattleModeEnum gameMode = gameMode;
        public bool showlAllies = showlAllies;
    }

    public Button AlliesButton = null!, EnemiesButton = null!;
    readonly TabPanelBasic tabs = new();
    GridLayout allElementDescription = null!;
    SceneObject activeElement = null!, divineAuraActiveBonus = null!, sides = null!;
    Label activeTitle = null!;
    UniqueElementDescription uniqueElementDescription = null!;
    /// <summary>
    /// Kept from Init, because a later tap on a side reads them again. They are never null: a
    /// missing list becomes an empty one.
    /// </summary>
    ClassEnum[] allies = [], enemies = [];
    BattleModeEnum gameMode;

    [Screen(ScreenType.DIVINE_AURA_POPUP)]
    static Appear Template() => Ui.For<DivineAuraPopup>(popup => Ui.Popup("DIVINE_AURA", width: 1240, close: popup.OnReturnButton, content: Ui.Column(22,
        popup.sides = Ui.Row(20,
            popup.AlliesButton = popup.Side("DIVINE_AURA_ALLIES", true),
            popup.EnemiesButton = popup.Side("DIVINE_AURA_ENEMIES", false)).Aligned(Align.Centre),
        Ui.Row(24,
            Ui.Piece(Kit.Window("violet"), LightRays.Inside(default), Ui.Column(14,
                popup.activeElement = Ui.Make(new CenteredGridLayout { CellSize = new(124, 78), Spacing = new(10), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 4 }, []).Aligned(Align.Centre),
                popup.activeTitle = Ui.Text("DIVINE_AURA_ACTIVE", Style.Label.Sized(27)).Aligned(Align.Centre),
                popup.divineAuraActiveBonus = Ui.Make(new CenteredGridLayout { CellSize = new(252, 54), Spacing = new(8), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 2 }, []).Aligned(Align.Centre)).Aligned(Align.Centre).Pad(20, 24, 20, 24)).Share(),
            Ui.Piece(Kit.Card, popup.uniqueElementDescription = UniqueElementDescription.Make()).Share()).Stretched(),
        Heading("DIVINE_AURA_EACH"),
        Ui.Piece(Kit.Card, (popup.allElementDescription = Ui.Grid(2, new(536, 60), 10)).Pad(28, 14, 28, 22))))).Get<Appear>()!;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var aura = (NavigationData)navigationData;
        (allies, enemies, gameMode) = (aura.classesAllies ?? [], aura.classesEnemies ?? [], aura.gameMode);
        ShowStats(aura.showlAllies);
        // Without two teams there is nothing to switch between, so the row of buttons is hidden
        // and the side that was asked for stays.
        sides.IsActive = allies.Length > 0 && enemies.Length > 0;
    }

    public void ShowStats(bool showAllies)
    {
        var (masks, teamId) = showAllies ? (allies, 0) : (enemies, 1);
        // The old tiles must go before new ones are added, or both teams would be listed together.
        // ToArray walks a copy, so destroying a child can't upset the loop.
        foreach (var list in new[] { activeElement, divineAuraActiveBonus, allElementDescription.Object })
            foreach (var shown in list.Children.ToArray()) shown.DestroyNow();

        // A unit counts once for each class in its mask: one unit with classes A and B and another
        // with only A give A 2 and B 1, and so a highest count of 2.
        var counts = CountClasses(masks);
        // Zero means that no blessing is reached. The first test also keeps Max away from an empty
        // list, where it would throw.
        var highest = counts.Count == 0 || !HasAura(teamId) ? 0 : counts.Max(static entry => entry.Count);
        foreach (var text in AuraBonuses.GetActive(masks, highest, teamId, gameMode)) divineAuraActiveBonus.Add(Ui.Text(text, Style.Heading with { Colour = Palette.Gold }).Aligned(Align.Centre).Shrinks(20));
        // What most elements give has no number: then there is nothing to add up.
        activeTitle.Object.IsActive = divineAuraActiveBonus.Children.Count > 0;
        foreach (var (unitClass, count) in counts) activeElement.Add(ActiveDivineElement.Make()).Init(unitClass, count);
        uniqueElementDescription.Init(highest, teamId, gameMode);
        // Lists all classes, also those that the team lacks, unlike the tiles above, which show
        // only what was counted.
        foreach (var unitClass in Enum.GetValues<ClassEnum>()) allElementDescription.Object.Add(ElementBonusDescription.Make()).Init(unitClass, teamId, gameMode);
        // Init gets here without a tap on a tab, so the tab of the shown team is marked here and
        // not in the click handler.
        tabs.SelectWithoutCallback(tabs.tabs[teamId]);
    }

    /// <summary>Only those who were there at the start of the battle.</summary>
    static bool HasAura(int teamId) => BattleRunner.instance?.GetPlayers()[teamId].battleLibPlayer.currentTeam is null or 0;

    /// <summary>
    /// The tab goes to the end of the list, so the first call makes index 0 and the second index 1,
    /// as ShowStats expects. The click handler remembers its own side.
    /// </summary>
    Button Side(string title, bool isOfAllies)
    {
        var tab = Tab.Pill();
        tab.Init(title, null);
        tab.button.Clicked += () => ShowStats(isOfAllies);
        tabs.tabs.Add(tab);
        return tab.button.Width(300);
    }

    /// <summary>In the order in which the classes are met.</summary>
    public static List<(ClassEnum Class, int Count)> CountClasses(IEnumerable<ClassEnum> masks) =>
        [.. masks.SelectMany(static mask => Enum.GetValues<ClassEnum>().Where(unitClass => (mask & unitClass) != 0)).GroupBy(static unitClass => unitClass).Select(static same => (same.Key, same.Count()))];

    static Label Heading(string key) => Ui.Text(key, Style.Note);
}
