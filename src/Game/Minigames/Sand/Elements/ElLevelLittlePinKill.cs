/*
 * Stands as a fixed, solid triangle and calls Lose on each marble that begins to touch it.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A tack: whoever lands on it is lost.</summary>
public sealed class ElLevelLittlePinKill : BaseElLevel
{
    const float Width = 0.28f, Height = 0.35f;

    protected override void Build()
    {
        // Centred on its position with the tip up, so Draw sets the picture half a height lower.
        Stand().AddPolygon([new(-Width / 2, -Height / 2), new(Width / 2, -Height / 2), new(0, Height / 2)], Hard);
        OnBall(static ball => ball.Lose());
    }

    public override void Draw(SKCanvas canvas) => canvas.DrawPicture(SandPaint.Tack, At(new(0, -Height / 2)), Height / 42, Angle);
}
