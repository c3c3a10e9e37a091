/*
 * Deals nothing when applied, then takes finalValue off the bearer at each end of turn, changed
 * only by the modifiers that apply even when mitigations are ignored.
 */
namespace BattleLib;

/// <summary>Damage at the end of each turn; also serves burns, which never merge with poisons.</summary>
public sealed class SkillEffectPoison(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report();

    public override SkillEffectResult? ApplyEndTurn(UnitSlot target)
    {
        // The countdown comes before the checks, so a turn whose conditions fail still uses up
        // duration.
        remainingTurn--;
        var unit = target.unit!;
        if (unit.IsDead() || !IsTriggered()) return null;

        var result = Report(Math.Max(0, unit.ApplyReceivedDamageModifiersBypassingIgnoreMitigation(finalValue)));
        result.targetHPChange = AddHp(unit, -result.value, skillEffectData.flags);
        return result;
    }

    /// <summary>
    /// A different finalValue passes the test even if the newer effect is weaker or shorter.
    /// </summary>
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectPoison && newEffect.skillEffectData.type == skillEffectData.type
            ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue)
            : null;
}
