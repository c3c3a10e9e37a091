/*
 * Sends a projectile on from its first target to the other units that lost hit points by the
 * action. SetUp fills the queue before the flight begins; at each arrival OnArrived tells the unit
 * it was hit, and SwitchToNextTarget aims at the next one. Whoever has not been reached when the
 * visual ends is told by TellAll, so no hit waits for a flight that was cut off.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Bounces on from its target to everybody else whom the action has hurt. Each of them is told exactly once.</summary>
public sealed class SkillFxProjectileMultiTarget : SkillFxProjectile
{
    readonly Queue<Unit> targetList = [];

    public override void DestroyFx()
    {
        TellAll();
        base.DestroyFx();
    }

    /// <summary>Answers whether there is another one.</summary>
    public bool SwitchToNextTarget()
    {
        if (!targetList.TryDequeue(out var next))
        {
            targetUnit = null;
            return false;
        }
        // A hit that has just begun goes on during the next flight.
        currentProjectileState = currentProjectileState == ProjectileState.Hit ? ProjectileState.HitAndMoveNext : ProjectileState.Move;
        // The next leg starts at the unit just reached, or at the skill's source if that unit is
        // gone.
        var last = targetUnit.OrNull() ?? skillSourceUnit!;
        targetUnit = next;
        Aim(last, next, next.Transform.WorldPosition);
        // Nothing is paused, so the hit particles last into the next flight.
        Emit(moveParticles, []);
        return true;
    }

    protected override void SetUp(Unit source, Unit? target, Vector2 place)
    {
        // Source, first target and units already queued are left out; only a result with a
        // negative HP change counts as hurt.
        foreach (var effect in skillResult?.unitEffects ?? [])
            if (effect.unitSlot.unit is { clientRef: Unit view } && view != source && view != target && !targetList.Contains(view)
                && effect.skillEffectResults.Exists(result => result?.targetHPChange < 0)) targetList.Enqueue(view);
        // One flight for the first target and one for each in the queue: with two queued, flights
        // of 0.3, a return of 0.3 and a stay of 0.2 it is 0.3 + 0.2 + 0.3 * 3 = 1.4.
        lifeTime = timeToReturn + timeOfAnimationHit + timeToTarget * (targetList.Count + 1);
        base.SetUp(source, target, place);
    }

    protected override bool OnArrived()
    {
        Tell(targetUnit);
        return SwitchToNextTarget();
    }

    protected override void OnStayed()
    {
        base.OnStayed();
        if (targetList.Count == 0) currentProjectileState = ProjectileState.Done;
    }

    protected override void OnDestroyed()
    {
        TellAll();
        base.OnDestroyed();
    }

    void TellAll()
    {
        Tell(targetUnit);
        // Clearing the unit and emptying the queue makes a second call harmless, as when
        // OnDestroyed follows DestroyFx.
        targetUnit = null;
        while (targetList.TryDequeue(out var left)) Tell(left);
    }

    void Tell(Unit? reached)
    {
        if (reached.Exists() && skillSourceUnit.Exists()) skillSourceUnit.OnSkillFxHitEventTriggered(reached);
    }
}
