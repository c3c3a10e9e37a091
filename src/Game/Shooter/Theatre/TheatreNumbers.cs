using SkiaSharp;

namespace TinAndThread;

/// <summary>Figures out of pixels that are made once: many numbers rise in one fight.</summary>
static class TheatreNumbers
{
    const float Size = 96, Line = 20;

    static readonly SKColor ink = new(0xFF2A1F3D);
    static readonly Dictionary<(char, uint), (SKImage Image, float Wide)> signs = [];

    /// <param name="high">Pixels of a digit.</param>
    public static float Wide(string text, SKColor colour, float high)
    {
        var wide = 0f;
        foreach (var sign in text) wide += Get(sign, colour).Wide;
        return wide * high / Size;
    }

    /// <param name="high">Pixels of a digit.</param>
    public static void Draw(SKCanvas canvas, string text, SKColor colour, SKPoint middle, float high, float opacity)
    {
        var scale = high / Size;
        canvas.SetMatrix(SKMatrix.CreateTranslation(middle.X - Wide(text, colour, high) / 2, middle.Y - high).PreConcat(SKMatrix.CreateScale(scale, scale)));
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * opacity)) };
        var x = 0f;
        foreach (var sign in text)
        {
            var (image, step) = Get(sign, colour);
            canvas.DrawImage(image, x - Line, 0, TheatreArt.Lying, paint);
            x += step;
        }
    }

    static (SKImage Image, float Wide) Get(char sign, SKColor colour)
    {
        lock (signs)
        {
            if (signs.TryGetValue((sign, (uint)colour), out var known)) return known;
            using var font = new SKFont(Fonts.Get(Fonts.ExtraBold), Size) { Edging = SKFontEdging.Antialias };
            var text = sign.ToString();
            var wide = font.MeasureText(text);
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(wide + 2 * Line), (int)(Size * 1.35f)));
            using var paint = new SKPaint { IsAntialias = true, Color = ink, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = Line, StrokeJoin = SKStrokeJoin.Round };
            surface.Canvas.DrawText(text, Line, Size, SKTextAlign.Left, font, paint);
            surface.Canvas.DrawText(text, Line, Size + 6, SKTextAlign.Left, font, paint);
            (paint.Color, paint.Style) = (colour, SKPaintStyle.Fill);
            surface.Canvas.DrawText(text, Line, Size, SKTextAlign.Left, font, paint);
            return signs[(sign, (uint)colour)] = (surface.Snapshot(), wide);
        }
    }
}
