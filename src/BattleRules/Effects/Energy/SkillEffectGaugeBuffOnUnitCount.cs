namespace BattleLib;

/// <summary>Raises every gain of energy, the more units there are when it is applied.</summary>
public sealed class SkillEffectGaugeBuffOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnUnitCount(data, sender, target, origin)
{
    /// <summary>What the effect adds to the multiplier of the unit.</summary>
    public float multiplier;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        unit.RemoveMultiplierEnergy(multiplier);
        currentCount = ComputeCount();
        multiplier = skillEffectData.dynamicValue * currentCount;
        unit.AddMultiplierEnergy(multiplier);
        return new(this) { value = multiplier };
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectGaugeBuffOnUnitCount ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        Bearer?.RemoveMultiplierEnergy(multiplier);
    }
}
