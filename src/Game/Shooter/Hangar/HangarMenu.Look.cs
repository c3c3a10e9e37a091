namespace TinAndThread;

public sealed partial class HangarMenu
{
    Label teamPowerText = null!;
    CostButton startButton = null!;
    StackLayout crew = null!;

    [Screen(ScreenType.HANGAR_MENU, IsPassing = true)]
    static SceneObject Template() => Ui.For<HangarMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("HANGAR", MusicEnum.MAIN_MENU);
        menu.teams.AddRange([HangarMenuTeamSection.Make(), HangarMenuTeamSection.Make()]);
        var window = Ui.Picture("world/hero-window", 1920, 1080).Fill();
        window.Fit = ImageFit.Cover;
        menu.startButton = CostButton.Make("TEAM_START", Look.Go, menu.StartBattle, height: 116, sound: GenericButtonSfxEnum.Start_fight);
        var power = Ui.Row(20, Ui.Text("UNIT_POWER", Style.Note).Wide(), menu.teamPowerText = Ui.Text("", Style.Hero.Sized(44)));
        var board = Ui.Panel(Ui.Row(34,
            Ui.Column(8, Ui.Text("HANGAR_GUNS", Style.Note), menu.teams[0].buttonParent),
            Ui.Column(8, Ui.Text("HANGAR_CREW", Style.Note), menu.teams[1].buttonParent),
            Ui.Column(14, power, menu.startButton).Wide())).Height(340);
        return Ui.Layers(window, Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil).Height(620).Along(Align.Bottom),
            Ui.Safe((menu.crew = Ui.Row(10).Aligned(Align.Bottom)).At(Align.Bottom, 0, -390), board.Along(Align.Bottom, (40, 0, 40, 24)))).Fill();
    }).Object;

    void ShowCrew(IEnumerable<PlayableUnitConfig?> units)
    {
        foreach (var old in crew.Object.Children.ToArray()) old.DestroyNow();
        foreach (var unit in units.OfType<PlayableUnitConfig>()) crew.Object.Add(Ui.Figure(unit.unitData!.AssetName, 260, 360).Object);
    }
}
