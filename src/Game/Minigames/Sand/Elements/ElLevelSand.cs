using System.Numerics;
using Clipper2Lib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A block of sand. Fingers and bombs take from it; it never falls by itself, so what is left is the slide.</summary>
public sealed class ElLevelSand : BaseElLevel
{
    const int Decimals = 3, RoundCorners = 32;

    /// <summary>Crumbs smaller than this vanish, in square units.</summary>
    const double SmallestCrumb = 0.01;
    const double Straight = 0.004;

    static readonly Surface surface = new(0.25f, 0.05f);

    /// <summary>Half its width and height.</summary>
    public Vector2 Point1;

    SandPixels pixels = null!;
    SKPath outline = new();
    PathsD contours = [];

    public IEnumerable<IReadOnlyList<Vector2>> Contours => contours.Select(static contour => contour.ConvertAll(ToVector));

    protected override void Build()
    {
        PathsD block = [PathOf([At(-Point1), At(new(Point1.X, -Point1.Y)), At(Point1), At(new(-Point1.X, Point1.Y))])];
        pixels = new(BoundsOf(block));
        // Outlines are cut as they lie on the table, so their body isn't turned.
        Body = Table.Physics.Add(this, Position);
        Take(block);
    }

    /// <summary>Takes away what lies round the line between two points; says whether there was anything.</summary>
    public bool AddContour(Vector2 p1, Vector2 p2, float radius) => AddContour(Capsule(p1, p2, radius));

    public bool AddContour(IEnumerable<Vector2> corners)
    {
        var cut = PathOf(corners);
        if (!Clipper.GetBounds(contours).Intersects(Clipper.GetBounds([cut]))) return false;
        var before = Clipper.Area(contours);
        var left = Clipper.Difference(contours, [cut], FillRule.NonZero, Decimals);
        if (before - Clipper.Area(left) < 0.0005) return false;
        pixels.Change(BoundsOf([cut]));
        Take(left);
        return true;
    }

    public override void Blast(Vector2 from, float radius) => AddContour(from, from, radius);

    public override void Draw(SKCanvas canvas) => pixels.Draw(canvas, outline, Table.Detail);

    public override void Remove()
    {
        base.Remove();
        pixels.Dispose();
    }

    void Take(PathsD left)
    {
        left = Clipper.SimplifyPaths(left, Straight);
        var crumbs = left.Where(static contour => contour.Count < 3 || Math.Abs(Clipper.Area(contour)) < SmallestCrumb).ToList();
        foreach (var crumb in crumbs)
        {
            left.Remove(crumb);
            pixels.Change(BoundsOf([crumb]));
        }
        contours = left;
        Body!.RemoveShapes();
        using var drawing = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var contour in Contours)
        {
            Body.AddOutline(contour.Select(point => point - Position), surface);
            drawing.AddPoly([.. contour.Select(static point => new SKPoint(point.X, point.Y))]);
        }
        outline.Dispose();
        outline = drawing.Detach();
    }

    static IEnumerable<Vector2> Capsule(Vector2 p1, Vector2 p2, float radius)
    {
        var angle = MathF.Atan2(p2.Y - p1.Y, p2.X - p1.X) + MathF.PI / 2;
        for (var i = 0; i <= RoundCorners; i++)
        {
            // The first half goes round one end, the second round the other.
            var (sine, cosine) = MathF.SinCos(angle + MathF.Tau * i / RoundCorners);
            if (i <= RoundCorners / 2) yield return p1 + new Vector2(cosine, sine) * radius;
            if (i >= RoundCorners / 2) yield return p2 + new Vector2(cosine, sine) * radius;
        }
    }

    static SKRect BoundsOf(PathsD paths)
    {
        var bounds = Clipper.GetBounds(paths);
        return new((float)bounds.left, (float)bounds.top, (float)bounds.right, (float)bounds.bottom);
    }

    static PathD PathOf(IEnumerable<Vector2> corners) => new(corners.Select(static corner => new PointD(corner.X, corner.Y)));
    static Vector2 ToVector(PointD point) => new((float)point.x, (float)point.y);
}
