namespace BattleLib;

/// <summary>Changes the chance of the effects of one type that the bearer launches, by a share of their base chance.</summary>
public sealed class SkillEffectTypeChanceModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public SkillEffectType effectType = (SkillEffectType)(int)data.hardValue;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectTypeChanceModifier newer
            ? Absorb(newer, newer.effectType == effectType && IsOutlastedBy(newer))
            : null;

    public override float ApplyInflictedEffectProcChanceModifier(SkillEffectData launchedEffectData, float currentValue, float originalValue) =>
        launchedEffectData.type == effectType && IsTriggered()
            ? currentValue + skillEffectData.secondaryValue * originalValue
            : currentValue;
}
