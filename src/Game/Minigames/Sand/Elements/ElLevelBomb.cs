/*
 * Waits for a marble's touch, burns its fuse in Advance, then leaves the table and has the table
 * spread the blast.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One touch, two seconds, a way through.</summary>
public sealed class ElLevelBomb : BaseElLevel
{
    const float Size = 0.28f, Fuse = 2;

    public float RadiusBoom;

    float burnt, ticked;

    /// <summary>Its fuse burns.</summary>
    public bool IsBoom { get; private set; }

    protected override void Build()
    {
        Stand().AddCircle(Size, Hard);
        // Further touches only set the same flag; they don't restart the fuse.
        OnBall(_ => IsBoom = true);
    }

    public override void Advance(float seconds)
    {
        if (!IsBoom) return;
        burnt += seconds;
        // Ticks on the first burning step and then every half second, the pitch climbing from
        // about 1 to 1.3.
        if (burnt >= ticked)
        {
            ticked += 0.5f;
            PlaygroundSounds.Play("minigames/tick", 1 + burnt * 0.15f);
        }
        if (burnt >= Fuse) Detonate();
    }

    void Detonate()
    {
        Remove();
        Table.Blast(Position, RadiusBoom);
    }

    public override void Draw(SKCanvas canvas)
    {
        // Swings from 0 to 1 and back once a second.
        var glow = IsBoom ? 0.5f - 0.5f * MathF.Cos(burnt * MathF.Tau) : 0;
        if (IsBoom) SandPaint.Reach(canvas, Place, RadiusBoom, glow);
        canvas.DrawPicture(SandPaint.Bomb, Place, Size / 44 * (1 + 0.2f * MathF.Min(1, burnt) + 0.05f * glow), IsBoom ? MathF.Sin(burnt * 30) * 4 : 0);
    }
}
