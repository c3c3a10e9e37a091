namespace BattleLib;

/// <summary>Changes the chance of the effects of some categories that the bearer launches, by a share of their base chance.</summary>
public sealed class SkillEffectCategoryChanceModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public SkillEffectCategory effectCategory = (SkillEffectCategory)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectCategoryChanceModifier newer
            ? Absorb(newer, newer.effectCategory == effectCategory && IsOutlastedBy(newer))
            : null;

    public override float ApplyInflictedEffectProcChanceModifier(SkillEffectData launchedEffectData, float currentValue, float originalValue) =>
        (launchedEffectData.category & effectCategory) != 0 && IsTriggered()
            ? currentValue + skillEffectData.secondaryValue * originalValue
            : currentValue;
}
