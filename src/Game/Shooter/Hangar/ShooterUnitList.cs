namespace TinAndThread;

/// <summary>Who can fly along: the toys, and the guns of the airship on a shelf of their own.</summary>
public sealed class ShooterUnitList : TabMenu<ShooterUnitListTab>, IUnitList
{
    public const int Toys = 0, Guns = 1;
    const float HeaderHeight = 206, TitleHeight = 130, TabsWidth = 306, UprightWidth = 24;

    StackLayout tabButtonsContainer = null!;
    LayerLayout side = null!;
    UnitDoors doors = null!;

    [Screen(ScreenType.GUNS_CUSTOM_UNILT_LIST)]
    static SceneObject Template() => Ui.For<ShooterUnitList>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("HEROES", MusicEnum.MAIN_MENU);
        menu.tabButtonsContainer = Ui.Column(22);
        (menu.bar.tabContainter, menu.bar.tabPrefab) = (menu.tabButtonsContainer.Object, new(ShooterUnitListTab.Make));
        menu.AddShelf("HANGAR_TOYS", "figures/bear-medic", GameConstants.UNITS_CLASS_TRAITS);
        menu.AddShelf("HANGAR_GUNS", "figures/cork-cannon", GameConstants.GUNSHIP_WEAPONS_TRAITS);
        var cabinet = Ui.Picture("world/cabinet", 1920, 1080).Fill();
        cabinet.Fit = ImageFit.Cover;
        return Ui.Layers(
            cabinet,
            Ui.Layers([.. menu.tabs.Select(static tab => tab.Page)]).Fill(),
            menu.side = Ui.Layers(Ui.Colour(new(0x801b1440)).Fill(), Ui.Safe(menu.tabButtonsContainer.At(Align.TopLeft, 42, 264)), Upright().Width(UprightWidth).Along(Align.Right)).Width(TabsWidth + UprightWidth).Along(Align.Left),
            Ui.Safe((menu.doors = UnitDoors.Make()).Object)).Fill();
    }).Object;

    /// <summary>Of the same wood as the boards; the tabs stick out from under it.</summary>
    static LayerLayout Upright() => Ui.Layers(Ui.Colour(Palette.Ink).Fill(), Ui.Colour(new(0xff8c5a58)).Fill((3, 0, 3, 0)), Ui.Colour(new(0xffe8b98a)).Width(4).Along(Align.Left, (3, 0, 0, 0)), Ui.Colour(new(0xff643f58)).Width(6).Along(Align.Right, (0, 0, 3, 0)));

    void AddShelf(string title, string icon, TraitEnum traits)
    {
        var tab = CreateTab(null, null, title, new(icon));
        tab.Shelf = UnitShelf.Make(traits, gap: 20);
        tab.Roof = Ui.Fade(new(0xf01b1440), new(0x001b1440));
        tab.Page = Ui.Layers(
            tab.Shelf.Object.Get<ScrollView>()!,
            tab.Roof.Along(Align.Top),
            tab.Shelf.unitFilter.At(Align.TopLeft, TabsWidth + 40, 132)).Fill().Object;
        tab.Page.IsActive = false;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        doors.Init(navigationData);
        var wishes = navigationData as ShooterUnitListMenuData;
        var isOnlyOne = wishes is { hideTabButtons: true };
        side.Object.IsActive = !isOnlyOne;
        if (isOnlyOne) title = wishes!.startingTab == Guns ? "HANGAR_GUNS" : "HANGAR_TOYS";
        foreach (var tab in tabs)
        {
            // Without its neighbours the shelf has the whole cabinet.
            tab.Shelf.RoomAside = isOnlyOne ? 0 : TabsWidth;
            var above = wishes is { hideFilter: true } ? TitleHeight : HeaderHeight;
            tab.Shelf.Fill((0, above, 0, 0));
            tab.Roof.Height(above + 10);
            tab.Shelf.Init(navigationData, tab == tabs[Guns] ? wishes?.gunFilters : null);
        }
        SelectTab(wishes?.startingTab ?? Toys);
    }

    public void SelectTab(int id) => OnSelect(tabs[id]);

    /// <summary>Whoever comes back from a battle finds this shelf, not the first one.</summary>
    public override void OnSelect(ShooterUnitListTab tab)
    {
        base.OnSelect(tab);
        if (Data is ShooterUnitListMenuData entry) entry.startingTab = tabs.IndexOf(tab);
    }

    public Button? GetUnitButton(PlayableUnitData unitData) => tabs.Select(tab => tab.Shelf.unitList.GetUnitButton(unitData)).FirstOrDefault(static button => button is not null);
}

/// <summary>Brings its shelf to the front.</summary>
public sealed class ShooterUnitListTab : Tab
{
    public UnitShelf Shelf { get; set; } = null!;

    /// <summary>Dark under the header: toys vanish there as the shelf moves.</summary>
    public Gradient Roof { get; set; } = null!;

    /// <summary>The shelf with its filter.</summary>
    public SceneObject Page { get; set; } = null!;

    public static ShooterUnitListTab Make() => Bookmark(static (button, title) => new ShooterUnitListTab { button = button, title = title }, width: 270);

    public override void Select()
    {
        Page.IsActive = true;
        base.Select();
    }

    public override void SelectWithoutCallback()
    {
        Page.IsActive = true;
        base.SelectWithoutCallback();
    }

    public override void Unselect()
    {
        Page.IsActive = false;
        base.Unselect();
    }
}
