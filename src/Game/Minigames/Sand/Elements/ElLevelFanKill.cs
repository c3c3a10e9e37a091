/*
 * Takes each marble that touches its trigger circle and whirls faster for a moment; a limited one
 * counts down and removes itself at zero.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A pinwheel that blows marbles away. Some have had enough after so many.</summary>
public sealed class ElLevelFanKill : BaseElLevel
{
    const float Radius = 0.38f;

    /// <summary>0 and less: it never has enough.</summary>
    public int KillCount;

    float turned, squash;
    bool isLimitedKills;

    protected override void Build()
    {
        // Settled before the count starts, as KillCount itself runs down to 0.
        isLimitedKills = KillCount > 0;
        Stand().AddCircle(Radius, Surface.Trigger);
        OnBall(ball =>
        {
            ball.Lose();
            squash = 1;
            // With 2, the second marble removes it, and OnBall then passes on no more.
            if (isLimitedKills && --KillCount == 0)
            {
                Table.Specks.Puff(Place, 0.5f, SKColors.White);
                Remove();
            }
        });
    }

    public override void Advance(float seconds)
    {
        // 760 degrees a second just after a touch, back to 260 within a sixth of a second.
        turned += seconds * (260 + 500 * squash);
        squash = MathF.Max(0, squash - seconds * 6);
    }

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawPicture(SandPaint.Fan, Place, Radius / 54 * (1 + 0.15f * squash), turned);
        if (isLimitedKills) canvas.DrawLetters($"-{KillCount}", Place + new Vector2(0.42f, 0.36f), 0.3f, new SKColor(0xffff8a7a));
    }
}
