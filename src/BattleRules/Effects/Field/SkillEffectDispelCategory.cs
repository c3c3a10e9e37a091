/*
 * Dispels by category alone, adding no condition to the base test.
 */
namespace BattleLib;

public sealed class SkillEffectDispelCategory(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectDispel(data, sender, target, origin);
