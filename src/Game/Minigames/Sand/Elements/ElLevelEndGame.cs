using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The cup. Every level has one, in the middle of its floor.</summary>
public sealed class ElLevelEndGame : BaseElLevel
{
    const float Foot = 1.1f, Mouth = 1.6f, Height = 1.05f, Wall = 0.06f, LipAcross = 0.3f, LipUp = 0.25f, CountFrom = 0.05f, CountTo = 0.65f;

    readonly NoteLadder notes = new("minigames/plink");
    float squash, hop = 1;

    public int CountBalls { get; private set; }

    /// <summary>The rim, from where stars and dust fly off.</summary>
    public Vector2 Rim => Position + new Vector2(0, Height);

    /// <summary>Below its rim only what lies between its slanted walls still counts, and the big one not even there.</summary>
    public bool IsMissedBy(GameBall ball)
    {
        var place = ball.Body.Place - Position;
        return place.Y < Height && (ball.IsBig || MathF.Abs(place.X) > float.Lerp(Foot, Mouth, place.Y / Height) / 2);
    }

    protected override void Build()
    {
        Stand();
        foreach (var side in new[] { -1, 1 })
        {
            Line(new(side * Foot / 2, 0), new(side * Mouth / 2, Height));
            Line(new(side * Mouth / 2, Height), new(side * (Mouth / 2 + LipAcross), Height + LipUp));
        }
        Table.Physics.Add(this, Position).AddBox(Foot, CountTo - CountFrom, Surface.Trigger, new(0, (CountFrom + CountTo) / 2)).Touched += (other, _) =>
        {
            if (other.Owner is GameBall { IsKill: false, IsBig: false } ball) Take(ball);
        };
    }

    void Take(GameBall ball)
    {
        ball.Kill();
        CountBalls++;
        squash = 1;
        notes.Next();
        // On its belly: over the rim there may be a gate with a number of its own.
        Table.Numbers.Add(1, Position + new Vector2(0, 0.3f), 0.42f, Palette.Gold);
        if (Table.Stars.Contains(CountBalls))
        {
            hop = 0;
            Table.Specks.Burst(Rim, 24, 3, 0.06f, 0.8f, 4, new(0, 2), Palette.Gold, SKColors.White);
            PlaygroundSounds.Play("interface/star");
        }
        Table.Score(1);
    }

    public override void Advance(float seconds)
    {
        squash = MathF.Max(0, squash - seconds / 0.12f);
        hop = MathF.Min(1, hop + seconds / 0.4f);
    }

    public override void Draw(SKCanvas canvas)
    {
        // What lies in it: more of them the fuller it is.
        var heap = Math.Min(CountBalls / 2, 15);
        for (var i = 0; i < heap; i++)
        {
            var (row, column) = i < 6 ? (0, i) : i < 11 ? (1, i - 6) : (2, i - 11);
            var at = Lifted + new Vector2((column - (5 - row) / 2f) * 0.23f, Height + 0.02f + row * 0.18f);
            canvas.DrawPicture(SandPaint.Marbles[(i * 5 + 1) % SandPaint.Marbles.Length], at, 0.11f / 32);
        }
    }

    public override void DrawOver(SKCanvas canvas)
    {
        foreach (var side in new[] { -1, 1 })
            SandPaint.Lip(canvas, Lifted + new Vector2(side * Mouth / 2, Height), Lifted + new Vector2(side * (Mouth / 2 + LipAcross), Height + LipUp));
        canvas.DrawPicture(SandPaint.Cup, Lifted + new Vector2(0, Height), new Vector2(Mouth / 208 * (1 + 0.04f * squash), Height / 146 * (1 - 0.04f * squash)));
    }

    Vector2 Lifted => Position + new Vector2(0, 0.35f * MathF.Sin(hop * MathF.PI));

    void Line(Vector2 from, Vector2 to)
    {
        var along = to - from;
        Body!.AddBox(along.Length() + Wall / 2, Wall, new Surface(0.1f, 0.1f), (from + to) / 2, float.RadiansToDegrees(MathF.Atan2(along.Y, along.X)));
    }
}
