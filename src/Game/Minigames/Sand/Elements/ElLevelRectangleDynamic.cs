using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A loose lid: it lies on the sand and comes down with it.</summary>
public sealed class ElLevelRectangleDynamic : ElLevelRectangle
{
    protected override void Build()
    {
        Stand(PhysicsKind.Free).AddBox(Size.X, Size.Y, Hard, Middle);
        Body!.Touched += (_, speed) =>
        {
            if (speed > 2) PlaygroundSounds.Play("battle/hit-wood", 0.8f, MathF.Min(1, speed / 6), 2);
        };
    }

    public override void Draw(SKCanvas canvas) => SandPaint.Board(canvas, Place, Angle, Middle, Size, SandPaint.Lid);

    public override void Blast(Vector2 from, float radius) => Throw(Body!, from, radius);
}
