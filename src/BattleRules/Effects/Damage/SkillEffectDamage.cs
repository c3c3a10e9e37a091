/*
 * Deals one hit: the base class works out the damage from the modifiers of both units, and Apply
 * takes it off the target and reports whether it was critical.
 */
namespace BattleLib;

public sealed class SkillEffectDamage(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectDirectHit(data, sender, target, origin)
{
    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        var result = Report(ComputeDamage(unit));
        result.isCrit = finalValueHasCrit;
        result.targetHPChange = AddHp(unit, -result.value, skillEffectData.flags);
        return result;
    }
}
