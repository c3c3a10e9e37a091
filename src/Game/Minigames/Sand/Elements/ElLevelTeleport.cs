using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A pipe: in at the top of one end, out at the bottom of the other, as fast as before.</summary>
public sealed class ElLevelTeleport : BaseElLevel
{
    const float Opening = 0.8f, Cheek = 0.1f, Height = 0.3f;

    /// <summary>The other end, seen from this one, and how much further that is turned.</summary>
    public Vector2 PositionOut;
    public float RoatateOut;

    float gulp, spit;

    Vector2 Exit => At(PositionOut);
    float ExitAngle => Rotate + RoatateOut;

    protected override void Build()
    {
        Stand().AddBox(Opening, Height / 2, Surface.Trigger, new(0, -Height / 4));
        OnBall(ball =>
        {
            if (ball.IsBig) return;
            gulp = spit = 1;
            PlaygroundSounds.Play("minigames/gulp", 1 + 0.1f * (ball.Radius / ElLevelBalls.R), most: 3);
            var aside = Turned(ball.Body.Place - Position, -Rotate).X;
            ball.Body.Place = Exit + Turned(new(aside * 0.6f, -0.1f), ExitAngle);
        });
        Cheeks(Position, Rotate);
        Cheeks(Exit, ExitAngle);
    }

    public override void Advance(float seconds) => (gulp, spit) = (MathF.Max(0, gulp - seconds * 6), MathF.Max(0, spit - seconds * 5));

    public override void DrawOver(SKCanvas canvas)
    {
        canvas.DrawPicture(SandPaint.Pipe, Position, Stretched(gulp), Rotate);
        canvas.DrawPicture(SandPaint.Pipe, Exit, Stretched(spit), 180 + ExitAngle);
    }

    static Vector2 Stretched(float squash) => new Vector2(1 + 0.12f * squash, 1 - 0.1f * squash) * (Opening / 68);

    void Cheeks(Vector2 at, float degrees) => Table.Physics.Add(this, at, degrees: degrees)
        .AddBox(Cheek, Height, Hard, new(-(Opening + Cheek) / 2, 0)).AddBox(Cheek, Height, Hard, new((Opening + Cheek) / 2, 0));
}
