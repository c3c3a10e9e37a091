namespace BattleLib;

/// <summary>What an AI chose, and what came of it.</summary>
public sealed class UnitAIResult(UnitAIAction aiAction, UnitSlot? target = null, SkillResult? skillResult = null)
{
    public UnitSlot? target = target;
    public SkillResult? skillResult = skillResult;
    public UnitAIAction aiAction = aiAction;
}
