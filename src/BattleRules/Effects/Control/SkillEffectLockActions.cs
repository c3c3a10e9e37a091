namespace BattleLib;

/// <summary>Locks the action skills of the bearer that aim at one side.</summary>
public sealed class SkillEffectLockActions(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnSide(data, sender, target, origin)
{
    const SkillType ActionSkills = SkillType.ActionA | SkillType.ActionB | SkillType.ActionC | SkillType.ActionD | SkillType.ActionE;

    public override bool PreventSkills(SkillType skillType, UnitActionTargetSide skillSide) => (skillType & ActionSkills) != 0 && Prevents(skillSide);
}
