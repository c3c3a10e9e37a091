using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A camera in space: gives the pixel of a place, how large a unit is there, and how a flat picture lies or hangs.</summary>
public sealed class ShooterEye
{
    readonly float focal;
    readonly Vector2 middle;

    /// <param name="view">Degrees from the lower to the upper edge. A narrow screen shows as much from left to right as a usual one, and more above and below.</param>
    public ShooterEye(Vector3 at, Vector3 lookAt, float view, SKSize screen)
    {
        (At, Screen, middle) = (at, screen, new Vector2(screen.Width / 2, screen.Height / 2));
        LookAt = new Vector2(lookAt.X, lookAt.Z);
        Forward = Vector3.Normalize(lookAt - at);
        Right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Forward));
        Up = Vector3.Cross(Forward, Right);
        Height = Math.Min(screen.Height, screen.Width * 9 / 16);
        focal = Height / 2 / MathF.Tan(view * MathF.PI / 360);
    }

    /// <summary>The same view, moved on the screen by some pixels.</summary>
    public ShooterEye(ShooterEye other, Vector2 shift) =>
        (At, LookAt, Right, Up, Forward, Screen, Height, focal, middle) = (other.At, other.LookAt, other.Right, other.Up, other.Forward, other.Screen, other.Height, other.focal, other.middle + shift);

    public Vector3 At { get; }

    /// <summary>On the floor: what lies in the middle of the view.</summary>
    public Vector2 LookAt { get; }
    public Vector3 Right { get; }
    public Vector3 Up { get; }
    public Vector3 Forward { get; }
    public SKSize Screen { get; }

    /// <summary>Of the screen, without what a narrow one shows more: signs over the field are as large as the field is.</summary>
    public float Height { get; }

    public float Depth(Vector3 point) => Vector3.Dot(point - At, Forward);

    /// <summary>Pixels for one unit there.</summary>
    public float Scale(Vector3 point) => focal / MathF.Max(0.1f, Depth(point));

    public SKPoint Project(Vector3 point)
    {
        var way = point - At;
        var scale = focal / MathF.Max(0.05f, Vector3.Dot(way, Forward));
        return new SKPoint(middle.X + Vector3.Dot(way, Right) * scale, middle.Y - Vector3.Dot(way, Up) * scale);
    }

    /// <summary>The place on the floor under a pixel; none above the horizon.</summary>
    public Vector3? Floor(SKPoint pixel)
    {
        var way = Forward * focal + Right * (pixel.X - middle.X) + Up * (middle.Y - pixel.Y);
        return way.Y >= -1e-3f ? null : At - way * (At.Y / way.Y);
    }

    /// <summary>For a flat picture that hangs or lies in space by its corners; the fourth follows from three.</summary>
    public SKMatrix Flat(SKRect picture, Vector3 topLeft, Vector3 topRight, Vector3 bottomLeft)
    {
        var across = Row((topRight - topLeft) / picture.Width);
        var down = Row((bottomLeft - topLeft) / picture.Height);
        var origin = Row(topLeft - At) - across * picture.Left - down * picture.Top;
        return new SKMatrix(across.X, down.X, origin.X, across.Y, down.Y, origin.Y, across.Z, down.Z, origin.Z);
    }

    Vector3 Row(Vector3 way)
    {
        var depth = Vector3.Dot(way, Forward);
        return new Vector3(focal * Vector3.Dot(way, Right) + middle.X * depth, middle.Y * depth - focal * Vector3.Dot(way, Up), depth);
    }
}
