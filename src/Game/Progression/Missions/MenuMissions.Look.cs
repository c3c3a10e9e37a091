namespace TinAndThread;

public sealed partial class MenuMissions
{
    SceneObject content = null!, nothing = null!;
    Label missionListTitle = null!;
    MissionListTimer timer = null!;
    MissionPanel missions = null!;
    ChestsContainer chests = null!;

    [Template("menus/MISSIONS")]
    static SceneObject Template() => Ui.For<MenuMissions>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT),
        ];
        (menu.title, menu.musicConfig) = ("MISSIONS", MusicEnum.MAIN_MENU);
        var places = Ui.Column(18).Width(290).At(Align.TopLeft, 32, 232);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(MissionTab.Make), places);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(150)).Fill(),
            Ui.Safe(
                places,
                Ui.Panel(menu.Page(), menu.nothing = Ui.Text("NO_MISSIONS", Style.Heading).Aligned(Align.Centre).Object).Pad(56, 44, 56, 30).Fill((298, 144, 32, 32)))).Fill();
    }).Object;

    StackLayout Page()
    {
        var time = Ui.Text("", Style.Label.Sized(28));
        var clock = Ui.Piece(Kit.Chip, Ui.Row(10, Ui.Icon("mark-clock", 40), time).Pad(14, 0, 24, 0)).Height(52);
        timer = clock.With(new MissionListTimer { timerText = time, container = clock.Object });
        var page = Ui.Column(6,
            Ui.Row(24, (missionListTitle = Ui.Text("", Style.Title)).Wide(), clock).Height(56),
            chests = ChestsContainer.Make(),
            (missions = MissionPanel.Make()).Tall());
        content = page.Object;
        return page;
    }
}
