/*
 * Lowers the chance with which effects of one type land on the bearer, the more so the more units
 * ComputeCount finds. Effects of another type, or a moment when the conditions fail, get only the
 * base adjustment.
 */
namespace BattleLib;

/// <summary>Makes the bearer resist effects of one type, by a percentage for each counted unit.</summary>
public sealed class SkillEffectTypeResistanceModifierOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    public SkillEffectType effectType = (SkillEffectType)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectTypeResistanceModifierOnUnitCount newer
            ? Absorb(newer, newer.effectType == effectType && IsOutlastedBy(newer))
            : null;

    public override float ApplyReceivedEffectProcResistance(SkillEffectData receivedEffectData, float currentValue, float originalValue)
    {
        var chance = base.ApplyReceivedEffectProcResistance(receivedEffectData, currentValue, originalValue);
        // The count is taken on each matching call, not stored at Apply. With dynamicValue 10,
        // three units and an original chance of 0.8, the cut is 10 * 3 / 100 * 0.8 = 0.24.
        return receivedEffectData.type == effectType && IsTriggered()
            ? chance - skillEffectData.dynamicValue * ComputeCount() / 100 * originalValue
            : chance;
    }
}
