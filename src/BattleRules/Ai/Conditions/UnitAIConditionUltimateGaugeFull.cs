/*
 * Holds while the steered unit reports its ultimate skill as ready, and fails without such a unit.
 */
namespace BattleLib;

public sealed class UnitAIConditionUltimateGaugeFull : UnitAICondition
{
    public override bool IsConditionValid(Unit? target) => SteeredUnit?.IsUltimateSkillReady() == true;
}
