namespace BattleLib;

/// <summary>Gives energy at once, and lets the action skills towards one side earn more while it lasts.</summary>
public sealed class SkillEffectGaugeBuff(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    UnitActionTargetSide Side => (UnitActionTargetSide)(int)skillEffectData.dynamicValue;

    protected override bool NeedsSender => false;

    /// <summary>Each merge gives the gain and the energy again; the end takes the gain away once.</summary>
    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        unit.AddGaugeBuffValue(skillEffectData.secondaryValue, Side);
        unit.AddUltimateSkillEnergy(skillEffectData.hardValue);
        return Report(skillEffectData.hardValue);
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectGaugeBuff ? Absorb(newEffect, IsOutlastedBy(newEffect)) : null;

    public override void Override(SkillEffect skillEffect)
    {
        Bearer?.AddUltimateSkillEnergy(skillEffect.skillEffectData.hardValue - skillEffectData.hardValue);
        base.Override(skillEffect);
    }

    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        Bearer?.AddGaugeBuffValue(-skillEffectData.secondaryValue, Side);
    }
}
