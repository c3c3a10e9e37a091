/*
 * Stands as a fixed box between two corners given relative to its position, until a blast reaches
 * it and it goes up in splinters.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A board that stays where it is.</summary>
public class ElLevelRectangle : BaseElLevel
{
    public Vector2 Point1, Point2;

    protected Vector2 Middle => (Point1 + Point2) / 2;
    /// <summary>
    /// The corners may come in either order.
    /// </summary>
    protected Vector2 Size => Vector2.Abs(Point1 - Point2);

    protected override void Build() => Stand().AddBox(Size.X, Size.Y, Hard, Middle);

    public override void Draw(SKCanvas canvas) => SandPaint.Board(canvas, Place, Angle, Middle, Size, SandPaint.Wood);

    public override void Blast(Vector2 from, float radius)
    {
        if (!Reaches(from, radius)) return;
        Table.Specks.Burst(Place, 18, 3.4f, 0.07f, 0.8f, 9, default, SandPaint.Splinters);
        Remove();
    }

    bool Reaches(Vector2 from, float radius)
    {
        // Turns the blast into the board's own axes, where clamping finds the nearest point: for
        // size 2 by 0.2, (1.5, 0) is 0.5 away.
        var own = Vector2.Transform(from - Place, Matrix3x2.CreateRotation(-float.DegreesToRadians(Angle))) - Middle;
        return (own - Vector2.Clamp(own, -Size / 2, Size / 2)).Length() <= radius;
    }
}
