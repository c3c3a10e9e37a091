/*
 * Moves a visual between a source and a target, with an optional stay there and an optional way
 * back. Both forms of Init attach it to its anchor and call SetUp, which calls Aim for the two
 * ends and the times, then starts the particles. From then on OnLateFrame drives it: Move advances
 * the flight until EndLeg, and Stay counts the time of the hit. Derived classes step in through
 * SetUp, OnArrived and OnStayed, and may call Aim again for another leg.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>Flies from the source to the target along a curve, or the other way; it may strike there and come back.</summary>
public class SkillFxProjectile : SkillFx
{
    public enum MovementDirection { SourceToTarget, TargetToSource }
    public enum ReturnMovement { SameCurve, InverseCurve, NewCurve }
    public enum ProjectileState { Move, Hit, HitAndMoveNext, Done }

    static readonly ValueTrack flat = new("height");

    public float timeToTarget = 0.3f, timeToReturn = 0.3f;

    /// <summary>0 is without a stay at the target.</summary>
    public float timeOfAnimationHit;
    public bool returnToStartPos, heightScaleWithDistance, directionFollowCurve, returnChangeDirection, followBone, hitAnimationActiveInReturn;
    public ReturnMovement returnMovement = ReturnMovement.InverseCurve;
    public FxLayerEnum sourceLayer = FxLayerEnum.BottomBack, targetLayer = FxLayerEnum.BottomBack;
    public MovementDirection movementDirection;

    /// <summary>Its height over the straight way, from 0 to 1 in time.</summary>
    public ValueTrack animationCurve = flat, customReturnCurve = flat;
    public float heightScaleRate = 1, returnHeightScaleRate = 1;
    public string sourceSkeletonBoneName = "", nameHitAnimation = "", nameMoveAnimation = "";
    public List<UIParticleRect> hitParticles = [], moveParticles = [];

    protected float currentTimeMovement, currentTimeHit;
    protected ProjectileState currentProjectileState;
    /// <summary>
    /// World positions, already swapped when the movement runs from target to source.
    /// </summary>
    protected Vector2 startPosition, endPosition;

    ValueTrack currentCurve = flat;
    float currentHeightScaleRate, timeToReach;
    bool isMovingBack, isOnBone;

    /// <summary>
    /// On the inverse curve the ends are not exchanged; the time runs backwards instead, from
    /// timeToReturn down to 0.
    /// </summary>
    bool IsRetracing => isMovingBack && returnMovement == ReturnMovement.InverseCurve;

    public override void Init(Unit skillSourceUnit, SlotSelecter? fxTarget, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, fxTarget, skillResult);
        // It becomes a child of the unit's attach node, or of the slot itself when the unit there
        // cannot carry it.
        if (fxTarget is not null) (CanCarry(targetUnit) ? targetUnit!.GetFxAttachNodes(targetLayer) : fxTarget.Transform).Object.Add(Object);
        // Without a slot it takes its own present position as the place to fly to.
        SetUp(skillSourceUnit, targetUnit, fxTarget?.Transform.WorldPosition ?? Transform.WorldPosition);
    }

    public override void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, frontPosition, backPosition, skillResult);
        var anchor = SkillFxBasic.IsBehind(targetLayer) ? backPosition : frontPosition;
        anchor.Object.Add(Object);
        SetUp(skillSourceUnit, null, anchor.WorldPosition);
    }

    /// <summary>Begins to fly towards a unit, or to a bare place.</summary>
    protected virtual void SetUp(Unit source, Unit? target, Vector2 place)
    {
        // Has to come before Aim: once isOnBone is set, Aim, Move and EndLeg leave the position to
        // the bone.
        if (sourceSkeletonBoneName != "" && followBone)
        {
            isOnBone = true;
            LinkToSkeletonBone(Object, source.GetSkeleton(), sourceSkeletonBoneName);
        }
        Aim(source, target, place);
        Emit(moveParticles, hitParticles);
    }

    protected void Aim(Unit source, Unit? target, Vector2 place)
    {
        // Multiplies the scale it finds, so calls in a row chain: from a unit of scale 1 to one of
        // 2 it is halved, and on from 2 to 1 it is whole again.
        if (target is not null) Transform.Scale *= source.GetScaleUnitVisual() / target.GetScaleUnitVisual();
        // A named bone goes before the attach node, but only if the source has a skeleton.
        startPosition = source.GetSkeleton() is { } body && sourceSkeletonBoneName != "" ? GetPositionOfBone(body, sourceSkeletonBoneName) : source.GetFxAttachNodes(sourceLayer).WorldPosition;
        // The place counts only without a unit; otherwise the unit's attach node on the target
        // layer is the end.
        endPosition = target?.GetFxAttachNodes(targetLayer).WorldPosition ?? place;
        if (movementDirection == MovementDirection.TargetToSource) (startPosition, endPosition) = (endPosition, startPosition);
        if (!isOnBone) Transform.WorldPosition = startPosition;
        (currentCurve, currentHeightScaleRate, timeToReach) = (animationCurve, heightScaleRate, timeToTarget);
        (currentTimeMovement, currentTimeHit) = (0, 0);
    }

    protected override void OnLateFrame()
    {
        if (lifeTime == 0 && timer > 0) StopParticles();
        else
        {
            // The states overlap: HitAndMoveNext runs both Move and Stay, so it can fly on while
            // the hit still plays. When Move has just switched to Hit, Stay already counts this
            // same frame.
            if (currentProjectileState != ProjectileState.Hit) Move();
            if (currentProjectileState != ProjectileState.Move) Stay();
        }
    }

    /// <summary>Answers whether it already goes on to somebody else.</summary>
    protected virtual bool OnArrived() => false;

    /// <summary>It has stayed long enough and does not come back.</summary>
    protected virtual void OnStayed() => StopParticles();

    protected void Emit(List<UIParticleRect> starting, List<UIParticleRect> ending)
    {
        foreach (var shower in starting) shower.StartParticleEmission();
        foreach (var shower in ending) shower.PauseParticleEmission();
    }

    /// <summary>
    /// Starts nothing and pauses both lists; the object itself stays.
    /// </summary>
    void StopParticles() => Emit([], [.. moveParticles, .. hitParticles]);

    void Move()
    {
        currentTimeMovement += IsRetracing ? -Clock.Delta : Clock.Delta;
        // A retraced way is over at 0, any other at timeToReach.
        if (IsRetracing ? currentTimeMovement <= 0 : currentTimeMovement >= timeToReach)
        {
            EndLeg();
            return;
        }
        if (isOnBone) return;
        if (directionFollowCurve)
        {
            // The direction is taken from one frame before to one frame after the present point,
            // so it follows the curve as well as the straight way. Atan2 gives radians, the
            // rotation wants degrees.
            var ahead = PointAt(currentTimeMovement + Clock.Delta) - PointAt(currentTimeMovement - Clock.Delta);
            Transform.Rotation = MathF.Atan2(ahead.Y, ahead.X) * 180 / MathF.PI;
        }
        Transform.WorldPosition = PointAt(currentTimeMovement);
    }

    Vector2 PointAt(float time)
    {
        // On the way back by the same or a new curve the ends are exchanged and time runs
        // forwards; a retraced way keeps them, since its time runs backwards.
        var (from, to) = isMovingBack && !IsRetracing ? (endPosition, startPosition) : (startPosition, endPosition);
        // The curve is read in shares of timeToTarget on the way back too, while the straight way
        // below uses timeToReach. A time of 0 reads the end of the curve instead of dividing by
        // zero.
        var height = currentCurve.At(timeToTarget > 0 ? time / timeToTarget : 1, 0) * currentHeightScaleRate;
        // The curve then counts in shares of the horizontal distance: 0.5 on the curve, a rate of
        // 0.4 and 300 across give a height of 60.
        if (heightScaleWithDistance) height *= Math.Abs(endPosition.X - startPosition.X);
        // Y grows downwards, so taking the height away lifts the point. The clamp keeps it between
        // the two ends when a frame overshoots the time.
        return Vector2.Lerp(from, to, timeToReach > 0 ? Math.Clamp(time / timeToReach, 0, 1) : 1) - new Vector2(0, height);
    }

    void EndLeg()
    {
        // With no stay time the state remains Move and neither hit animation nor hit particles
        // start. On the way back a stay needs hitAnimationActiveInReturn.
        if (timeOfAnimationHit > 0 && (hitAnimationActiveInReturn || !isMovingBack))
        {
            (currentTimeHit, currentProjectileState) = (0, ProjectileState.Hit);
            PlayAnimation(nameHitAnimation);
            Emit(hitParticles, moveParticles);
        }
        // A derived class has then already called Aim for the next leg; going on would overwrite
        // its position and times.
        if (OnArrived()) return;
        if (!isOnBone) Transform.WorldPosition = isMovingBack ? startPosition : endPosition;
        // isMovingBack is not reset here, so it turns back at most once.
        if (returnToStartPos && !isMovingBack) TurnBack();
        // A retraced way starts at its full time and counts down; the other ways back start at 0.
        currentTimeMovement = returnToStartPos && returnMovement != ReturnMovement.InverseCurve ? 0 : timeToReturn;
    }

    void TurnBack()
    {
        isMovingBack = true;
        // Only without a stay is it mirrored at once; with one, Stay does it when the hit is over,
        // so that the hit is not seen reversed.
        if (timeOfAnimationHit == 0 && returnChangeDirection) Transform.ScaleX = -Transform.ScaleX;
        if (returnMovement == ReturnMovement.NewCurve) (currentHeightScaleRate, currentCurve) = (returnHeightScaleRate, customReturnCurve);
        timeToReach = timeToReturn;
    }

    void Stay()
    {
        currentTimeHit += Clock.Delta;
        if (currentTimeHit < timeOfAnimationHit) return;
        // The state is not changed here, so OnStayed is called again in the following frames; an
        // override has to bear that.
        if (!returnToStartPos)
        {
            OnStayed();
            return;
        }
        (currentProjectileState, currentTimeHit) = (ProjectileState.Move, 0);
        PlayAnimation(nameMoveAnimation);
        if (returnChangeDirection) Transform.ScaleX = -Transform.ScaleX;
        Emit(moveParticles, hitParticles);
    }

    void PlayAnimation(string name)
    {
        // An empty name leaves the running animation alone, and a visual without an Animator is
        // passed over.
        if (name != "") Get<Animator>()?.Play(name);
    }
}
