/*
 * Landing heals nothing: Apply only announces the amount as secondary value, and ApplyStartTurn
 * does the healing.
 */
namespace BattleLib;

/// <summary>Heals at the start of each turn, with the stats of that moment.</summary>
public sealed class SkillEffectRegen(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(0, Rounding.Up(finalValue));

    public override SkillEffectResult? ApplyStartTurn(UnitSlot target)
    {
        // Counted down before the checks, so a turn on which the bearer is dead or the condition
        // fails still uses up duration.
        remainingTurn--;
        var unit = target.unit!;
        if (unit.IsDead() || !IsTriggered()) return null;

        ComputeFinalValue();
        var result = Report(Math.Max(0, Rounding.Up(unit.ApplyReceivedHealModifiers(finalValue, skillEffectData.IsIgnoringMitigations()))));
        result.targetHPChange = AddHp(unit, result.value, 0);
        return result;
    }

    /// <summary>
    /// The duration is already counted in ApplyStartTurn, so the end of the turn does nothing.
    /// </summary>
    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => null;

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectRegen ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue) : null;
}
