/*
 * Draws a ray between a source and a target by turning and stretching one picture. Both forms of
 * Init make the ray a child of the target and put its origin at the source. OnLateFrame then reads
 * its position relative to the target anew, so the ray follows when either end moves.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>Stretches from its source to the target, wherever they go.</summary>
public sealed class SkillFxRay : SkillFx
{
    /// <summary>The length of the art.</summary>
    public float referenceSize = 100;
    public FxLayerEnum sourceLayer = FxLayerEnum.BottomBack, targetLayer = FxLayerEnum.BottomBack;
    public string sourceSkeletonBoneName = "";

    public override void Init(Unit skillSourceUnit, SlotSelecter? fxTarget, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, fxTarget, skillResult);
        if (fxTarget is not null) StartFrom(skillSourceUnit, CanCarry(targetUnit) ? targetUnit!.GetFxAttachNodes(targetLayer) : fxTarget.Transform);
    }

    public override void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, frontPosition, backPosition, skillResult);
        StartFrom(skillSourceUnit, SkillFxBasic.IsBehind(targetLayer) ? backPosition : frontPosition);
    }

    /// <summary>Degrees from 0 to 360.</summary>
    public static float VectorAngle(float x, float y)
    {
        // Too short a way has no useful direction and counts as 0.
        if (Math.Abs(x) < 0.01f && Math.Abs(y) < 0.01f) return 0;
        var angle = MathF.Atan2(y, x) * 180 / MathF.PI;
        // Atan2 gives -180 to 180; straight along negative Y is -90 and becomes 270.
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>
    /// Left empty because rotation and stretch already come from the way to the target.
    /// </summary>
    protected override void FlipXCoordinateBasedOnSide() { }

    protected override void OnLateFrame()
    {
        // The target is the parent and so lies at the origin; the negated position points from the
        // ray's start to it.
        var way = Transform.Position;
        Transform.Rotation = VectorAngle(-way.X, -way.Y);
        // A way of 250 with a referenceSize of 100 stretches the art to 2.5 in length; its
        // thickness stays 1.
        Transform.Scale = new Vector2(way.Length() / referenceSize, 1);
    }

    void StartFrom(Unit source, Transform target)
    {
        // Becomes a child first: OnLateFrame relies on the position being relative to the target.
        target.Object.Add(Object);
        Transform.WorldPosition = source.GetFxAttachNodes(sourceLayer).WorldPosition;
        LinkToSkeletonBone(Object, source.GetSkeleton(), sourceSkeletonBoneName);
    }
}
