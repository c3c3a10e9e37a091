/*
 * Lowers the chance with which effects of one type land on the bearer. The type is read from
 * hardValue at construction, and a newer effect passes the merge test only if it has the same type
 * and outlasts this one.
 */
namespace BattleLib;

/// <summary>Makes the bearer resist effects of one type, by a share of the chance that arrives.</summary>
public sealed class SkillEffectTypeResistanceModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public SkillEffectType effectType = (SkillEffectType)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectTypeResistanceModifier newer
            ? Absorb(newer, newer.effectType == effectType && IsOutlastedBy(newer))
            : null;

    public override float ApplyReceivedEffectProcResistance(SkillEffectData receivedEffectData, float currentValue, float originalValue)
    {
        // The base adjustment runs first and this cut comes off its result. With secondaryValue
        // 0.5, an original chance of 0.8 and 0.6 from the base, 0.6 - 0.4 leaves 0.2.
        var chance = base.ApplyReceivedEffectProcResistance(receivedEffectData, currentValue, originalValue);
        return receivedEffectData.type == effectType && IsTriggered()
            ? chance - skillEffectData.secondaryValue * originalValue
            : chance;
    }
}
