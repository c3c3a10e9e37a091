/*
 * Answers no, whatever the target or the parameter.
 */
namespace BattleLib;

public sealed class UnitAIConditionNever : UnitAICondition
{
    public override bool IsConditionValid(Unit? target) => false;
}
