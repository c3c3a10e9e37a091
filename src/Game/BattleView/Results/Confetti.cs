/*
 * Works out each scrap anew from the clock and the random values that the constructor gave it, so
 * no position is carried from frame to frame.
 */
using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Scraps of paper that rain over the whole rectangle.</summary>
public sealed class Confetti : Graphic
{
    const int Scraps = 90;

    static readonly SKColor[] colours = [new(0xfff2603c), new(0xfff6c52e), new(0xff5cc24a), new(0xff3f8ef0), new(0xffee6a9a), Palette.Cream];

    /// <summary>
    /// Place, Speed and Sway are fractions of the rectangle, so the rain fits any size; Turn is in
    /// degrees.
    /// </summary>
    readonly (Vector2 Place, float Speed, float Sway, float Turn)[] scraps = new (Vector2, float, float, float)[Scraps];
    readonly SKPaint paint = new() { IsAntialias = true };

    public Confetti()
    {
        for (var i = 0; i < Scraps; i++)
            scraps[i] = (new Vector2(Part(), Part()), 0.07f + 0.08f * Part(), 0.01f + 0.015f * Part(), 40 + 160 * Part());

        static float Part() => RandomHelper.GetNextSingle();
    }

    protected override void Draw(SKCanvas canvas)
    {
        // With reduced motion the time stays 0: the scraps are still drawn, but hang in place.
        var time = Ui.ReducesMotion ? 0 : (float)Clock.UnscaledTime;
        for (var i = 0; i < Scraps; i++)
        {
            var (place, speed, sway, turn) = scraps[i];
            var x = (place.X + sway * MathF.Sin(time * 1.7f + i)) * Rect.Width;
            // The remainder sends a scrap from the bottom back to the top, and the path runs from
            // 5% above the rectangle to 5% below. A sum of 1.2 leaves 0.2, which lands at 0.17 of
            // the height.
            var y = ((place.Y + time * speed) % 1 * 1.1f - 0.05f) * Rect.Height;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(i * 47 + time * turn);
            // A scrap that tumbles shows its edge now and then.
            canvas.Scale(1, 0.35f + 0.65f * MathF.Abs(MathF.Cos(time * 3 + i)));
            paint.Color = colours[i % colours.Length];
            if (i % 3 == 0) canvas.DrawCircle(0, 0, 8, paint);
            else canvas.DrawRoundRect(-9, -6, 18, 12, 3, 3, paint);
            canvas.Restore();
        }
    }
}
