namespace BattleLib;

/// <summary>Adds a share of the damage for each counted unit. Never runs out by itself.</summary>
public sealed class SkillEffectInflictedDamageOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(finalValue);
    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => null;

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectInflictedDamageOnUnitCount
            ? Absorb(newEffect, IsOutlastedBy(newEffect)
                || skillEffectData.hardValue != newEffect.skillEffectData.hardValue
                || skillEffectData.dynamicValue != newEffect.skillEffectData.dynamicValue)
            : null;

    public override float ApplyInflictedDamageModifiers(float currentValue, float originalValue) =>
        IsTriggered()
            ? skillEffectData.dynamicValue * originalValue * ComputeCount() + currentValue + skillEffectData.hardValue
            : currentValue;
}
