namespace TinAndThread;

/// <summary>Is it in one of these conditions?</summary>
public sealed class AIDecisionCharacterCondition(params CharacterConditions[] conditions) : AIDecision
{
    public override bool Decide() => CheckCharacterCondition();

    public bool CheckCharacterCondition() => conditions.Contains(Owner.Condition);
}
