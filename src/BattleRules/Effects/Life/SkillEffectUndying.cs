/*
 * ApplyLifeProtection shortens a loss so that it stops at the floor, and lets gains through
 * unchanged.
 */
namespace BattleLib;

/// <summary>A floor, kept in the final value, under which damage cannot bring the unit.</summary>
public sealed class SkillEffectUndying(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectUndying ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue) : null;

    public override float ApplyLifeProtection(float currentHpChangeValue)
    {
        if (currentHpChangeValue >= 0 || Bearer is not { } unit) return currentHpChangeValue;
        // With a floor of 1 and 30 hit points the distance is -29, so -50 becomes -29. A unit
        // already below the floor loses nothing, but is not lifted to it.
        var distanceToFloor = finalValue - unit.GetCurrentHp();
        return Math.Max(currentHpChangeValue, Math.Min(0, distanceToFloor));
    }
}
