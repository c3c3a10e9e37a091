namespace BattleLib;

/// <summary>Changes the damage that the bearer takes by a fixed amount and by a share.</summary>
public sealed class SkillEffectReceivedDamageModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue), skillEffectData.secondaryValue);

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectReceivedDamageModifier
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || finalValue != newEffect.finalValue
                || skillEffectData.secondaryValue != newEffect.skillEffectData.secondaryValue)
            : null;

    public override float ApplyReceivedDamageModifiers(float currentValue, float originalValue, bool ignoreMitigation) =>
        ModifiesReceived(currentValue, ignoreMitigation)
            ? Math.Max(0, Rounding.Up(finalValue) + currentValue + Rounding.Up(originalValue * skillEffectData.secondaryValue))
            : currentValue;

    /// <summary>Here the share counts as a percentage.</summary>
    public override float ApplyReceivedDamageModifiersBypassingIgnoreMitigation(float currentValue, float originalValue) =>
        ModifiesReceived(currentValue, false)
            ? AddUnavoidable(currentValue, originalValue * skillEffectData.secondaryValue / 100)
            : currentValue;
}
