using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Threads from pieces of gear to where they are worn; a chalk line where the piece is missing.</summary>
public sealed class Seams : Graphic
{
    static readonly SKColor thread = new(0xfff0506e), dark = new(0xffa93a55), light = new(0xffffb8b0), chalk = new(0xffcdae82);

    readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
    readonly SKPathEffect stitches = SKPathEffect.CreateDash([8, 8], 0), dashes = SKPathEffect.CreateDash([9, 11], 0);

    public readonly List<(Vector2 From, Vector2 To, bool IsWorn)> Threads = [];

    protected override void Draw(SKCanvas canvas)
    {
        foreach (var (from, to, isWorn) in Threads)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(from.X, from.Y);
            var middle = (from + to) / 2 + new Vector2(0, 26);
            builder.QuadTo(middle.X, middle.Y, to.X, to.Y);
            using var path = builder.Detach();
            if (isWorn)
            {
                Stroke(dark, 9);
                Stroke(thread, 5.5f);
                Stroke(light, 2, stitches);
            }
            else Stroke(chalk, 4, dashes);
            (paint.Style, paint.PathEffect) = (SKPaintStyle.Fill, null);
            paint.Color = Palette.Ink;
            canvas.DrawCircle(to.X, to.Y, 9, paint);
            paint.Color = isWorn ? thread : chalk;
            canvas.DrawCircle(to.X, to.Y, 6, paint);
            paint.Style = SKPaintStyle.Stroke;

            void Stroke(SKColor colour, float width, SKPathEffect? effect = null)
            {
                (paint.Color, paint.StrokeWidth, paint.PathEffect) = (colour, width, effect);
                canvas.DrawPath(path, paint);
            }
        }
    }
}
