namespace TinAndThread;

public sealed partial class ShooterGUIManager
{
    const float Margin = 32;

    Label missionTimeText = null!, globalBattleTimeText = null!, gemsText = null!, missionTitle = null!, missionStepText = null!, waveCountText = null!;
    ProgressBar misisonProgressBar = null!;
    Image ribbon = null!;
    StackLayout task = null!, corner = null!;
    LayerLayout bottom = null!;
    SceneObject? moveControlUI;
    SceneObject globalTimer = null!;
    Image? skillImage;
    AutoModeButton automodeToggle = null!;
    ShooterPowerupNotice powerupNotice = null!;
    ShooterHint ftueUI = null!;

    /// <param name="pause">Opens the pause menu.</param>
    public static ShooterGUIManager Make(ShooterTheatre theatre, Action pause)
    {
        var gui = new ShooterGUIManager { theatre = theatre, hands = ShooterHands.Of(theatre) };
        var scene = new SceneObject("Hud", gui, gui.hands);
        var isFlying = theatre.Level.Gunship is not null;
        // Both edges lie in the dark, so that what stands there can be read.
        scene.Add(Ui.Screen("Default", Ui.Fade(Palette.Veil.WithAlpha(180), Palette.Veil.WithAlpha(0)).Height(170).Along(Align.Top),
            isFlying ? gui.Gondola() : Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(210)).Height(230).Along(Align.Bottom),
            Ui.Safe(gui.bottom = isFlying ? gui.Cockpit() : theatre.Level.Map.view == ShooterMapData.View.Shelter ? gui.Shelter() : gui.Floor(),
                gui.TopLeft(), gui.task = gui.Task(), gui.corner = gui.TopRight(pause),
                (gui.powerupNotice = ShooterPowerupNotice.Make()).At(Align.Top, 0, 250), (gui.ftueUI = ShooterHint.Make()).At(Align.Bottom, 0, -150))).Object);
        foreach (var toy in theatre.Level.Players) gui.AddPlayerUnit(toy);
        if (theatre.Level.CurrentStep is { } step) gui.OnStepStarted(step);
        gui.Listen(theatre.Level.News);
        return gui;
    }

    StackLayout TopLeft()
    {
        var left = Chip("mark-bell", globalBattleTimeText = Ui.Text("", Style.Label.Sized(30)), 108);
        globalTimer = left.Object;
        return Ui.Row(16, Chip("mark-clock", missionTimeText = Ui.Text("0:00", Style.Label.Sized(30))), left,
            Chip("currency-dust", gemsText = Ui.Text("0", Style.Label.Sized(30)))).At(Align.TopLeft, Margin, Margin);
    }

    static Image Chip(string icon, Label text, float width = 86) => Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon(icon, 44), text.Width(width)).Pad(10, 0, 14, 0)).Height(54);

    StackLayout Task()
    {
        missionTitle = Ui.Text("", Style.Title.Sized(40)).Aligned(Align.Centre);
        ribbon = Ui.Piece(Kit.Ribbon(), missionTitle.In((90, 0, 90, 12))).Height(92);
        var isShelter = Level.Map.view == ShooterMapData.View.Shelter;
        // Behind an edge the foes' faces tell what is left to do.
        return Ui.Column(6, ribbon, (misisonProgressBar = Ui.Bar("orange", 0, isThin: true)).Size(420, 20), isShelter ? enemyListUI = ShelterEnemyListUI.Make() : null,
            waveCountText = Ui.Text("", Style.Picture.Sized(26)), missionStepText = Ui.Text("", Style.Picture.Sized(24))).Stretched(false).Aligned(Align.Top).At(Align.Top, 0, 18);
    }

    StackLayout TopRight(Action pause) => Ui.Row(20,
        (automodeToggle = AutoModeButton.Make(() => Level.Control.IsAuto = !Level.Control.IsAuto)).Named("Auto"),
        Ui.RoundButton("sign-pause", Look.Way, pause).Named("Pause")).At(Align.TopRight, -Margin, 30);

    /// <summary>On the floor: the squad in a row, the magazine, and the skill of whoever is led.</summary>
    LayerLayout Floor()
    {
        teamHud = Ui.Row(18).Aligned(Align.Bottom).At(Align.BottomLeft, Margin + 8, -28);
        return Ui.Layers(teamHud, Ui.Row(22, ammoDisplay = ShooterAmmoDisplay.Make(), skill = ShooterSkillButton.Make(UseSkill)).Aligned(Align.Bottom).At(Align.BottomRight, -Margin, -24)).Fill();
    }

    /// <summary>Behind an edge nothing hides the field, where foes may come up anywhere: all lies below it, and what steps aside on both sides of the toy.</summary>
    LayerLayout Shelter()
    {
        teamHud = Ui.Row(12).Aligned(Align.Bottom).At(Align.BottomRight, -Margin - 500, -22);
        var steps = Ui.Layers(ShelterMoveInputController.Make(hands, ShelterInputDirection.LEFT).At(Align.BottomLeft, Margin, -30), ShelterMoveInputController.Make(hands, ShelterInputDirection.RIGHT).At(Align.BottomLeft, 610, -30)).Fill();
        moveControlUI = steps.Object;
        skillImage = Ui.Picture("shooter/bullet", 96, 96).At(Align.BottomRight, -Margin - 22, -190);
        return Ui.Layers(teamHud, steps, skillImage, Ui.Row(22, ammoDisplay = ShooterAmmoDisplay.Make(), Ui.RoundButton("mark-refresh", Look.Reward, () => Level.Control.Reload(), 140).Named("Reload"))
            .Aligned(Align.Bottom).At(Align.BottomRight, -Margin, -24)).Fill();
    }

    /// <summary>The edge of the basket and its ropes, and the two guns that look over it.</summary>
    LayerLayout Gondola()
    {
        var basket = Ui.Picture("shooter/gondola", 1920, 1080).Fill();
        basket.Fit = ImageFit.Stretch;
        return Ui.Layers(basket).Fill();
    }

    LayerLayout Cockpit()
    {
        var ship = Level.Gunship!;
        var zoom = Ui.Column(12, zoomMin = Zoom("1x", 1), zoomMax = Zoom("2x", 2)).At(Align.Right, -Margin, 20);
        var guns = Ui.Row(24, ship.WeaponA is { } big ? GunshipWeaponHud.Make(ship.UnitOf(Gunship.ActiveWeapon.A)!, big) : null,
            ship.WeaponB is { } lamp ? GunshipWeaponHud.Make(ship.UnitOf(Gunship.ActiveWeapon.B)!, lamp) : null).At(Align.Bottom, 0, -28);
        var all = Ui.Layers(Ui.Make(new GunsRadar { Theatre = theatre }, []).Size(236, 246).At(Align.TopLeft, Margin, 130), zoom,
            Gun(ship.UnitOf(Gunship.ActiveWeapon.A), 0, -14, 176, -8), Gun(ship.UnitOf(Gunship.ActiveWeapon.B), 1, 6, -200, -8), guns).Fill();
        if (ship.WeaponB is not null) all.Object.Add((skill = ShooterSkillButton.Make(() => ship.HitShootButton())).At(Align.BottomRight, -Margin, -24).Object);
        return all;
    }

    /// <summary>It leans out, and jumps back with each shot.</summary>
    FigureView? Gun(AbstractUnitConfig? unit, int number, float turn, float x, float y)
    {
        if (unit is null) return null;
        var view = Ui.Figure(ShooterToys.LookOf(unit), 300, 270).At(number == 0 ? Align.BottomLeft : Align.BottomRight, x, y);
        (view.Figure.HasShadow, view.Figure.FacesLeft, view.Rect.Pivot, view.Rect.Rotation) = (false, number == 1, new(0.5f, 1), turn);
        return guns[number] = view;
    }

    Image Zoom(string text, int level)
    {
        var label = Ui.Text("", Style.Label.Sized(30)).Aligned(Align.Centre);
        label.Text = text;
        var pill = Ui.Piece(Kit.FilterOff, label.Fill());
        pill.Size(92, 64).Object.Add(Ui.Touchable(() => (hands as GunshipHands)?.HitZoomButton(level)).Fill().Object);
        return pill;
    }
}
