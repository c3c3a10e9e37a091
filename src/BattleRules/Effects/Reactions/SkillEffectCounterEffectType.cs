/*
 * An effect type equal to the one in hardValue leads to the inherited CheckCounter, which still
 * asks for a ready skill, a noted source and a lucky roll.
 */
namespace BattleLib;

/// <summary>Strikes back when an effect of one type lands on the bearer.</summary>
public sealed class SkillEffectCounterEffectType(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectCounter(data, sender, target, origin)
{
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectCounterEffectType ? AbsorbSameCounter(newEffect) : null;

    /// <summary>
    /// Switches off the inherited answer to lost hit points, which would read hardValue as a target
    /// side.
    /// </summary>
    public override LinkedUnitSkillResult? CheckCounterOnSkillSide(UnitSlot sourceUnitSlot, UnitActionTargetSide targetSide,
        List<SkillEffectResult?> skillEffectResults) => null;

    public override LinkedUnitSkillResult? CheckCounterOnEffectType(UnitSlot sourceUnitSlot, SkillEffectType effectType) =>
        effectType == (SkillEffectType)(int)skillEffectData.hardValue ? CheckCounter(sourceUnitSlot) : null;
}
