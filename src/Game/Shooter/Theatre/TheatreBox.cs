using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A box whose drawing is its unfolded sides: the top above the front, the right side beside the front.</summary>
public sealed class TheatreBox : TheatreThing
{
    static readonly SKColor ink = new(0xFF2A1F3D);

    /// <summary>Width, height and depth as drawn, 100 for one unit.</summary>
    static readonly Dictionary<string, Vector3> drawn = new()
    {
        ["matchbox"] = new(2.2f, 0.76f, 1.3f), ["sugar"] = new(1.5f, 1.9f, 1), ["tea"] = new(1.6f, 1.4f, 1.1f), ["book"] = new(3, 0.62f, 2.1f), ["book-red"] = new(2.7f, 0.54f, 1.9f),
        ["book-blue"] = new(2.5f, 0.7f, 1.8f), ["butter"] = new(1.5f, 0.62f, 0.84f), ["cube"] = new(0.6f, 0.56f, 0.6f), ["plank"] = new(3, 0.5f, 1), ["wall"] = new(2, 1, 0.6f),
    };

    readonly Picture net;
    readonly Vector3[] corners = new Vector3[8];
    readonly Vector2[] foot;
    readonly Vector3 art;
    readonly float high;

    public TheatreBox(ShooterMapData.Box box)
    {
        var size = box.size == default ? ShooterBoxes.SizeOf(box.art) : box.size;
        (At, high, art) = (new Vector3(box.at.X, box.bottom, box.at.Y), size.Y, drawn.GetValueOrDefault(box.art, Vector3.One));
        net = Pictures.Get("shooter/box-" + box.art);
        var (sine, cosine) = MathF.SinCos(box.turn * MathF.PI / 180);
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = ((i & 1) == 0 ? -size.X / 2 : size.X / 2, (i & 2) == 0 ? -size.Z / 2 : size.Z / 2);
            corners[i] = At + new Vector3(x * cosine - z * sine, (i & 4) == 0 ? 0 : high, x * sine + z * cosine);
        }
        foot = [.. new[] { 0, 1, 3, 2 }.Select(i => new Vector2(corners[i].X, corners[i].Z))];
    }

    public override Vector2[] Foot => foot;
    public override float Top => At.Y + high;

    public override SKRect BoundsFrom(ShooterEye eye)
    {
        var bounds = new SKRect(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var i = 0; i < 8; i++)
        {
            var point = eye.Project(corners[i]);
            bounds = new SKRect(MathF.Min(bounds.Left, point.X), MathF.Min(bounds.Top, point.Y), MathF.Max(bounds.Right, point.X), MathF.Max(bounds.Bottom, point.Y));
        }
        return bounds;
    }

    public override void Draw(SKCanvas canvas, ShooterEye eye, TheatreAir air)
    {
        canvas.ResetMatrix();
        var depth = eye.Depth(At);
        Span<SKPoint> seen = stackalloc SKPoint[8];
        for (var i = 0; i < 8; i++) seen[i] = eye.Project(corners[i]);
        using (var line = new SKPaint { IsAntialias = true, Color = ink, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = eye.Scale(At) * 0.042f, StrokeJoin = SKStrokeJoin.Round, ColorFilter = air.Paint(depth).ColorFilter })
        using (var hull = Hull(seen))
            canvas.DrawPath(hull, line);
        // Front, right, back, left, by the corners of their lower edges from left to right.
        Side(canvas, eye, air, depth, SKRect.Create(0, art.Z, art.X, art.Y), 4, 5, 0, 1);
        Side(canvas, eye, air, depth, SKRect.Create(art.X, art.Z, art.Z, art.Y), 5, 7, 1, 0.8f);
        Side(canvas, eye, air, depth, SKRect.Create(0, art.Z, art.X, art.Y), 7, 6, 3, 0.72f);
        Side(canvas, eye, air, depth, SKRect.Create(art.X, art.Z, art.Z, art.Y), 6, 4, 2, 0.94f);
        Side(canvas, eye, air, depth, SKRect.Create(0, 0, art.X, art.Z), 6, 7, 4, 1.08f);
    }

    /// <summary>Foot and lid, the lid moved by the light: what lies between them is dark.</summary>
    public override void DrawShadow(SKCanvas canvas, ShooterEye eye, TheatreAir air)
    {
        if (At.Y > 0) return;
        canvas.ResetMatrix();
        Span<SKPoint> floor = stackalloc SKPoint[8];
        for (var i = 0; i < 8; i++) floor[i] = eye.Project((corners[i] + air.Falls * (corners[i].Y - At.Y)) with { Y = 0 });
        using var hull = Hull(floor);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x601E1644) };
        canvas.DrawPath(hull, paint);
    }

    void Side(SKCanvas canvas, ShooterEye eye, TheatreAir air, float depth, SKRect part, int topLeft, int topRight, int bottomLeft, float light)
    {
        Vector3 a = corners[topLeft], b = corners[topRight], c = corners[bottomLeft];
        if (Vector3.Dot(Vector3.Cross(b - a, a - c), eye.At - a) >= 0) return;
        var image = TheatreArt.Pixels(net, Math.Min(1.4f, eye.Scale(At) / 100));
        var unit = image.Width / (art.X + art.Z);
        var source = new SKRect(part.Left * unit, part.Top * unit, part.Right * unit, part.Bottom * unit);
        canvas.SetMatrix(eye.Flat(source, a, b, c));
        canvas.DrawImage(image, source, source, TheatreArt.Lying, air.Paint(depth, light));
    }

    static SKPath Hull(ReadOnlySpan<SKPoint> points)
    {
        var sorted = points.ToArray();
        Array.Sort(sorted, static (one, other) => one.X != other.X ? one.X.CompareTo(other.X) : one.Y.CompareTo(other.Y));
        var around = new List<SKPoint>(9);
        for (var half = 0; half < 2; half++)
        {
            var start = around.Count;
            foreach (var point in sorted)
            {
                while (around.Count >= start + 2 && Turn(around[^2], around[^1], point) <= 0) around.RemoveAt(around.Count - 1);
                around.Add(point);
            }
            around.RemoveAt(around.Count - 1);
            Array.Reverse(sorted);
        }
        using var path = new SKPathBuilder();
        path.AddPoly([.. around], true);
        return path.Detach();
    }

    static float Turn(SKPoint a, SKPoint b, SKPoint c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
