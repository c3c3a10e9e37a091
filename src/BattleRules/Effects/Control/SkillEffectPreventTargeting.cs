namespace BattleLib;

/// <summary>Keeps the skills of one side from choosing the bearer as their target.</summary>
public sealed class SkillEffectPreventTargeting(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnSide(data, sender, target, origin)
{
    public override bool PreventTargetingForSide(UnitActionTargetSide skillSide) => Prevents(skillSide);
}
