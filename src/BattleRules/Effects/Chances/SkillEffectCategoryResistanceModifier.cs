namespace BattleLib;

/// <summary>Makes the bearer resist effects of some categories, by a share of the chance that arrives.</summary>
public sealed class SkillEffectCategoryResistanceModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public SkillEffectCategory effectCategory = (SkillEffectCategory)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectCategoryResistanceModifier newer
            ? Absorb(newer, newer.effectCategory == effectCategory && IsOutlastedBy(newer))
            : null;

    public override float ApplyReceivedEffectProcResistance(SkillEffectData receivedEffectData, float currentValue, float originalValue)
    {
        var chance = base.ApplyReceivedEffectProcResistance(receivedEffectData, currentValue, originalValue);
        return (receivedEffectData.category & effectCategory) != 0 && IsTriggered()
            ? chance - skillEffectData.secondaryValue * originalValue
            : chance;
    }
}
