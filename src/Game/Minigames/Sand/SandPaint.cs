/*
 * Draws the things of the sand table straight onto a canvas that the caller has already set to
 * units with y upwards. Fixed paints and pictures are made once as static fields and shared by the
 * calls, so no method may change or dispose them; a colour that varies gets a paint for the one
 * call. Parts are laid from back to front. Sand and Board move the canvas and put it back, so a
 * call leaves nothing behind for the next.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>How the things of the sand table look. Sizes are in units; y goes upwards.</summary>
static class SandPaint
{
    /// <summary>Pixels of the drawn sand for one unit, and where its upper left corner lies.</summary>
    const float BedScale = 108;
    /// <summary>
    /// Must stay above the paints: static fields are set from top to bottom, and bed calls
    /// BedShader, which reads this.
    /// </summary>
    static readonly Vector2 bedCorner = new(-3.6f, 0.1f);

    public static readonly SKColor[]
        Grains = [new(0xffffdd9a), new(0xffedb768), new(0xffcc7f54)], Splinters = [new(0xffc98a4b), new(0xff8a5238), new(0xffffe3b0)];

    public static readonly (SKColor Face, SKColor Light)
        Wood = (new(0xffa9704c), new(0xffd29a6c)), Lid = (new(0xff5cc24a), new(0xff9be58a)), Swing = (new(0xffee6a9a), new(0xffffa9c8)), Plank = (new(0xffe3b577), new(0xffffdfae));

    /// <summary>
    /// The pictures count from 1 and the array from 0, so index 0 holds marble-1 and index 5
    /// marble-6.
    /// </summary>
    public static readonly Picture[] Marbles = [.. Enumerable.Range(1, SandGameManager.ColourCount).Select(static i => Get($"marble-{i}"))];
    public static readonly Picture
        Sleeper = Get("sleeper"), Cup = Get("cup"), Needle = Get("needle"), Tack = Get("tack"), Fan = Get("fan"), Wheel = Get("wheel"), Pipe = Get("pipe"), Bomb = Get("bomb");

    static readonly SKPaint
        ink = Fill(Palette.Ink), deep = Fill(new(0xff8e4c38)), edge = Line(new(0xffffe3a8), 0.05f), bed = new() { IsAntialias = true, Shader = BedShader() },
        eye = Fill(SKColors.White), lid = Line(Palette.Ink, 0.035f), pointer = Line(SKColors.White, 0.07f), brass = Fill(Palette.Brass), touch = Fill(new(0x22ffffff)), rim = Line(new(0xbbfff3dc), 0.045f);

    static Picture Get(string name) => Pictures.Get("minigames/sand/" + name);

    /// <summary>What lies below a cut shows as a darker edge, as if the sand were thick.</summary>
    public static void Sand(SKCanvas canvas, SKPath outline)
    {
        canvas.Save();
        canvas.Translate(0.03f, -0.09f);
        canvas.DrawPath(outline, deep);
        canvas.Restore();
        canvas.DrawPath(outline, bed);
        canvas.DrawPath(outline, edge);
    }

    public static void Board(SKCanvas canvas, Vector2 place, float degrees, Vector2 middle, Vector2 size, (SKColor Face, SKColor Light) colour)
    {
        if (size.X <= 0 || size.Y <= 0) return;
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.RotateDegrees(degrees);
        // Moved after the turn, middle counts along the board's own axes, so a board can swing
        // round a place that isn't its centre. With 90 degrees and middle (1, 0) the centre lies 1
        // above place.
        canvas.Translate(middle.X, middle.Y);
        var box = SKRect.Create(-size.X / 2, -size.Y / 2, size.X, size.Y);
        // A third of the height at most keeps thin boards from turning into ovals: height 0.12
        // gives 0.04, and from 0.18 on it stays 0.06.
        var round = MathF.Min(0.06f, size.Y / 3);
        canvas.DrawRoundRect(SKRect.Inflate(box, 0.045f, 0.045f), round + 0.03f, round + 0.03f, ink);
        using var face = Fill(colour.Face);
        using var light = Fill(colour.Light);
        canvas.DrawRoundRect(box, round, round, face);
        // As y goes upwards, Bottom is the upper edge: the light strip lies between 0.14 and 0.34
        // of the height below it.
        canvas.DrawRoundRect(SKRect.Create(box.Left + size.X * 0.03f, box.Bottom - size.Y * 0.34f, size.X * 0.94f, size.Y * 0.2f), round / 2, round / 2, light);
        canvas.Restore();
    }

    public static void Gate(SKCanvas canvas, Vector2 place, float degrees, Vector2 size, SKColor colour, bool isWandering)
    {
        using var glow = Fill(colour.WithAlpha(60));
        // These are half axes, so the glow stands out 0.22 of the width at each end, and it stays
        // level however the board is turned.
        canvas.DrawOval(place.X, place.Y, size.X * 0.72f, size.Y * 1.5f, glow);
        if (isWandering)
            foreach (var side in new[] { -1, 1 })
            {
                var tip = place + new Vector2(side * (size.X / 2 + 0.26f), 0);
                canvas.DrawLine(tip.X, tip.Y, tip.X - side * 0.12f, tip.Y + 0.12f, pointer);
                canvas.DrawLine(tip.X, tip.Y, tip.X - side * 0.12f, tip.Y - 0.12f, pointer);
            }
        Board(canvas, place, degrees, default, size, (colour, Colours.Mix(colour, SKColors.White, 0.4f)));
    }

    public static void Knob(SKCanvas canvas, Vector2 at, float radius)
    {
        canvas.DrawCircle(at.X, at.Y, radius + 0.045f, ink);
        using var face = Fill(Wood.Face);
        using var ring = Line(Wood.Light, 0.05f);
        canvas.DrawCircle(at.X, at.Y, radius, face);
        canvas.DrawCircle(at.X, at.Y, radius * 0.68f, ring);
        canvas.DrawCircle(at.X, at.Y, radius * 0.3f, ring);
    }

    public static void Nail(SKCanvas canvas, Vector2 at)
    {
        canvas.DrawCircle(at.X, at.Y, 0.085f, ink);
        canvas.DrawCircle(at.X, at.Y, 0.055f, brass);
    }

    /// <summary>The little wings on both sides of the cup.</summary>
    public static void Lip(SKCanvas canvas, Vector2 from, Vector2 to)
    {
        using var outline = Line(Palette.Ink, 0.15f);
        using var face = Line(new(0xfff2604c), 0.07f);
        canvas.DrawLine(from.X, from.Y, to.X, to.Y, outline);
        canvas.DrawLine(from.X, from.Y, to.X, to.Y, face);
    }

    public static void Reach(SKCanvas canvas, Vector2 at, float radius, float glow)
    {
        using var area = Fill(new SKColor(0xffff8a3c).WithAlpha((byte)(30 + 50 * glow)));
        using var line = Line(Palette.Gold, 0.04f);
        // Round caps lengthen each dash by 0.02 at both ends, so 0.20 of line and 0.08 of gap are
        // seen.
        line.PathEffect = SKPathEffect.CreateDash([0.16f, 0.12f], 0);
        canvas.DrawCircle(at.X, at.Y, radius, area);
        canvas.DrawCircle(at.X, at.Y, radius, line);
    }

    /// <summary>The big one looks where he goes, or sleeps.</summary>
    public static void Face(SKCanvas canvas, Vector2 at, float radius, bool isAsleep, Vector2 speed)
    {
        // Below a speed of about 0.32 the pupils stay in the middle, which also keeps a zero
        // vector from Normalize. The shift of 0.07 and the pupil's 0.08 make up the white's 0.15,
        // so the pupil just touches its rim.
        var look = speed.LengthSquared() > 0.1f ? Vector2.Normalize(speed) * radius * 0.07f : default;
        foreach (var side in new[] { -1, 1 })
        {
            var place = at + new Vector2(side * radius * 0.34f, radius * 0.08f);
            if (isAsleep)
            {
                // From 180 over 180 degrees the arc passes through the smaller y, so it hangs
                // down, as the mouth does.
                canvas.DrawArc(SKRect.Create(place.X - radius * 0.16f, place.Y - radius * 0.16f, radius * 0.32f, radius * 0.32f), 180, 180, false, lid);
                continue;
            }
            canvas.DrawCircle(place.X, place.Y, radius * 0.19f, ink);
            canvas.DrawCircle(place.X, place.Y, radius * 0.15f, eye);
            canvas.DrawCircle(place.X + look.X, place.Y + look.Y, radius * 0.08f, ink);
        }
        canvas.DrawArc(SKRect.Create(at.X - radius * 0.2f, at.Y - radius * 0.5f, radius * 0.4f, radius * 0.3f), 180, 180, false, lid);
    }

    /// <summary>One letter rises from where many sleep.</summary>
    public static void Snore(SKCanvas canvas, IReadOnlyList<GameBall> balls, float time)
    {
        for (var i = 0; i < balls.Count; i += 9)
        {
            if (!balls[i].Sleeping) continue;
            // A letter takes 1 / 0.45, about 2.2 seconds, and sleepers nine apart in the list
            // differ by 0.17 of a turn, so neighbours don't rise together.
            var t = (time * 0.45f + i * 0.13f) % 1;
            var place = balls[i].Body.Place + new Vector2(0.12f + 0.1f * MathF.Sin(t * 7), 0.15f + 0.5f * t);
            // The sine makes the letter clear at both ends of its way, which hides the jump back
            // to the start.
            canvas.DrawLetters("z", place, 0.14f + 0.12f * t, SKColors.White.WithAlpha((byte)(220 * MathF.Sin(t * MathF.PI))), 0.08f);
        }
    }

    /// <summary>So much goes where a finger rubs.</summary>
    public static void Finger(SKCanvas canvas, Vector2 at, float radius)
    {
        canvas.DrawCircle(at.X, at.Y, radius - 0.03f, touch);
        canvas.DrawCircle(at.X, at.Y, radius - 0.03f, rim);
    }

    public static void Flash(SKCanvas canvas, float strength)
    {
        // Strength runs from 0 to 1; even at 1 the alpha is 200, so the table still shows through.
        using var white = Fill(SKColors.White.WithAlpha((byte)(200 * strength)));
        canvas.DrawPaint(white);
    }

    static SKPaint Fill(SKColor colour) => new() { IsAntialias = true, Color = colour };
    static SKPaint Line(SKColor colour, float width) => new() { IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    static SKShader BedShader()
    {
        var picture = Get("bed");
        var image = picture.Raster((int)picture.Size.Width, (int)picture.Size.Height);
        // Scales first and moves then, so pixel (0, 0) lands on bedCorner and pixel (108, 108) on
        // (-2.6, -0.9). The minus is there because the picture's rows run down.
        var place = SKMatrix.CreateScale(1 / BedScale, -1 / BedScale).PostConcat(SKMatrix.CreateTranslation(bedCorner.X, bedCorner.Y));
        return image.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), place);
    }
}
