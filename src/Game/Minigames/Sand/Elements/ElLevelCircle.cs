/*
 * Stands as a fixed round obstacle until a blast touches its edge, then bursts into splinters and
 * is removed.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A knob of wood.</summary>
public sealed class ElLevelCircle : BaseElLevel
{
    public float Radius;

    protected override void Build() => Stand().AddCircle(Radius, Hard);

    public override void Draw(SKCanvas canvas) => SandPaint.Knob(canvas, Place, Radius);

    public override void Blast(Vector2 from, float radius)
    {
        // Radius 0.3 and a blast of 1 meet up to 1.3 apart.
        if ((Place - from).Length() > radius + Radius) return;
        Table.Specks.Burst(Place, 14, 3, 0.06f, 0.7f, 9, default, SandPaint.Splinters);
        Remove();
    }
}
