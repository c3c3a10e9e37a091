/*
 * Builds the screen of the fire training and turns what the rules decide into pictures, words and
 * sounds. Page makes the widgets, keeps them in fields and ties the taps, hits and misses of the
 * field to their handlers. StartRound then calls ShowRound to set everything back, OnFrame calls
 * UpdateHUD while the training runs, and the other Show methods answer single events. They read
 * timer, breath and fire without changing them, but ShowUltimate also stops or restarts the row of
 * hits, on which the gain of fire depends.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread;

public sealed partial class FireMinigameManager
{
    const string UsualToy = "tilly-tinder";
    const float NewsTime = 1.8f;

    static readonly Picture speck = Pictures.Get("ui/icon-currency-dust");
    /// <summary>
    /// Used when no toy of a team is there to train. With the usual modifier of 1.25 a throw costs
    /// 775, so without refill the fifth one empties the 3720.
    /// </summary>
    static readonly UnitStats usualStats = new() { attack = 620, stamina = 3720, critRate = 15, critDamage = 50 };

    Canvas screen = null!;
    FireField air = null!;
    FireMinigameTrainingCharacter character = null!;
    FireMinigameComboDisplay comboDisplay = null!;
    ProgressBar time = null!, breath = null!, fire = null!;
    Flight flight = null!;
    Image dustSign = null!, clock = null!, breathSign = null!, fireSign = null!, news = null!, objectToDestroy = null!;
    Label dust = null!, cry = null!, newsText = null!, objectsDestroyedText = null!;
    Button pause = null!;
    Tween? newsMotion;
    /// <summary>
    /// Rises as the specks land, while Score is raised at the hit, so the sign may lag behind it.
    /// </summary>
    int counted;

    [Template("minigames/fire")]
    public static SceneObject Template() => Ui.For<FireMinigameManager>(game => new SceneObject("MiniGameManager") { game.Page() });

    Canvas Page()
    {
        air = Ui.Make(new FireField(), []).Fill();
        (air.Tapped, air.Destroyed) = (OnTapped, OnItemDestroyed);
        var toy = Ui.Figure(UsualToy, 420, 440).At(Align.Bottom);
        var glow = Ui.Glow(Palette.Orange.WithAlpha(190)).Size(760, 760).At(Align.TopLeft, -80, 180);
        character = new(toy, glow);
        var row = Ui.Text("", Style.Reward.Sized(110) with { Colour = Palette.Gold }).Aligned(Align.Centre).Width(380).At(Align.TopRight, 0, 170);
        row.Rect.Rotation = -8;
        comboDisplay = new(row);
        // The delegate binds to the object that is there now, so comboDisplay must be made before
        // this line.
        air.Missed = comboDisplay.CancelCombos;
        cry = Ui.Text("FIRE_BURNS", Style.Reward.Sized(92) with { Colour = Palette.Gold }).Aligned(Align.Centre).Shrinks(60).Width(560).At(Align.TopLeft, 20, 170);
        screen = Ui.Screen("AboveDefault",
            Ui.Veil(0),
            Room.Stage("minigames/fire/room", glow, Ui.Layers(toy).Size(420, 440).At(Align.TopLeft, 90, 330), air, row, cry),
            Ui.Safe(
                (pause = Ui.RoundButton("sign-pause", Look.Way, () => Pausing?.Invoke())).At(Align.TopLeft, 32, 28),
                Ui.Row(-14, clock = Ui.Icon("mark-clock", 92), (time = Ui.Bar("orange", 1, "").Width(560).Height(46))).At(Align.Top, 0, 20),
                Ui.Piece(Kit.Pill, Ui.Row(10, dustSign = Ui.Icon("currency-dust", 52), (dust = Ui.Text("0", Style.Heading.Sized(32))).Aligned(Align.Right).Width(70)).Pad(14, 0, 26, 4)).Height(64).At(Align.TopRight, -32, 30),
                Ui.Row(40,
                    Ui.Row(6, breathSign = Ui.Icon("element-wind", 64), breath = Ui.Bar("green", 1, "").Width(340)),
                    Ui.Row(6, fireSign = Ui.Icon("element-fire", 64), fire = Ui.Bar("red", 0, "").Width(340))).At(Align.BottomLeft, 40, -26),
                Ui.Row(16,
                    news = Ui.Piece(Kit.Tag("red"), (newsText = Ui.Text("", Style.Picture.Sized(32))).In((26, 6, 26, 12))),
                    Ui.Piece(Kit.Pill, Ui.Row(8, objectToDestroy = Ui.Make(new Image(), []).Size(66, 62), (objectsDestroyedText = Ui.Text("", Style.Heading.Sized(40) with { Colour = Palette.Gold })).Aligned(Align.Centre).Width(50)).Pad(14, 0, 20, 4)).Height(76)).At(Align.BottomRight, -40, -22)),
            flight = Ui.Make(new Flight(), []).Fill());
        screen.Order = 10;
        // Stays hidden until StartRound calls Cover.
        screen.Object.IsActive = false;
        return screen;
    }

    /// <summary>
    /// Needs SetRoundValues to have run, since UpdateHUD divides by maxStamina, which is at least 1
    /// only from then on.
    /// </summary>
    void ShowRound()
    {
        // Looked at once a round: a Pausing set later shows its button only from the next round
        // on.
        pause.Object.IsActive = Pausing is not null;
        character.Look = Trainee?.GetUnitConfig()?.GetUnitData()?.Look ?? UsualToy;
        character.Rest();
        comboDisplay.Reset();
        cry.Object.IsActive = false;
        flight.Clear();
        (dust.Text, counted) = ("0", 0);
        Tell(TextProvider.GetText("FIRE_HINT"), stays: true);
        UpdateHUD();
    }

    /// <summary>Numbers are cut, not rounded: full is only what is full.</summary>
    void UpdateHUD()
    {
        time.Value = curTimer / runTimer;
        // Cut to tenths, 19.97 becomes 19.9. The last frame can end below zero, and without Max
        // -0.01 would show as -0.1.
        time.Label!.Text = $"{(MathF.Floor(MathF.Max(0, curTimer) * 10) / 10).ToString("0.0", TextProvider.NumberFormat)}/{runTimer:0}";
        breath.Value = curStamina / maxStamina;
        breath.Label!.Text = $"{Whole(curStamina)}/{Whole(maxStamina)}";
        fire.Value = curUltimate;
        fire.Label!.Text = TextProvider.GetText("UNIT_PERCENT", $"{MathF.Floor(curUltimate * 100)}");
        var pulse = 0.5f + 0.5f * MathF.Sin((float)Clock.UnscaledTime * 12);
        // What is nearly there, or nearly gone, asks for a look.
        fireSign.Rect.Scale = new Vector2(1 + 0.16f * pulse * (curUltimate > 0.8f ? 1 : 0));
        // Pulses when the breath no longer covers two throws, below 1550 at a cost of 775.
        breathSign.Rect.Scale = new Vector2(1 + 0.16f * pulse * (curStamina < throwCost * 2 ? 1 : 0));
    }

    static string Whole(float amount) => MathF.Floor(amount).ToString("n0", TextProvider.NumberFormat);

    /// <summary>What comes next, and how many of them.</summary>
    void UpdateObjectTypeDisplay(FireMinigameDestructibleObject thing)
    {
        objectToDestroy.Picture = thing.Picture;
        // The count and IsFirstItem belong to the item last drawn from the list, so GetNextItem
        // has to come first. Null means that the kind has no limit.
        objectsDestroyedText.Text = dropItemList.LeftOfThisKind is { } left ? $"{left}" : "∞";
        if (!dropItemList.IsFirstItem) return;
        Tell(TextProvider.GetText("TRAINING_OBJECT_UNLOCKED", TextProvider.GetText(thing.Name)));
        PlaygroundSounds.Play("interface/star", 1.2f);
        Tween.Start(0.3f, t => objectToDestroy.Rect.Scale = new Vector2(1.6f - 0.6f * Easing.BackOut.At(t))).Unscaled().Of(objectToDestroy.Object);
    }

    /// <summary>A word on cloth, for a moment.</summary>
    void Tell(string text, bool stays = false)
    {
        // Pop and fade share newsMotion; a fade left running would hide the new words.
        newsMotion?.Kill();
        (news.Object.IsActive, newsText.Text, news.Group().Opacity) = (true, text, 1);
        newsMotion = Tween.Start(0.25f, t => news.Rect.Scale = new Vector2(0.5f + 0.5f * Easing.BackOut.At(t))).Unscaled().Of(screen.Object);
        // The fade starts only after the pop and the wait, so the cloth is gone after 0.25 + 1.8 +
        // 0.3 = 2.35 seconds.
        if (!stays) newsMotion.Then(() => newsMotion = Tween.Start(0.3f, t => news.Group().Opacity = 1 - t).Delay(NewsTime).Unscaled().Of(screen.Object).Then(() => news.Object.IsActive = false));
    }

    void ShowThrow(bool isUltimate)
    {
        // The hint stays until something removes it; comparing the text leaves other news alone.
        if (newsText.Text == TextProvider.GetText("FIRE_HINT")) news.Object.IsActive = false;
        PlaygroundSounds.Play("minigames/throw", isUltimate ? 0.8f : 1);
    }

    void ShowRefusal(Vector2 at)
    {
        air.Refuse(at);
        // A tap that merely comes too soon after the last throw gets the mark in the field but
        // neither gesture nor sound.
        if (trainingCharacterState != TrainingCharacterState.Tired) return;
        character.Refuse();
        PlaygroundSounds.Play("minigames/puff", 0.8f, 0.7f);
    }

    /// <summary>The dust flies into its pot, and is counted there.</summary>
    void ShowScore(FireMinigameDestructibleObject thing, int paid) =>
        flight.Send(speck, paid, air.ToWindow(thing.Body.Place), dustSign.Rect.ToWorld(dustSign.Rect.Size / 2), 46, 0.25f, () =>
        {
            dust.Text = $"{++counted}";
            Tween.Start(0.12f, t => dustSign.Rect.Scale = new Vector2(1.3f - 0.3f * t)).Unscaled().Of(dustSign.Object);
        });

    void ShowFatigue(bool isTired)
    {
        character.SetFatigue(isTired);
        PlaygroundSounds.Play(isTired ? "battle/sleep" : "battle/ready", 1.2f);
        if (isTired) Tell(TextProvider.GetText("FIRE_TIRED"));
    }

    void ShowUltimate(bool burns)
    {
        character.SetUltimate(burns);
        if (!burns)
        {
            comboDisplay.Reset();
            cry.Object.IsActive = false;
            PlaygroundSounds.Play("minigames/puff", 0.7f);
            return;
        }
        // CurrentCombo keeps its value but can't grow, so hits in the great fire don't raise
        // BestCombo. The Reset above starts again from zero.
        comboDisplay.DisableCombos();
        cry.Object.IsActive = true;
        Tween.Start(0.3f, t => cry.Rect.Scale = new Vector2(2 - Easing.BackOut.At(t))).Unscaled().Of(screen.Object);
        PlaygroundSounds.Play("battle/ultimate");
        air.Shake(8);
    }

    /// <summary>
    /// OnFrame calls this when the rounded-up second changes below 4: in a full round at 4, 3, 2, 1
    /// and 0, the last in the same frame as ShowEnd.
    /// </summary>
    void ShowLastSecond()
    {
        PlaygroundSounds.Play("minigames/tick");
        Tween.Start(0.3f, t => clock.Rect.Shift = new Vector2(0, -22 * MathF.Sin(t * MathF.PI))).Unscaled().Of(clock.Object);
    }

    void ShowEnd()
    {
        // Only the look goes out. curUltimate keeps what is left, and the next round starts with
        // it unless LoadLevel sets it to zero.
        if (trainingCharacterState == TrainingCharacterState.Ultimate) ShowUltimate(false);
        // Set directly, because ShowFatigue would also play the sound of being ready again.
        character.SetFatigue(false);
        character.Cheer();
        Tell(TextProvider.GetText("FIRE_OVER"), stays: true);
        PlaygroundSounds.Play("interface/star");
    }
}
