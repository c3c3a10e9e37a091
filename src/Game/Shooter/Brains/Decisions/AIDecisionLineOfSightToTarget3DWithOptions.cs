namespace TinAndThread;

/// <summary>Would a shot get to its target now?</summary>
public sealed class AIDecisionLineOfSightToTarget3DWithOptions : AIDecision
{
    public override bool Decide() => CheckLineOfSight();

    public bool CheckLineOfSight() => Brain.Target is { IsDead: false } target && Owner.Sees(target);
}
