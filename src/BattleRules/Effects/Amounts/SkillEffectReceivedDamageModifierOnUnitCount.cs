namespace BattleLib;

/// <summary>Changes the damage that the bearer takes by a share for each counted unit.</summary>
public sealed class SkillEffectReceivedDamageModifierOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    public override SkillEffectResult Apply(UnitSlot target) =>
        Report(Rounding.Up(finalValue), skillEffectData.dynamicValue * ComputeCount());

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectReceivedDamageModifierOnUnitCount
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || finalValue != newEffect.finalValue
                || skillEffectData.dynamicValue != newEffect.skillEffectData.dynamicValue)
            : null;

    public override float ApplyReceivedDamageModifiers(float currentValue, float originalValue, bool ignoreMitigation) =>
        ModifiesReceived(currentValue, ignoreMitigation)
            ? Math.Max(0, Rounding.Up(ShareOf(originalValue)) + currentValue)
            : currentValue;

    public override float ApplyReceivedDamageModifiersBypassingIgnoreMitigation(float currentValue, float originalValue) =>
        ModifiesReceived(currentValue, false) ? AddUnavoidable(currentValue, ShareOf(originalValue)) : currentValue;

    float ShareOf(float amount) => skillEffectData.dynamicValue * amount * ComputeCount();
}
