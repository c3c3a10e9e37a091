using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A pipe: in at the top of one end, out at the bottom of the other, as fast as before.</summary>
public sealed class ElLevelTeleport : BaseElLevel
{
    const float Opening = 0.8f, Cheek = 0.1f, Height = 0.3f;

    /// <summary>The other end, seen from this one.</summary>
    public Vector2 PositionOut;
    public float RoatateOut;

    float gulp, spit;

    protected override void Build()
    {
        Stand().AddBox(Opening, Height / 2, Surface.Trigger, new(0, -Height / 4));
        OnBall(ball =>
        {
            if (ball.IsBig) return;
            gulp = spit = 1;
            PlaygroundSounds.Play("minigames/gulp", 1 + 0.1f * (ball.Radius / ElLevelBalls.R), most: 3);
            ball.Body.Place = Position + PositionOut + new Vector2((ball.Body.Place.X - Position.X) * 0.6f, -0.1f);
        });
        Cheeks(Position);
        Cheeks(Position + PositionOut);
    }

    public override void Advance(float seconds) => (gulp, spit) = (MathF.Max(0, gulp - seconds * 6), MathF.Max(0, spit - seconds * 5));

    public override void DrawOver(SKCanvas canvas)
    {
        canvas.DrawPicture(SandPaint.Pipe, Position, Stretched(gulp), Rotate);
        canvas.DrawPicture(SandPaint.Pipe, Position + PositionOut, Stretched(spit), 180 + RoatateOut);
    }

    static Vector2 Stretched(float squash) => new Vector2(1 + 0.12f * squash, 1 - 0.1f * squash) * (Opening / 68);

    void Cheeks(Vector2 at) => Table.Physics.Add(this, at)
        .AddBox(Cheek, Height, Hard, new(-(Opening + Cheek) / 2, 0)).AddBox(Cheek, Height, Hard, new((Opening + Cheek) / 2, 0));
}
