namespace TinAndThread;

public sealed partial class MenuMissions
{
    SceneObject content = null!, nothing = null!;
    Label missionListTitle = null!;
    MissionListTimer timer = null!;
    MissionPanel missions = null!;
    ChestsContainer chests = null!;
    MissionUnlockHeader unlockHeader = null!;
    Button seasonTab = null!;
    Label seasonTitle = null!;
    Image seasonIcon = null!;
    Badge seasonBadge = null!;

    [Screen(ScreenType.MISSIONS)]
    static SceneObject Template() => Ui.For<MenuMissions>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("MISSIONS", MusicEnum.MAIN_MENU);
        var places = Ui.Column(18).Pad(0, 20, 0, 10);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(MissionTab.Make), places);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(150)).Fill(),
            Ui.Safe(
                Ui.Scroll(places).Width(290).Along(Align.Left, (32, 212, 0, 216)),
                menu.SeasonTab().Size(248, 150).At(Align.BottomLeft, 32, -48),
                Ui.Panel(menu.Page(), menu.nothing = Ui.Text("NO_MISSIONS", Style.Heading).Aligned(Align.Centre).Object).Pad(56, 44, 56, 30).Fill((298, 144, 32, 32)))).Fill();
    }).Object;

    /// <summary>A way to another page.</summary>
    Button SeasonTab()
    {
        seasonTitle = Ui.Text("", Style.Label.Sized(28)).Shrinks();
        (seasonTitle.Wraps, seasonTitle.MostLines) = (true, 2);
        seasonBadge = Badge.Count(new Badge()).At(Align.TopRight, 8, -10);
        seasonTab = Ui.Button(null, Look.Way, OpenSeasonPass, height: 150);
        seasonTab.Content!.Object.Add((seasonIcon = Ui.Make(new Image(), []).Size(78, 78)).Object);
        seasonTab.Content.Object.Add(seasonTitle.Width(116).Height(90).Object);
        seasonTab.Object.Add(seasonBadge.Object);
        return seasonTab;
    }

    StackLayout Page()
    {
        timer = MissionListTimer.Chip();
        var page = Ui.Column(6,
            Ui.Row(24, (missionListTitle = Ui.Text("", Style.Title)).Wide(), timer.Container).Height(56),
            unlockHeader = MissionUnlockHeader.Make(OnUnlockHeaderButton),
            chests = ChestsContainer.Make(),
            (missions = MissionPanel.Make()).Tall());
        content = page.Object;
        return page;
    }
}
