/*
 * Narrows the dispel to one effect type, read from secondaryValue; the category and dispel checks
 * of the base still apply.
 */
namespace BattleLib;

public sealed class SkillEffectDispelType(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectDispel(data, sender, target, origin)
{
    public SkillEffectType effectType = (SkillEffectType)(int)data.secondaryValue;

    protected override bool CanDispel(SkillEffectData attached) => attached.type == effectType && base.CanDispel(attached);
}
