using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// All that stands still, painted once: the floor with its shadows, and each box by itself. While the camera glides, the last painting is
/// bent to what is seen now, until the next one is ready.
/// </summary>
sealed class TheatreBackdrop : IDisposable
{
    /// <summary>Pixels beyond each edge, for a camera that shakes or glides.</summary>
    const int Margin = 80;

    /// <summary>The same for boxes: the floor goes on beyond its edge, half a box doesn't.</summary>
    const int BoxMargin = 320;

    /// <summary>Units that the camera may have moved away: more, and it can't be used; less, and nobody sees a difference.</summary>
    const float Reach = 1.5f, Unseen = 0.45f;

    /// <summary>Pixels that a frame can hand over to the graphics driver without being late.</summary>
    const int BroughtAtOnce = 500_000;

    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    readonly SKImage ground;
    readonly Dictionary<TheatreThing, (SKImage Image, SKPoint Corner)> boxes = [];
    readonly float end;
    int brought;

    /// <summary>May run beside the game.</summary>
    /// <param name="end">Where the floor ends and the scenery hangs.</param>
    public TheatreBackdrop(ShooterEye eye, IEnumerable<TheatreThing> still, SKColor sky, float end, Vector2? light, Action<SKCanvas, ShooterEye> paintGround, Action<SKCanvas, ShooterEye, TheatreThing> paintThing)
    {
        (Eye, this.end, Light) = (eye, end, light);
        using (var surface = SKSurface.Create(Info((int)eye.Screen.Width + 2 * Margin, (int)eye.Screen.Height + 2 * Margin).WithAlphaType(SKAlphaType.Opaque)))
        {
            surface.Canvas.Clear(sky);
            paintGround(surface.Canvas, new ShooterEye(eye, new Vector2(Margin)));
            ground = surface.Snapshot();
        }
        var screen = SKRect.Inflate(SKRect.Create(eye.Screen), BoxMargin, BoxMargin);
        foreach (var thing in still)
        {
            var bounds = thing.BoundsFrom(eye);
            if (!bounds.IntersectsWith(screen) || eye.Depth(thing.At) < 1) continue;
            var room = SKRectI.Ceiling(SKRect.Intersect(SKRect.Inflate(bounds, 6, 6), screen));
            using var surface = SKSurface.Create(Info(room.Width, room.Height));
            surface.Canvas.Clear();
            paintThing(surface.Canvas, new ShooterEye(eye, new Vector2(-room.Left, -room.Top)), thing);
            boxes[thing] = (surface.Snapshot(), new SKPoint(room.Left, room.Top));
        }
    }

    public ShooterEye Eye { get; }

    /// <summary>The place that was bright when it was painted.</summary>
    public Vector2? Light { get; }

    /// <summary>Whether it can still be bent to that view.</summary>
    public bool Serves(ShooterEye eye) => eye.Screen == Eye.Screen && Vector3.Distance(eye.At, Eye.At) < Reach;

    /// <summary>Nearly the same view, so that it can wait for the next painting while the camera is on its way.</summary>
    public bool IsLike(ShooterEye eye) =>
        eye.Screen == Eye.Screen && Vector3.Distance(eye.At, Eye.At) < Unseen && MathF.Abs(eye.Scale(Middle(eye)) / Eye.Scale(Middle(eye)) - 1) < 0.03f;

    static Vector3 Middle(ShooterEye eye) => new(eye.LookAt.X, 0, eye.LookAt.Y);

    /// <summary>Hands some more of it over, before it is needed. True when nothing is left.</summary>
    public bool Bring(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        for (var room = BroughtAtOnce; brought <= boxes.Count && room > 0; brought++)
        {
            var image = brought == 0 ? ground : boxes.Values.ElementAt(brought - 1).Image;
            // One pixel, which is painted over at once, brings the whole image.
            canvas.DrawImage(image, SKRect.Create(1, 1), SKRect.Create(1, 1), exact);
            room -= image.Width * image.Height;
        }
        return brought > boxes.Count;
    }

    /// <param name="shift">Of a camera that shakes, in whole pixels.</param>
    public void DrawGround(SKCanvas canvas, ShooterEye eye, Vector2 shift)
    {
        canvas.ResetMatrix();
        if (eye == Eye)
        {
            canvas.DrawImage(ground, shift.X - Margin, shift.Y - Margin, exact);
            return;
        }
        var moved = new ShooterEye(eye, shift);
        var (left, right) = (EdgeAt(moved, 0), EdgeAt(moved, eye.Screen.Width));
        canvas.Save();
        if (left > 0 || right > 0)
        {
            var high = new Vector3(eye.LookAt.X - 5, 10, end);
            DrawBent(canvas, moved, high, high + 10 * Vector3.UnitX, high - 10 * Vector3.UnitY);
            using var path = new SKPathBuilder();
            path.AddPoly([new(0, left), new(eye.Screen.Width, right), new(eye.Screen.Width, eye.Screen.Height), new(0, eye.Screen.Height)], true);
            using var floor = path.Detach();
            canvas.ResetMatrix();
            canvas.ClipPath(floor);
        }
        var near = new Vector3(eye.LookAt.X - 5, 0, eye.LookAt.Y - 5);
        DrawBent(canvas, moved, near + 10 * Vector3.UnitZ, near + new Vector3(10, 0, 10), near);
        canvas.Restore();
    }

    /// <summary>False for what it doesn't hold.</summary>
    public bool Draw(SKCanvas canvas, TheatreThing thing, ShooterEye eye, Vector2 shift)
    {
        if (!boxes.TryGetValue(thing, out var box)) return false;
        canvas.ResetMatrix();
        if (eye == Eye)
        {
            canvas.DrawImage(box.Image, box.Corner.X + shift.X, box.Corner.Y + shift.Y, exact);
            return true;
        }
        var middle = thing.At with { Y = (thing.At.Y + thing.Top) / 2 };
        var (before, now, size) = (Eye.Project(middle), eye.Project(middle), eye.Scale(middle) / Eye.Scale(middle));
        var corner = new SKPoint(now.X + (box.Corner.X - before.X) * size + shift.X, now.Y + (box.Corner.Y - before.Y) * size + shift.Y);
        canvas.DrawImage(box.Image, SKRect.Create(corner.X, corner.Y, box.Image.Width * size, box.Image.Height * size), TheatreArt.Smooth);
        return true;
    }

    /// <summary>The height on the screen at which the floor ends.</summary>
    float EdgeAt(ShooterEye eye, float x)
    {
        SKPoint one = eye.Project(new Vector3(eye.LookAt.X - 4, 0, end)), other = eye.Project(new Vector3(eye.LookAt.X + 4, 0, end));
        return one.Y + (x - one.X) * (other.Y - one.Y) / (other.X - one.X);
    }

    /// <summary>What lies in a plane looks right from everywhere once that plane is moved.</summary>
    void DrawBent(SKCanvas canvas, ShooterEye eye, Vector3 topLeft, Vector3 topRight, Vector3 bottomLeft)
    {
        var plane = SKRect.Create(100, 100);
        if (!new ShooterEye(Eye, new Vector2(Margin)).Flat(plane, topLeft, topRight, bottomLeft).TryInvert(out var back)) return;
        canvas.SetMatrix(eye.Flat(plane, topLeft, topRight, bottomLeft).PreConcat(back));
        // Beyond its edges it goes on as it ends, should the camera be quicker than the next painting.
        using var shader = ground.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, TheatreArt.Smooth);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    public void Dispose()
    {
        ground.Dispose();
        foreach (var (image, _) in boxes.Values) image.Dispose();
    }

    static SKImageInfo Info(int width, int height) => new(Math.Max(1, width), Math.Max(1, height), SKColorType.Rgba8888, SKAlphaType.Premul);
}
