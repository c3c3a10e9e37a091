namespace BattleLib;

/// <summary>Changes the chance of the effects of some categories that the bearer launches, by a share for each counted unit.</summary>
public sealed class SkillEffectCategoryChangeModifierOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    public SkillEffectCategory effectCategory = (SkillEffectCategory)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectCategoryChangeModifierOnUnitCount newer
            ? Absorb(newer, newer.effectCategory == effectCategory && IsOutlastedBy(newer))
            : null;

    public override float ApplyInflictedEffectProcChanceModifier(SkillEffectData launchedEffectData, float currentValue, float originalValue) =>
        (launchedEffectData.category & effectCategory) != 0 && IsTriggered()
            ? currentValue + skillEffectData.dynamicValue * ComputeCount() * originalValue
            : currentValue;
}
