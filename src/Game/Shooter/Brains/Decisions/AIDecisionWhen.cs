namespace TinAndThread;

/// <summary>Whatever a brain can tell by itself.</summary>
public sealed class AIDecisionWhen(Func<AIBrain, bool> isSo) : AIDecision
{
    public override bool Decide() => isSo(Brain);
}
