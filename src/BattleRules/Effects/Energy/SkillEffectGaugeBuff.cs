namespace BattleLib;

/// <summary>Gives energy at once, and lets the action skills towards one side earn more while it lasts.</summary>
public sealed class SkillEffectGaugeBuff(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    /// <summary>What the skills earn more until the effect ends: each merge adds to it.</summary>
    readonly List<(float Gain, UnitActionTargetSide Side)> gains = [];

    UnitActionTargetSide Side => (UnitActionTargetSide)(int)skillEffectData.dynamicValue;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        gains.Add((skillEffectData.secondaryValue, Side));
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
        foreach (var (gain, side) in gains)
            Bearer?.AddGaugeBuffValue(-gain, side);
        gains.Clear();
    }
}
