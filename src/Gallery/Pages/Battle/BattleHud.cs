namespace TinAndThread.Gallery;

/// <summary>What stands round a battle: whose turn it is, the wave, the skills.</summary>
static class BattleHud
{
    public static void Place(IReadOnlyList<Fighter> fighters)
    {
        var bars = Ui.Screen("Default");
        foreach (var fighter in fighters) bars.Object.Add(LifeBar.Make(fighter).Object);
        World.Current.Scenes.Place(bars);
        World.Current.Scenes.Place(Ui.Screen("AboveDefault",
            Ui.Picture("ui/shade-top", 1920, 170).Along(Align.Top),
            Ui.Picture("ui/shade-bottom", 1920, 230).Along(Align.Bottom),
            Ui.Safe(
                Ui.Piece(Kit.Pill, Ui.Row(14, Ui.Text("Wave 2/3", Style.Heading.Sized(28))).Pad(28, 0, 28, 0)).Height(60).At(Align.TopLeft, 32, 40),
                Ui.Ribbon("Your turn", size: 38).At(Align.Top, 0, 28),
                Ui.Row(20,
                    Ui.RoundButton("sign-fast", Look.Second),
                    Ui.RoundButton("sign-play", Look.Second),
                    Ui.RoundButton("sign-pause", Look.Way)).At(Align.TopRight, -32, 30),
                Speaker(),
                Ui.Row(28, Skill("skill-shot", Look.Danger), Skill("skill-burn", Look.Reward), Skill("skill-shield", Look.Second), Ui.Picture("ui/ultimate-ready", 176, 176)).At(Align.BottomRight, -32, -28))));
    }

    static StackLayout Speaker() => Ui.Row(24,
        Ui.Layers(Ui.Colour(Palette.Felt).Fill(), Ui.Picture("faces/tin-soldier", 140, 140)).Size(140, 140).Clipped(70),
        Ui.Column(6,
            Ui.Text("Captain Corky", Style.Picture.Sized(32)),
            Ui.Bar("green", 0.84f).Width(300),
            Ui.Text("4,620 / 5,500", Style.Note.Sized(22)))).At(Align.BottomLeft, 32, -28);

    static Button Skill(string icon, ButtonLook look) => Ui.Button(null, look, icon: icon, height: 124).Width(124);
}
