namespace TinAndThread;

public sealed partial class ShooterGUIManager
{
    const float Margin = 32;

    Label missionTimeText = null!, gemsText = null!, missionTitle = null!, missionStepText = null!, waveCountText = null!, ammoText = null!;
    ProgressBar misisonProgressBar = null!, magazine = null!, skillGauge = null!;
    Image ribbon = null!;
    StackLayout team = null!;
    LayerLayout bottom = null!;
    AutoModeButton auto = null!;
    Button skill = null!;

    /// <param name="pause">Opens the pause menu.</param>
    public static ShooterGUIManager Make(ShooterTheatre theatre, Action pause)
    {
        var gui = new ShooterGUIManager { theatre = theatre, hands = ShooterHands.Of(theatre) };
        var scene = new SceneObject("Hud", gui, gui.hands);
        scene.Add(Ui.Screen("Default", Ui.Safe(gui.TopLeft(), gui.Task(), gui.TopRight(pause), gui.bottom = gui.Bottom())).Object);
        foreach (var toy in theatre.Level.Players) gui.AddPlayerUnit(toy);
        if (theatre.Level.CurrentStep is { } step) gui.OnStepStarted(step);
        return gui;
    }

    StackLayout TopLeft() => Ui.Row(16,
        Chip("mark-clock", missionTimeText = Ui.Text("0:00", Style.Label.Sized(30))),
        Chip("currency-dust", gemsText = Ui.Text("0", Style.Label.Sized(30)))).At(Align.TopLeft, Margin, Margin);

    static Image Chip(string icon, Label text) => Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon(icon, 44), text.Width(86)).Pad(10, 0, 14, 0)).Height(54);

    StackLayout Task()
    {
        missionTitle = Ui.Text("", Style.Title.Sized(40)).Aligned(Align.Centre);
        ribbon = Ui.Piece(Kit.Ribbon(), missionTitle.In((90, 0, 90, 12))).Height(92);
        return Ui.Column(6, ribbon, (misisonProgressBar = Ui.Bar("orange", 0, isThin: true)).Size(420, 20),
            waveCountText = Ui.Text("", Style.Picture.Sized(26)), missionStepText = Ui.Text("", Style.Picture.Sized(24))).Stretched(false).Aligned(Align.Top).At(Align.Top, 0, 18);
    }

    StackLayout TopRight(Action pause) => Ui.Row(20,
        (auto = AutoModeButton.Make(() => Level.Control.IsAuto = !Level.Control.IsAuto)).Named("Auto"),
        Ui.RoundButton("sign-pause", Look.Way, pause).Named("Pause")).At(Align.TopRight, -Margin, 30);

    LayerLayout Bottom()
    {
        team = Ui.Row(14).Aligned(Align.Bottom).At(Align.BottomLeft, Margin, -28);
        magazine = Ui.Bar("orange", 1, isThin: true);
        skillGauge = Ui.Bar("blue", 0, isThin: true);
        var ammo = Ui.Piece(Kit.Slot, Ui.Column(2, (ammoText = Ui.Text("", Style.Hero.Sized(46))).Aligned(Align.Centre), magazine.Height(18)).Pad(18, 6, 18, 12)).Size(200, 104);
        skill = Ui.RoundButton("sign-battle", Look.Reward, () =>
        {
            if (Level.Gunship is { } ship) ship.HitShootButton();
            else if (Level.Leader is { } led) Level.Control.UseSkill(led);
        }, 112);
        var right = Ui.Row(18, ammo, Ui.Column(4, skill, skillGauge.Height(16)).Width(112)).Aligned(Align.Bottom).At(Align.BottomRight, -Margin, -24);
        return Ui.Layers(team, right).Fill();
    }
}
