using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Draws upright things on a field whose y goes upwards.</summary>
static class FieldDrawing
{
    const float HandTime = 1.6f, HandSize = 1f;

    static readonly SKPaint plain = new() { IsAntialias = true };
    static readonly Picture hand = Pictures.Get("ui/icon-mark-hand");

    /// <summary>
    /// A picture with its own 0,0 at that place, so many units large for each unit of its drawing. It may turn and grow without being made anew.
    /// </summary>
    public static void DrawPicture(this SKCanvas canvas, Picture picture, Vector2 at, float size, float degrees = 0, SKPaint? paint = null) =>
        canvas.DrawPicture(picture, at, new Vector2(size), degrees, paint);

    public static void DrawPicture(this SKCanvas canvas, Picture picture, Vector2 at, Vector2 size, float degrees = 0, SKPaint? paint = null)
    {
        var pixels = MathF.Abs(canvas.TotalMatrix.ScaleX) * MathF.Max(MathF.Abs(size.X), MathF.Abs(size.Y));
        var saved = canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(size.X, -size.Y);
        picture.DrawMoving(canvas, pixels, paint ?? plain);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Letters stand on that point, in units high.</summary>
    public static void DrawLetters(this SKCanvas canvas, string text, Vector2 at, float height, SKColor colour, float outline = 0.14f)
    {
        const float size = 40;
        using var font = new SKFont(Fonts.Get(Fonts.ExtraBold), size);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink.WithAlpha(colour.Alpha), Style = SKPaintStyle.StrokeAndFill, StrokeWidth = size * outline * 2, StrokeJoin = SKStrokeJoin.Round };
        var saved = canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(height / size, -height / size);
        canvas.DrawText(text, 0, size * 0.36f, SKTextAlign.Center, font, paint);
        (paint.Color, paint.Style) = (colour, SKPaintStyle.Fill);
        canvas.DrawText(text, 0, size * 0.36f, SKTextAlign.Center, font, paint);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The white glove goes the way again and again; one place alone is tapped.</summary>
    public static void DrawHand(SKCanvas canvas, Vector2[] way, float time)
    {
        var t = time / HandTime % 1;
        var along = Easing.InOut.At(Math.Clamp(t * 1.5f - 0.1f, 0, 1)) * (way.Length - 1);
        var from = Math.Min((int)along, way.Length - 1);
        var at = Vector2.Lerp(way[from], way[Math.Min(from + 1, way.Length - 1)], along - from);
        var press = way.Length == 1 ? 0.12f * MathF.Abs(MathF.Sin(t * MathF.Tau)) : 0;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * MathF.Min(1, 6 * MathF.Min(t, 1 - t)))) };
        // The tip of its finger lies at 40, 8.
        var size = HandSize * (1 - press) / 128;
        canvas.DrawPicture(hand, at + new Vector2(-40, 8) * size, size, 0, paint);
    }
}
