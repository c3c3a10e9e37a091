namespace BattleLib;

/// <summary>Raises every gain of energy, the more units there are when it is applied.</summary>
public sealed class SkillEffectGaugeBuffOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    /// <summary>What the last application added to the multiplier of the unit.</summary>
    public float multiplier;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        currentCount = ComputeCount();
        multiplier = skillEffectData.dynamicValue * currentCount;
        target.unit!.AddMultiplierEnergy(multiplier);
        return new(this) { value = multiplier };
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectGaugeBuffOnUnitCount ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    public override void Override(SkillEffect skillEffect)
    {
        Bearer?.RemoveMultiplierEnergy(multiplier);
        base.Override(skillEffect);
    }

    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        Bearer?.RemoveMultiplierEnergy(multiplier);
    }
}
