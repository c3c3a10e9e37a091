/*
 * Joins nested decisions into one answer, handing the brain and each state's start down to them
 * first.
 */
namespace TinAndThread;

/// <summary>Several questions as one. Those after the deciding one aren't asked.</summary>
public sealed class AIDecisionMultiConditions(AIDecisionMultiConditions.DecisionValidationType validationType, params AIDecisionMultiConditions.AIDecisionMultiConditionElement[] decisions) : AIDecision
{
    public enum DecisionValidationType { All, Any }

    /// <summary>
    /// With false, a no from the decision counts as met.
    /// </summary>
    public sealed record AIDecisionMultiConditionElement(AIDecision Decision, bool ExpectedValue = true);

    public override void Initialization(AIBrain brain)
    {
        base.Initialization(brain);
        // The brain prepares only the outer decision; without this the nested ones would have no
        // Owner.
        foreach (var element in decisions) element.Decision.Initialization(brain);
    }

    public override void OnEnterState()
    {
        foreach (var element in decisions) element.Decision.OnEnterState();
    }

    public override bool Decide() => Evaluate();

    /// <summary>Without any question the answer is yes.</summary>
    public bool Evaluate() => decisions.Length == 0 || (validationType == DecisionValidationType.All ? Array.TrueForAll(decisions, IsMet) : Array.Exists(decisions, IsMet));

    /// <summary>
    /// Asking can change things, so order matters: a target search placed after the deciding
    /// element sets no Brain.Target.
    /// </summary>
    static bool IsMet(AIDecisionMultiConditionElement element) => element.Decision.Decide() == element.ExpectedValue;
}
