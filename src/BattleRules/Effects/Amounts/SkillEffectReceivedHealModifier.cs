namespace BattleLib;

/// <summary>Changes the healing that the bearer receives by a fixed amount and by a share.</summary>
public sealed class SkillEffectReceivedHealModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue), skillEffectData.secondaryValue);

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectReceivedHealModifier
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || finalValue != newEffect.finalValue
                || skillEffectData.secondaryValue != newEffect.skillEffectData.secondaryValue)
            : null;

    public override float ApplyReceivedHealModifiers(float currentValue, float originalValue, bool ignoreMitigation) =>
        ModifiesReceived(currentValue, ignoreMitigation)
            ? Math.Max(0, Rounding.Up(finalValue) + currentValue + Rounding.Up(originalValue * skillEffectData.secondaryValue))
            : currentValue;
}
