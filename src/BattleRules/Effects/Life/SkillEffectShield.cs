/*
 * Damage reaches ApplyDamageMitigations as a negative number, eats into finalValue, and only what
 * the shield cannot hold is passed on; at 0 IsFinished turns true.
 */
namespace BattleLib;

/// <summary>Absorbs damage until its strength, kept in the final value, is used up.</summary>
public sealed class SkillEffectShield : SkillEffect
{
    public SkillEffectShield(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
        : base(data, sender, target, true, baseSender, false) => finalValue = Rounding.Up(finalValue);

    public float GetRemainingStrength() => finalValue;
    protected override bool NeedsSender => false;
    public override SkillEffectResult Apply(UnitSlot target) => Report(finalValue);
    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => finalValue > 0 ? base.ApplyEndTurn(target) : null;

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectShield ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue) : null;

    public override void Override(SkillEffect skillEffect)
    {
        base.Override(skillEffect);
        // Rounded again after the takeover, so that the strength stays whole, as the constructor
        // made it.
        finalValue = Rounding.Up(finalValue);
    }

    public override bool IsFinished() => finalValue <= 0 || base.IsFinished();

    public override float ApplyDamageMitigations(float currentValue, float originalValue)
    {
        if (currentValue >= 0) return currentValue;
        // With strength 50, a change of -80 leaves 0 and passes on -30; a change of -20 leaves 30
        // and passes on 0.
        var rest = finalValue + currentValue;
        finalValue = Math.Max(0, rest);
        return Math.Min(0, rest);
    }
}
