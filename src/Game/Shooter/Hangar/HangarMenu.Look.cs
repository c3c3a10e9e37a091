namespace TinAndThread;

public sealed partial class HangarMenu
{
    /// <summary>In the picture of the airship: where the basket's edge is, and how far the toys behind it stand apart.</summary>
    const float Wide = 1280, High = 772, Edge = 604, Apart = 112;

    Label teamPowerText = null!, groundedNote = null!;
    CostButton startButton = null!;
    LayerLayout crew = null!;

    [Screen(ScreenType.HANGAR_MENU, IsPassing = true)]
    static SceneObject Template() => Ui.For<HangarMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("HANGAR", MusicEnum.MAIN_MENU);
        menu.teams.AddRange([HangarMenuTeamSection.Make(), HangarMenuTeamSection.Make()]);
        menu.startButton = CostButton.Make("TEAM_START", Look.Go, menu.StartBattle, height: 116, sound: GenericButtonSfxEnum.Start_fight);
        var power = Ui.Row(20, Ui.Text("UNIT_POWER", Style.Note).Wide(), menu.teamPowerText = Ui.Text("", Style.Hero.Sized(46)));
        menu.teamPowerText.Colour = Palette.Gold;
        var board = Ui.Panel(Ui.Row(40,
            Ui.Layers(Titled("HANGAR_GUNS", menu.teams[0]), (menu.groundedNote = Ui.Paragraph("HANGAR_GROUNDED", Style.Picture.Sized(27))).Aligned(Align.Centre).Width(270).At(Align.Centre, 0, -12)), Ui.Colour(Palette.Stitch.WithAlpha(90), 2).Size(4, 190), Titled("HANGAR_CREW", menu.teams[1]),
            Ui.Column(14, power, menu.startButton).Wide()).Pad(4, 16, 0, 0)).Height(300);
        return Ui.Layers(Attic(), Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil).Height(460).Along(Align.Bottom),
            Ui.Safe(menu.Airship().At(Align.Bottom, 0, High - 1080), board.Along(Align.Bottom, (40, 0, 40, 24)))).Fill();
    }).Object;

    static LayerLayout Attic()
    {
        Image Layer(string name) => Ui.Picture("grounds/attic/" + name, 2400, 1080).At(Align.TopLeft, -240, 0);
        return Ui.Layers(Room.Floor(Layer("1-roof"), Layer("2-lumber")), Ui.Colour(new(0x5c1e1650)).Fill(), Ui.Glow(new(0x4cffdfa0)).Size(1700, 1000).At(Align.Top, 0, -170)).Fill();
    }

    /// <summary>It sways a little; whoever is chosen looks over the edge of its basket.</summary>
    LayerLayout Airship()
    {
        crew = Ui.Layers().Fill();
        var ship = Ui.Layers(Ui.Picture("world/airship-ropes", 780, 340).At(Align.TopLeft, Wide / 2 - 390, Edge - 330), Ui.Picture("world/airship-balloon", 1175, 395).At(Align.TopLeft, -57, 11), crew,
            Ui.Picture("world/airship-basket", 880, 210).At(Align.TopLeft, Wide / 2 - 440, Edge - 32)).Size(Wide, High);
        Tween.Value(0, -12, 2.4f, y => ship.Rect.Shift = new(0, y)).Ease(Easing.InOut).Loop(yoyo: true).Of(ship.Object);
        return ship;
    }

    static LayerLayout Titled(string key, HangarMenuTeamSection section) =>
        Ui.Layers(section.buttonParent, Ui.Piece(Kit.Plate, Ui.Text(key, Style.Paper.Sized(25)).Aligned(Align.Centre).In((28, 0))).Height(46).At(Align.Top, 0, -68));

    void ShowCrew()
    {
        foreach (var old in crew.Object.Children.ToArray()) old.DestroyNow();
        var toys = teams[1].TeamConfig.OfType<PlayableUnitConfig>().ToArray();
        for (var i = 0; i < toys.Length; i++) Board(toys[i], (i - (toys.Length - 1) / 2f) * Apart, 60 + 9 * (i % 2), 0.62f);
        if (!HasGuns) return;
        if (teams[0].TeamConfig[0] is { } big) Board(big, 346, 12, 0.78f);
        if (teams[0].TeamConfig[1] is { } lamp) Board(lamp, -352, 18, 0.72f).Figure.FacesLeft = true;
    }

    FigureView Board(PlayableUnitConfig unit, float x, float below, float size)
    {
        var view = Ui.Figure(unit.unitData!.prefabAssetReference!.id, 0, 0);
        var box = view.Figure.Look.Box;
        var (wide, high) = (box.Width * size, -box.Top * size);
        view.Size(wide, high).At(Align.TopLeft, Wide / 2 + x - wide / 2, Edge + below - high);
        view.Figure.HasShadow = false;
        crew.Object.Add(view.Object);
        return view;
    }
}
