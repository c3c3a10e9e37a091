/*
 * Adds hardValue to the ultimate energy of the target, a negative value draining it, and reports
 * that configured amount rather than a measured change.
 */
namespace BattleLib;

/// <summary>Fills or drains the ultimate gauge once.</summary>
public sealed class SkillEffectGaugeModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target)
    {
        target.unit!.AddUltimateSkillEnergy(skillEffectData.hardValue);
        return new(this) { value = skillEffectData.hardValue };
    }
}
