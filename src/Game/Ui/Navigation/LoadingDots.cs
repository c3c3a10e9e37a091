/*
 * Draws a row of ringed lamps whose lit count follows the unscaled clock, so no state is kept
 * between frames.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>Three lamps that light up in turn while something loads.</summary>
public sealed class LoadingDots : Graphic
{
    const int Count = 3;
    const float Radius = 9.5f, Distance = 32, LampsPerSecond = 3;

    static readonly SKPaint ink = Paint(Palette.Ink), lit = Paint(new SKColor(0xffffc93c)), dark = Paint(new SKColor(0xff6a5899));

    protected override void Draw(SKCanvas canvas)
    {
        // Runs through 0, 1, 2, 3 and back to 0, the dark step included: at 0.7 s, 2.1 is cut to
        // two lit lamps.
        var lamps = (int)(Clock.UnscaledTime * LampsPerSecond) % (Count + 1);
        for (var i = 0; i < Count; i++)
        {
            var (x, y) = (Radius + 4 + i * Distance, Rect.Height / 2);
            canvas.DrawCircle(x, y, Radius + 3.5f, ink);
            canvas.DrawCircle(x, y, Radius, i < lamps ? lit : dark);
        }
    }

    static SKPaint Paint(SKColor colour) => new() { Color = colour, IsAntialias = true };
}
