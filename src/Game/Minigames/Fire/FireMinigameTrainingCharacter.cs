using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The toy that throws, once with this arm, once with the other. One sees how he feels: out of breath, rested, or on fire.</summary>
sealed class FireMinigameTrainingCharacter(FigureView toy, Gradient glow)
{
    const float TimeToThrow = 0.25f, FlameEvery = 0.016f, DropEvery = 0.28f;

    static readonly Vector2 right = new(-4.7f, -0.85f), left = new(-4.9f, -0.45f), head = new(-6.3f, 1.2f);

    bool curAtkSideLeft, isFatigue, isUltimate;
    Tween? motion;
    float untilNext, age;

    public string Look { set => toy.Look = value; }

    /// <summary>He leans towards his aim. What comes back is where the fireball leaves his hand.</summary>
    public Vector2 Attack(Vector2 aim)
    {
        curAtkSideLeft = !curAtkSideLeft;
        toy.Figure.Play("shoot");
        var hand = curAtkSideLeft ? left : right;
        var turn = -0.35f * float.RadiansToDegrees(MathF.Atan2(aim.Y - hand.Y, aim.X - hand.X));
        Move(TimeToThrow, t =>
        {
            toy.Rect.Shift = new Vector2(30 * MathF.Sin(t * MathF.PI), 0);
            toy.Rect.Rotation = turn * MathF.Sin(t * MathF.PI);
        });
        return hand;
    }

    /// <summary>He has no breath left to throw with.</summary>
    public void Refuse() => Move(0.3f, t => toy.Rect.Shift = new Vector2(9 * MathF.Sin(t * MathF.Tau * 2) * (1 - t), 0));

    /// <summary>He sits down and pants; rested, he jumps up.</summary>
    public void SetFatigue(bool isTired)
    {
        if (isFatigue == isTired) return;
        isFatigue = isTired;
        (toy.Figure.Mood, toy.Figure.Waiting) = isTired ? ("sorry", "wait-dizzy") : ("", "");
        Move(0.3f, t =>
        {
            var down = isTired ? t : 1 - Easing.BackOut.At(t);
            toy.Rect.Scale = new Vector2(1 + 0.06f * down, 1 - 0.16f * down);
        });
    }

    public void SetUltimate(bool burns)
    {
        isUltimate = burns;
        glow.Object.IsActive = burns;
        Move(0.3f, t => toy.Rect.Scale = new Vector2(1 + 0.1f * (burns ? Easing.BackOut.At(t) : 1 - t)));
    }

    public void Cheer() => toy.Figure.Play("cheer");

    /// <summary>Drops of sweat, or flames all round him.</summary>
    public void Advance(float seconds, Specks air)
    {
        age += seconds;
        if (isUltimate) glow.Group().Opacity = 0.85f + 0.15f * MathF.Sin(age * 14);
        if (!isFatigue && !isUltimate || (untilNext -= seconds) > 0) return;
        untilNext = isUltimate ? FlameEvery : DropEvery;
        if (isUltimate) air.Burst(head + new Vector2(BattleLib.RandomHelper.GetNextSingle() * 2.2f - 1.1f, BattleLib.RandomHelper.GetNextSingle() * 1.6f - 0.9f), 1, 1, 0.13f, 0.45f, -9, new(-0.4f, 2.5f), Palette.Gold, new(0xffff9a3c), new(0xfff2603c));
        else air.Burst(head + new Vector2(0, -0.2f), 2, 2, 0.09f, 0.7f, 9, new(0, 3), new(0xffbfe9ff), SKColors.White);
    }

    public void Rest()
    {
        motion?.Kill();
        (toy.Rect.Scale, toy.Rect.Shift, toy.Rect.Rotation) = (Vector2.One, default, 0);
        (toy.Figure.Mood, toy.Figure.Waiting) = ("", "");
        isFatigue = isUltimate = glow.Object.IsActive = false;
    }

    /// <summary>Each motion ends the one before; what that had changed stays until somebody changes it.</summary>
    void Move(float seconds, Action<float> apply)
    {
        motion?.Kill();
        (toy.Rect.Shift, toy.Rect.Rotation) = (default, 0);
        motion = Tween.Start(seconds, apply).Unscaled().Of(toy.Object);
    }
}
