using System.Numerics;

namespace TinAndThread;

/// <summary>Is something in the way of every line towards its target, however it leans?</summary>
public sealed class AIDecisionDetectObstaclesLine3D : AIDecision
{
    public enum DetectMethods { Ray, WideRay }

    public DetectMethods DetectMethod { get; init; }

    /// <summary>Of a wide ray.</summary>
    public float RayWidth { get; init; } = 1;
    public float DetectionDistance { get; init; } = 10;

    /// <summary>How far it leans to the side for each line.</summary>
    public float[] ReferenceTransforms { get; init; } = [0];

    public override bool Decide() => DetectTarget();

    bool DetectTarget()
    {
        if (Brain.Target is not { } target) return false;
        var aim = target.AimPoints.TargetTransform;
        var way = Vector3.Normalize(aim - Owner.Muzzle);
        var aside = new Vector3(way.Z, 0, -way.X);
        var length = MathF.Min(DetectionDistance, Vector3.Distance(aim, Owner.Muzzle));
        var wide = DetectMethod == DetectMethods.WideRay ? RayWidth / 2 : ShooterProjectile.Thick;
        return Array.TrueForAll(ReferenceTransforms, lean =>
        {
            var from = Owner.Muzzle + aside * lean;
            return Level.Ground.Cast(from, from + way * length, GroundLayers.Obstacle, wide, shape => Owner.LeansOver(shape)) is not null;
        });
    }
}
