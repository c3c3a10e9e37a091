/*
 * Shows face, name, life and attack of the unit whose turn it is, and slides in and out from
 * below. Make builds the nodes and hands them to the small displays that fill them. Show asks for
 * the portrait first and fills in the rest only in its callback, so the parts change together.
 * Slide then moves the panel, and does nothing when it is already where it should be.
 */
namespace TinAndThread;

/// <summary>Who has the turn of the player's side, large enough to read.</summary>
public sealed class ActingUnitPanel : UiBehaviour
{
    const float Face = 148, Texts = 300, Gap = 26, ComeTime = 0.22f, Below = 220;

    /// <summary>
    /// 148 + 26 + 300 = 474.
    /// </summary>
    public const float Width = Face + Gap + Texts;

    HudUnitDisplay display = null!;
    HudClassIconList classes = null!;
    HudPanelLifeBar life = null!;
    HudPanelAttack attack = null!;
    Label unitName = null!;
    /// <summary>
    /// The unit last asked for, which may still be waiting for its portrait; late callbacks are
    /// measured against it.
    /// </summary>
    Unit? acting;
    Tween? motion;
    /// <summary>
    /// Starts as shown, so that a first Show with null really slides the panel away instead of
    /// returning early.
    /// </summary>
    bool isShown = true;

    public static ActingUnitPanel Make() => Ui.For<ActingUnitPanel>(panel =>
    {
        var ground = Ui.Colour(Palette.Felt).Fill();
        var (background, portrait) = (LoadedImage.Cover(), LoadedImage.Icon(Face, Face));
        // The negative inset lets the rim reach 7 beyond the face, and the brass 3, so both are
        // seen as rings around it.
        var rim = Ui.Colour(Palette.Ink, Face).Fill(-7);
        var brass = Ui.Colour(Palette.Brass, Face).Fill(-3);
        var face = Ui.Layers(rim, brass, Ui.Layers(ground, background, portrait).Fill().Clipped(Face / 2)).Size(Face, Face);
        panel.display = face.With(new HudUnitDisplay { changeColorForClass = [ground], background = background, unitPortrait = portrait });
        var icons = Ui.Row(-10).At(Align.TopLeft, -12, -10);
        panel.classes = icons.With(new HudClassIconList { iconSize = 50 });
        face.Object.Add(icons);

        Label hp, strength;
        var bar = Ui.Bar("green", 1).Width(Texts);
        // Over the upper edge, so that the colour of the life stays in sight.
        var shield = Ui.Bar("blue", 0, isThin: true).Height(14).Along(Align.Top, (0, -2, 0, 0));
        shield.Get<Image>()!.IsEnabled = false;
        bar.Object.Add(shield);
        var text = Ui.Column(6,
            panel.unitName = Ui.Text("", Style.Picture.Sized(34)).Shrinks(26),
            bar,
            Ui.Row(8,
                hp = Ui.Text("", Style.Picture.Sized(23)).Wide(),
                Ui.Icon("sign-battle", 32), strength = Ui.Text("", Style.Picture.Sized(23)))).Width(Texts);
        panel.life = text.With(new HudPanelLifeBar { animSpeed = 0.004f, slider = bar, shieldSlider = shield, lifeText = hp });
        panel.attack = text.With(new HudPanelAttack { atkText = strength });
        return Ui.Row(Gap, face, text);
    });

    /// <summary>None slides it away. Name, numbers and face change together, so that nobody wears another one's.</summary>
    public void Show(Unit? unit)
    {
        // Set before Init, because the callback compares with it and could come at once.
        acting = unit;
        if (unit is null) Slide(isIn: false);
        else display.Init(unit, () =>
        {
            // If the portrait of A arrives after B or nobody was asked for, A is dropped;
            // otherwise the old unit would overwrite the new one or bring the panel back.
            if (acting != unit) return;
            classes.Init(unit);
            life.Show(unit);
            attack.Show(unit);
            unitName.Text = unit.GetUnitConfig()?.GetUnitData()?.GetNameLoca() ?? "";
            Slide(isIn: true);
        });
    }

    void Slide(bool isIn)
    {
        if (isShown == isIn) return;
        isShown = isIn;
        // The running motion has to stop, or two tweens would pull at the same shift.
        motion?.Kill();
        // Starts from the present shift, so turning round halfway makes no jump. Unscaled keeps
        // its pace independent of the game's time scale.
        motion = Tween.Value(Rect.Shift.Y, isShown ? 0 : Below, ComeTime, y => Rect.Shift = new(0, y)).Ease(isShown ? Easing.Out : Easing.In).Unscaled().Of(Object);
    }
}
