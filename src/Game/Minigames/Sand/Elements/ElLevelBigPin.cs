using SkiaSharp;

namespace TinAndThread;

/// <summary>A needle. Small marbles roll past it, the big one bursts.</summary>
public sealed class ElLevelBigPin : BaseElLevel
{
    const float Width = 0.18f, Height = 0.7f;

    protected override void Build()
    {
        Stand().AddBox(Width, Height, Surface.Trigger);
        OnBall(ball =>
        {
            if (ball.IsBig) ball.AddBalls();
        });
    }

    public override void Draw(SKCanvas canvas) => canvas.DrawPicture(SandPaint.Needle, At(new(0, -Height / 2)), Height / 84, Angle);
}
