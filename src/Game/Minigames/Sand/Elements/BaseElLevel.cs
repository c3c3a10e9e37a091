using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One thing on a sand table. Its public fields are those of the level's file, in units and degrees.</summary>
public abstract class BaseElLevel
{
    public Vector2 Position;
    public float Rotate;

    /// <summary>Wood, tin and glass.</summary>
    protected static readonly Surface Hard = new(0.3f);

    /// <summary>The table on which it stands.</summary>
    protected LevelsManager Table { get; private set; } = null!;
    public bool IsGone { get; private set; }
    protected PhysicsBody? Body { get; set; }

    /// <summary>Where it is now; things that fall or swing leave their first place.</summary>
    protected Vector2 Place => Body?.Place ?? Position;
    protected float Angle => Body?.Degrees ?? Rotate;

    /// <summary>Where a point of its own lies on the table.</summary>
    protected Vector2 At(Vector2 own) => Place + Turned(own, Angle);

    protected static Vector2 Turned(Vector2 point, float degrees) => Vector2.Transform(point, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));

    public void Build(LevelsManager table)
    {
        Table = table;
        Build();
    }

    /// <summary>Once, with the table empty before and whole after it.</summary>
    protected virtual void Build() { }

    /// <summary>Once all elements stand.</summary>
    public virtual void Settle() { }
    public virtual void Advance(float seconds) { }

    /// <summary>Behind the marbles.</summary>
    public virtual void Draw(SKCanvas canvas) { }

    /// <summary>In front of them.</summary>
    public virtual void DrawOver(SKCanvas canvas) { }

    /// <summary>A bomb goes off; what it reaches may break.</summary>
    public virtual void Blast(Vector2 from, float radius) { }

    public virtual void Remove()
    {
        IsGone = true;
        Body?.Remove();
    }

    protected PhysicsBody Stand(PhysicsKind kind = PhysicsKind.Fixed) => Body = Table.Physics.Add(this, Position, kind, Rotate);

    /// <summary>Calls for each marble that begins to touch it.</summary>
    protected void OnBall(Action<GameBall> touched) => Body!.Touched += (other, _) =>
    {
        if (other.Owner is GameBall { IsKill: false } ball && !IsGone) touched(ball);
    };

    /// <summary>A bomb lifts what is loose, the more the nearer it is.</summary>
    public static void Throw(PhysicsBody body, Vector2 from, float radius)
    {
        var away = body.Place - from;
        var strength = 1 - away.Length() / (radius * 1.2f);
        if (strength > 0) body.Speed += Vector2.Normalize(away + new Vector2(0, 1)) * strength * 7;
    }
}
