namespace BattleLib;

/// <summary>Gives energy at once, and lets the action skills towards one side earn more while it lasts.</summary>
public sealed class SkillEffectGaugeBuff(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    /// <summary>What each skill earns more until the effect ends: every merge adds to it, and the unit may have other skills by then.</summary>
    readonly List<(Skill Skill, float Gain)> gains = [];

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        var gain = skillEffectData.secondaryValue;
        foreach (var skill in unit.AddGaugeBuffValue(gain, (UnitActionTargetSide)(int)skillEffectData.dynamicValue)) gains.Add((skill, gain));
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
        foreach (var (skill, gain) in gains) skill.AddUltimateSkillGain(-gain);
        gains.Clear();
    }
}
