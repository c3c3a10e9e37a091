using System.Numerics;

namespace TinAndThread;

/// <summary>Something that flies until it meets somebody, a box or the end of its way.</summary>
public class ShooterProjectile(ShooterLevelManager level, ShooterDamageOnTouch touch, Vector3 start, Vector3 speed, float range)
{
    /// <summary>Of the shot itself.</summary>
    public const float Thick = 0.05f;

    float flown, lasts;

    public ShooterLevelManager Level => level;
    public ShooterDamageOnTouch Touch => touch;
    public Vector3 From { get; } = start;
    public Vector3 At { get; protected set; } = start;
    public Vector3 Speed { get; protected set; } = speed;
    public bool IsOver { get; protected set; }

    /// <summary>It has burst, and stays for a while.</summary>
    public bool IsLingering => lasts > 0;

    public void Step(float time)
    {
        if (!IsLingering)
        {
            Fly(time);
            return;
        }
        touch.Stay(At);
        // To the nearest step.
        IsOver = (lasts -= time) < time / 2;
    }

    protected virtual void Fly(float time)
    {
        var to = At + Speed * time;
        if (level.Ground.Cast(At, to, GroundLayers.Obstacle | touch.Weapon.Targets, Thick, shape => touch.Weapon.LeansOver(shape, From.Y)) is { } hit)
        {
            Land(hit.Shape, hit.At);
            return;
        }
        At = to;
        flown += Speed.Length() * time;
        if (At.Y <= 0 || flown >= range * 1.15f) Land(null, At with { Y = MathF.Max(0, At.Y) });
    }

    protected void Land(GroundShape? met, Vector3 at)
    {
        lasts = touch.Blast > 0 ? touch.Weapon.Data.lingers : 0;
        (At, IsOver) = (IsLingering ? at with { Y = 0 } : at, !IsLingering);
        touch.Colliding(met, at, Speed);
    }
}

/// <summary>Flies to a place or after somebody, high over all boxes, and strikes when it has arrived.</summary>
public sealed class HomingProjectile : ShooterProjectile
{
    readonly float flight, heightMultiplier;
    readonly Vector3 moveStartPosition;
    ShooterCharacter? target;
    Vector3 positionTarget;
    float flying;

    /// <param name="flight">Seconds until it arrives.</param>
    /// <param name="height">Of its way, at the highest point.</param>
    public HomingProjectile(ShooterLevelManager level, ShooterDamageOnTouch touch, Vector3 from, Vector3 to, float flight, float height) : base(level, touch, from, default, float.MaxValue)
    {
        (this.flight, heightMultiplier, moveStartPosition) = (flight, height, from);
        SetTarget(to);
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress => Math.Min(1, flying / flight);
    public float Left => Math.Max(0, flight - flying);
    public Vector3 Destination => positionTarget;
    public float Radius => Touch.Blast;

    public void SetTarget(ShooterCharacter? newTarget) => target = newTarget;

    public void SetTarget(Vector3 position) => (target, positionTarget) = (null, position);

    /// <summary>What doesn't burst meets only whoever stands there.</summary>
    ShooterCharacter? Below() => Level.CharactersOf(Touch.Weapon.Targets).FirstOrDefault(one => Vector2.Distance(one.At, new Vector2(positionTarget.X, positionTarget.Z)) < one.Body.Radius);

    protected override void Fly(float time)
    {
        flying += time;
        if (target is { IsDead: false }) positionTarget = new Vector3(target.At.X, 0, target.At.Y);
        var at = Vector3.Lerp(moveStartPosition, positionTarget, Progress) + Vector3.UnitY * (4 * Progress * (1 - Progress) * heightMultiplier);
        (Speed, At) = ((at - At) / time, at);
        if (Progress >= 1) Land(Radius > 0 ? null : Below()?.Body, positionTarget);
    }
}
