using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>All that stands still, painted once for a camera that rests: the floor with its shadows, and each box by itself.</summary>
sealed class TheatreBackdrop : IDisposable
{
    /// <summary>Pixels beyond each edge, for a camera that shakes.</summary>
    const int Margin = 24;

    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    readonly SKImage ground;
    readonly Dictionary<TheatreThing, (SKImage Image, SKPoint Corner)> boxes = [];

    /// <summary>May run beside the game.</summary>
    public TheatreBackdrop(ShooterEye eye, IEnumerable<TheatreThing> still, TheatreAir air, Action<SKCanvas, ShooterEye> paintGround)
    {
        Eye = eye;
        using (var surface = SKSurface.Create(Info((int)eye.Screen.Width + 2 * Margin, (int)eye.Screen.Height + 2 * Margin)))
        {
            surface.Canvas.Clear(air.Sky);
            paintGround(surface.Canvas, new ShooterEye(eye, new Vector2(Margin)));
            ground = surface.Snapshot();
        }
        var screen = SKRect.Inflate(SKRect.Create(eye.Screen), Margin, Margin);
        foreach (var thing in still)
        {
            if (!thing.Bounds.IntersectsWith(screen) || eye.Depth(thing.At) < 1) continue;
            var room = SKRectI.Ceiling(SKRect.Intersect(SKRect.Inflate(thing.Bounds, 6, 6), screen));
            using var surface = SKSurface.Create(Info(room.Width, room.Height));
            surface.Canvas.Clear();
            thing.Draw(surface.Canvas, new ShooterEye(eye, new Vector2(-room.Left, -room.Top)), air);
            boxes[thing] = (surface.Snapshot(), new SKPoint(room.Left, room.Top));
        }
    }

    public ShooterEye Eye { get; }

    /// <param name="shift">Of a camera that shakes, in whole pixels.</param>
    public void DrawGround(SKCanvas canvas, Vector2 shift)
    {
        canvas.ResetMatrix();
        canvas.DrawImage(ground, shift.X - Margin, shift.Y - Margin, exact);
    }

    /// <summary>False for what it doesn't hold.</summary>
    public bool Draw(SKCanvas canvas, TheatreThing thing, Vector2 shift)
    {
        if (!boxes.TryGetValue(thing, out var box)) return false;
        canvas.ResetMatrix();
        canvas.DrawImage(box.Image, box.Corner.X + shift.X, box.Corner.Y + shift.Y, exact);
        return true;
    }

    public void Dispose()
    {
        ground.Dispose();
        foreach (var (image, _) in boxes.Values) image.Dispose();
    }

    static SKImageInfo Info(int width, int height) => new(Math.Max(1, width), Math.Max(1, height), SKColorType.Rgba8888, SKAlphaType.Premul);
}
