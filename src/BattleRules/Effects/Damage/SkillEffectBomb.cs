/*
 * Counts down without harm and deals its damage only in the end-of-turn call that brings
 * remainingTurn to exactly zero.
 */
namespace BattleLib;

/// <summary>Goes off at the end of its last turn, with the stats that its sender has then.</summary>
public sealed class SkillEffectBomb(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(Rounding.Up(finalValue));

    public override SkillEffectResult? ApplyEndTurn(UnitSlot target)
    {
        remainingTurn--;
        // From 2 turns, the first call leaves 1 and returns null, and the second reaches 0 and
        // goes off. If the conditions fail on that call, no later one makes up for it.
        if (remainingTurn != 0 || !IsTriggered()) return null;

        ComputeFinalValue();
        var unit = target.unit!;
        var result = Report(Math.Max(0, unit.ApplyReceivedDamageModifiersBypassingIgnoreMitigation(finalValue)));
        result.targetHPChange = AddHp(unit, -result.value, skillEffectData.flags);
        return result;
    }

    /// <summary>
    /// A newer bomb of different strength passes the test even if it is shorter.
    /// </summary>
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectBomb ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue) : null;
}
