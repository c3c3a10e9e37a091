using SkiaSharp;

namespace TinAndThread;

/// <summary>A wheel of matches that turns and throws.</summary>
public sealed class ElLevelMill : BaseElLevel
{
    const float Paddle = 0.7f, Thickness = 0.09f;

    /// <summary>Degrees a second; below zero it goes with the clock.</summary>
    public float Speed;

    protected override void Build()
    {
        Stand(PhysicsKind.Led).AddBox(Paddle * 2, Thickness, Hard).AddBox(Thickness, Paddle * 2, Hard);
        Body!.Spin = Speed;
    }

    public override void Draw(SKCanvas canvas) => canvas.DrawPicture(SandPaint.Wheel, Place, Paddle / 66, Angle + 29);
}
