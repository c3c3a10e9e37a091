namespace BattleLib;

/// <summary>Scales what the bearer deals, and adds to it. Never runs out by itself.</summary>
public sealed class SkillEffectInflictedDamageModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(finalValue);
    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => null;

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectInflictedDamageModifier
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || skillEffectData.hardValue != newEffect.skillEffectData.hardValue
                || skillEffectData.dynamicValue != newEffect.skillEffectData.dynamicValue)
            : null;

    public override float ApplyInflictedDamageModifiers(float currentValue, float originalValue) =>
        IsTriggered() ? skillEffectData.dynamicValue * currentValue + skillEffectData.hardValue : currentValue;
}
