using System.Numerics;

namespace TinAndThread;

public sealed partial class FireMinigameManager
{
    const string UsualToy = "tilly-tinder";

    Canvas screen = null!;
    FireField air = null!;
    FigureView toy = null!;
    ProgressBar time = null!, breath = null!, fire = null!;
    Image clock = null!;
    Label row = null!, dust = null!, hint = null!;
    Gradient glow = null!;
    Button pause = null!;
    Tween? tired;

    [Template("minigames/fire")]
    public static SceneObject Template() => Ui.For<FireMinigameManager>(game => new SceneObject("MiniGameManager") { game.Page() });

    Canvas Page()
    {
        air = Ui.Make(new FireField(), []).Fill();
        (air.Tapped, air.Landed) = (OnTapped, OnLanded);
        toy = Ui.Figure(UsualToy, 420, 440).At(Align.TopLeft, 90, 330);
        glow = Ui.Glow(Palette.Orange.WithAlpha(190)).Size(760, 760).At(Align.TopLeft, -80, 180);
        glow.Object.IsActive = false;
        screen = Ui.Screen("AboveDefault",
            Room.Of("minigames/fire/room", glow, toy, air, (row = Ui.Text("", Style.Reward.Sized(110) with { Colour = Palette.Gold })).At(Align.TopRight, -120, 170)),
            Ui.Safe(
                (pause = Ui.RoundButton("sign-pause", Look.Way, () => Pausing?.Invoke())).At(Align.TopLeft, 32, 28),
                Ui.Row(-14, clock = Ui.Icon("mark-clock", 92), (time = Ui.Bar("orange", 1, "").Width(560).Height(46))).At(Align.Top, 0, 20),
                Ui.Piece(Kit.Pill, Ui.Row(10, Ui.Icon("currency-dust", 52), (dust = Ui.Text("0", Style.Heading.Sized(32))).Aligned(Align.Right).Width(70)).Pad(14, 0, 26, 4)).Height(64).At(Align.TopRight, -32, 30),
                Ui.Row(40,
                    Ui.Row(6, Ui.Icon("element-wind", 64), breath = Ui.Bar("green", 1, "").Width(340)),
                    Ui.Row(6, Ui.Icon("element-fire", 64), fire = Ui.Bar("red", 0, "").Width(340))).At(Align.BottomLeft, 40, -26),
                (hint = Ui.Text("", Style.Picture.Sized(34))).At(Align.BottomRight, -50, -44)));
        screen.Order = 10;
        screen.Object.IsActive = false;
        return screen;
    }

    void ShowRound()
    {
        pause.Object.IsActive = Pausing is not null;
        if (BattleRunner.instance?.GetPlayers()[0].GetUnits().FirstOrDefault()?.GetUnitConfig()?.GetUnitData()?.AssetName is { } look) toy.Look = look;
        (row.Text, dust.Text, hint.Key) = ("", "0", "FIRE_HINT");
        ShowFatigue(false);
        ShowUltimate(false);
        ShowGauges();
    }

    void ShowGauges()
    {
        time.Value = MathF.Max(0, curTimer / RunTimer);
        time.Label!.Text = $"{MathF.Max(0, curTimer):0.0}";
        breath.Value = curStamina;
        breath.Label!.Text = $"{curStamina * 100:0}%";
        fire.Value = MathF.Min(1, curUltimate);
        fire.Label!.Text = $"{MathF.Min(1, curUltimate) * 100:0}%";
    }

    void ShowThrow(Vector2 at, bool isStrong)
    {
        hint.Text = "";
        toy.Figure.Play("shoot");
        Tween.Start(0.25f, t => toy.Rect.Shift = new Vector2(26 * MathF.Sin(t * MathF.PI), 0)).Unscaled().Of(toy.Object);
    }

    void ShowCombo()
    {
        dust.Text = $"{Score}";
        if (combo > 1)
        {
            row.Text = $"× {combo}";
            Tween.Start(0.2f, t => row.Rect.Scale = new Vector2(1.4f - 0.4f * Easing.Out.At(t))).Unscaled().Of(row.Object);
        }
        else if (row.Text != "") Tween.Start(0.4f, t => row.Rect.Shift = new Vector2(0, 700 * t * t)).Unscaled().Of(row.Object).Then(() => (row.Text, row.Rect.Shift) = ("", default));
    }

    /// <summary>He sits down and fans himself.</summary>
    void ShowFatigue(bool isTired)
    {
        tired?.Kill();
        toy.Rect.Scale = Vector2.One;
        toy.Rect.Shift = default;
        toy.Figure.Mood = isTired ? "tired" : "";
        if (!isTired) return;
        hint.Key = "FIRE_TIRED";
        PlaygroundSounds.Play("battle/sleep", 1.2f);
        tired = Tween.Start(0.5f, t => toy.Rect.Scale = new Vector2(1 + 0.05f * MathF.Sin(t * MathF.PI), 0.88f - 0.05f * MathF.Sin(t * MathF.PI))).Loop().Unscaled().Of(toy.Object);
    }

    void ShowUltimate(bool burns)
    {
        glow.Object.IsActive = burns;
        if (!burns) return;
        hint.Key = "FIRE_BURNS";
        PlaygroundSounds.Play("battle/ultimate");
        air.Shake(4);
    }

    void ShowClockHop()
    {
        PlaygroundSounds.Play("minigames/tick");
        Tween.Start(0.3f, t => clock.Rect.Shift = new Vector2(0, -22 * MathF.Sin(t * MathF.PI))).Unscaled().Of(clock.Object);
    }

    void ShowEnd()
    {
        hint.Key = "FIRE_OVER";
        toy.Figure.Mood = "";
        toy.Figure.Play("cheer");
        PlaygroundSounds.Play("interface/star");
    }
}
