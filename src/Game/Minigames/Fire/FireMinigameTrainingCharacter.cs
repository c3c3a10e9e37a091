using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The toy that throws, once with this arm, once with the other. One sees how he feels: out of breath, rested, or on fire.</summary>
sealed class FireMinigameTrainingCharacter
{
    const float TimeToExtendArm = 0.1f, TimeToThrow = 0.5f, TimeToGrow = 0.3f, FlameEvery = 0.016f, GlowEvery = 0.05f, DropEvery = 0.28f;

    static readonly Vector2 head = new(-6.3f, 1.2f);

    readonly FigureView toy;
    readonly Gradient glow;
    readonly ArmReach leftArm, rightArm;
    bool curAtkSideLeft = true, isFatigue, isUltimate;
    Tween? motion, growth;
    float untilNext, untilGlow, age;

    public FireMinigameTrainingCharacter(FigureView toy, Gradient glow)
    {
        (this.toy, this.glow) = (toy, glow);
        (leftArm, rightArm) = (new(toy.Figure, "armF", 46), new(toy.Figure, "armB", 12));
        toy.Figure.Posing += PutWeaponsDown;
    }

    public string Look { set => toy.Look = value; }

    ArmReach NextArm => curAtkSideLeft ? rightArm : leftArm;

    /// <summary>He stretches out his arm to where he aims, in scene coordinates. What comes back is where the fireball leaves his hand.</summary>
    public Vector2 Attack(Vector2 aim)
    {
        var arm = NextArm;
        curAtkSideLeft = !curAtkSideLeft;
        arm.Target = aim;
        var way = Vector2.Normalize(aim - toy.Figure.Anchor("body"));
        Move(TimeToThrow, t =>
        {
            var seconds = t * TimeToThrow;
            var reach = seconds < TimeToExtendArm ? Easing.Out.At(seconds / TimeToExtendArm) : 1 - Easing.InOut.At((seconds - TimeToExtendArm) / (TimeToThrow - TimeToExtendArm));
            arm.Weight = reach;
            toy.Rect.Shift = way * 26 * reach;
            toy.Rect.Rotation = (6 + 8 * way.Y) * reach;
        });
        toy.Figure.Mood = "strike";
        motion!.Then(ShowMood);
        return arm.Hand;
    }

    /// <summary>Match heads are thrown by hand.</summary>
    void PutWeaponsDown(FigurePose pose)
    {
        foreach (var held in (ReadOnlySpan<string>)["weapon", "offhand"])
            if (toy.Figure.Look.Rig.Find(held) is >= 0 and var slot) pose[slot].Sprite = SlotPose.NoPart;
    }

    /// <summary>He has no breath left to throw with.</summary>
    public void Refuse() => Move(0.3f, t => toy.Rect.Shift = new Vector2(9 * MathF.Sin(t * MathF.Tau * 2) * (1 - t), 0));

    /// <summary>He sits down and pants; rested, he jumps up.</summary>
    public void SetFatigue(bool isTired)
    {
        if (isFatigue == isTired) return;
        isFatigue = isTired;
        toy.Figure.Waiting = isTired ? "wait-dizzy" : "";
        if (isTired)
        {
            // The throw that took his last breath is still seen to its end.
            Grow(1.06f, 0.84f, Easing.QuadOut);
            return;
        }
        EndMotion();
        Grow(1, 1, Easing.BackOut);
    }

    public void SetUltimate(bool burns)
    {
        isUltimate = burns;
        glow.Object.IsActive = burns;
        if (burns) Grow(1.1f, 1.1f, Easing.BackOut);
        else Grow(1, 1, Easing.QuadOut);
    }

    /// <summary>Whatever he does meanwhile: who throws in haste doesn't stay half grown.</summary>
    void Grow(float wide, float high, Easing easing)
    {
        var (from, to) = (toy.Rect.Scale, new Vector2(wide, high));
        growth?.Kill();
        growth = Tween.Start(TimeToGrow, t => toy.Rect.Scale = from + (to - from) * t).Ease(easing).Unscaled().Of(toy.Object);
    }

    public void Cheer() => toy.Figure.Play("cheer");

    /// <summary>Drops of sweat, or flames all round him. The hand that can throw glows.</summary>
    public void Advance(float seconds, FireField field, bool isReady)
    {
        var air = field.Specks;
        age += seconds;
        if (isReady && (untilGlow -= seconds) <= 0)
        {
            untilGlow = GlowEvery;
            air.Burst(field.FromWindow(NextArm.Palm), 1, 0.4f, 0.09f, 0.35f, -4, new(0, 0.6f), Palette.Gold, new(0xffff9a3c), new(0xfff2603c));
        }
        if (isUltimate) glow.Group().Opacity = 0.85f + 0.15f * MathF.Sin(age * 14);
        if (!isFatigue && !isUltimate || (untilNext -= seconds) > 0) return;
        untilNext = isUltimate ? FlameEvery : DropEvery;
        if (isUltimate) air.Burst(head + new Vector2(BattleLib.RandomHelper.GetNextSingle() * 2.2f - 1.1f, BattleLib.RandomHelper.GetNextSingle() * 1.6f - 0.9f), 1, 1, 0.13f, 0.45f, -9, new(-0.4f, 2.5f), Palette.Gold, new(0xffff9a3c), new(0xfff2603c));
        else air.Burst(head + new Vector2(0, -0.2f), 2, 2, 0.09f, 0.7f, 9, new(0, 3), new(0xffbfe9ff), SKColors.White);
    }

    public void Rest()
    {
        motion?.Kill();
        growth?.Kill();
        (toy.Rect.Scale, toy.Rect.Shift, toy.Rect.Rotation) = (Vector2.One, default, 0);
        (toy.Figure.Mood, toy.Figure.Waiting) = ("", "");
        leftArm.Weight = rightArm.Weight = 0;
        isFatigue = isUltimate = glow.Object.IsActive = false;
    }

    /// <summary>Each motion ends the one before.</summary>
    void Move(float seconds, Action<float> apply)
    {
        EndMotion();
        motion = Tween.Start(seconds, apply).Unscaled().Of(toy.Object);
    }

    void EndMotion()
    {
        motion?.Kill();
        (toy.Rect.Shift, toy.Rect.Rotation) = (default, 0);
        leftArm.Weight = rightArm.Weight = 0;
        ShowMood();
    }

    void ShowMood() => toy.Figure.Mood = isFatigue ? "sorry" : "";
}
