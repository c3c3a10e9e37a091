namespace BattleLib;

/// <summary>A reaction: who reacted, towards whom, and what came of it.</summary>
public sealed class LinkedUnitSkillResult(UnitSlot unitSlot, UnitSlot? target, SkillResult? skillResult, LinkedSkillType linkedSkillType)
{
    public UnitSlot unitSlot = unitSlot;
    public UnitSlot? target = target;
    public SkillResult? skillResult = skillResult;
    public LinkedSkillType linkedSkillType = linkedSkillType;
}
