using System.Numerics;

namespace TinAndThread;

/// <summary>Turns to its target and points its gun where that will be when the shot arrives; at the edge, if it hides.</summary>
public sealed class AIActionAimWeaponAtTarget3DWithOptions : AIAction
{
    const float Head = 0.88f;

    /// <summary>Of a hundred shots so many go for the head.</summary>
    public int HeadShots { get; init; }

    public override void PerformAction(float time)
    {
        if (Brain.Target is not { } target || Owner.CurrentWeapon is not { } gun) return;
        Owner.LookAt(target.At);
        var aim = (Brain.IsCheating ? target.AimPoints.CheatingAITargetTransform : null) ?? target.AimPoint;
        if (HeadShots > 0 && gun.Data.blast == 0 && Level.Dice.Next(100) < HeadShots) aim.Y = Head * target.Body.High;
        if (!gun.Data.isHitscan && target is { IsWalking: true, Pathfinder.Destination: { } to } && Vector2.Distance(to, target.At) > 0.1f)
            aim += new Vector3(target.Facing.X, 0, target.Facing.Y) * (target.Stats.WalkSpeed * Owner.DistanceTo(target) / gun.Data.speed);
        Brain.Aim = aim;
    }
}
