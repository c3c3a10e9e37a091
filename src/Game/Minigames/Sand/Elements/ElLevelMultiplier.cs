using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A gate that makes several marbles of one. A wandering one stops at the first touch, and a hidden number turns over.</summary>
public sealed class ElLevelMultiplier : BaseElLevel
{
    static readonly SKColor hidden = new(0xfff5a623);
    static readonly SKColor[] colours = [new(0xff9aa3c4), new(0xff2fa39a), new(0xff5cc24a), new(0xffa34ee0), new(0xffe5484d)];

    public Vector2 EndPosition;

    /// <summary>Units a second between the two ends.</summary>
    public float Speed;
    public Vector2 Point1, Point2;

    /// <summary>So many more marbles for each; drawn between the two, or always <see cref="Multiplier"/> where neither is set.</summary>
    public int MultiplierMin, MultiplierMax, Multiplier;
    public bool IsMultiplierHidden;

    int multiplier;
    bool isTouched;
    float wandered, squash;

    Vector2 Middle => (Point1 + Point2) / 2;
    Vector2 Size => Vector2.Abs(Point1 - Point2);
    bool IsWandering => !isTouched && Speed > 0 && EndPosition != Position;

    protected override void Build()
    {
        multiplier = (MultiplierMin, MultiplierMax) == (0, 0) ? Multiplier : RandomHelper.GetNext(Math.Min(MultiplierMin, MultiplierMax), Math.Max(MultiplierMin, MultiplierMax) + 1);
        Stand(PhysicsKind.Led).AddBox(Size.X, Size.Y, Surface.Trigger, Middle);
        OnBall(ball =>
        {
            if (ball.IsBig) return;
            TurnOver();
            ball.MultiplyBall(multiplier, this);
        });
    }

    void TurnOver()
    {
        (isTouched, squash) = (true, 1);
        Body!.Speed = default;
    }

    /// <summary>Whoever has missed it sees at the end what he has missed.</summary>
    public void Reveal()
    {
        if (isTouched || !IsMultiplierHidden) return;
        TurnOver();
        Table.Specks.Burst(At(Middle), 12, 2, 0.05f, 0.5f, 3, default, hidden, Palette.Cream);
        PlaygroundSounds.Play("minigames/gulp", 0.8f);
    }

    public override void Advance(float seconds)
    {
        squash = MathF.Max(0, squash - seconds / 0.15f);
        if (!IsWandering) return;
        wandered += seconds * Speed;
        var way = (EndPosition - Position).Length();
        var there = MathF.Abs((wandered + way) % (2 * way) - way);
        Body!.Place = Vector2.Lerp(Position, EndPosition, there / way);
    }

    public override void Draw(SKCanvas canvas)
    {
        var isHidden = IsMultiplierHidden && !isTouched;
        var colour = isHidden ? hidden : colours[Math.Min(multiplier, colours.Length - 1)];
        SandPaint.Gate(canvas, At(Middle), Angle, Size * new Vector2(1 + 0.06f * squash, 1 - 0.15f * squash), colour, IsWandering);
        canvas.DrawLetters(isHidden ? "×?" : $"×{multiplier + 1}", At(Middle), 0.3f * (1 + 0.3f * squash), Palette.Cream, 0.11f);
    }
}
