/*
 * Compares the parent action's current turn with the number from Init, either as a limit to pass
 * or as an interval. Without a parent the turn counts as 0.
 */
namespace BattleLib;

public abstract class UnitAIConditionTurns : UnitAICondition
{
    public int turnCount;

    protected int CurrentTurn => parent?.currentTurn ?? 0;

    public override void Init(int parameter) => turnCount = parameter;
}

public sealed class UnitAIConditionAfterXTurns : UnitAIConditionTurns
{
    public override bool IsConditionValid(Unit? target) => CurrentTurn > turnCount;
}

public sealed class UnitAIConditionEveryXTurns : UnitAIConditionTurns
{
    /// <summary>
    /// With 3 it holds on turns 0, 3 and 6. Nothing divides by 0, so that number stands for turn 0
    /// alone.
    /// </summary>
    public override bool IsConditionValid(Unit? target) => turnCount == 0 ? CurrentTurn == 0 : CurrentTurn % turnCount == 0;
}
