/*
 * Draws one dashed line through the middle of the rectangle, horizontally if it is square.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A dotted line along the longer side of its rectangle.</summary>
public sealed class Dots : Graphic
{
    /// <summary>
    /// Round caps add 1.5 to both ends of a dash, so 10 on and 9 off looks like 13 and 6.
    /// </summary>
    readonly SKPaint paint = new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, PathEffect = SKPathEffect.CreateDash([10, 9], 0),
    };

    public override SKColor Colour { get => paint.Color; set => paint.Color = value; }

    protected internal override void Draw(SKCanvas canvas)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        if (width >= height) canvas.DrawLine(2, height / 2, width - 2, height / 2, paint);
        else canvas.DrawLine(width / 2, 2, width / 2, height - 2, paint);
    }
}
