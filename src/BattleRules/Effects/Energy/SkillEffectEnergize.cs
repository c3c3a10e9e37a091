/*
 * Draws extra actions when applied and again at each start of turn, where the duration is also
 * counted down; the end of turn does nothing. supplementaryActions remembers the current grant, so
 * a repeated draw replaces it instead of adding to it.
 */
namespace BattleLib;

/// <summary>Wins extra actions by chance, each turn anew; a negative number of draws takes actions away.</summary>
public sealed class SkillEffectEnergize(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    /// <summary>Granted this turn.</summary>
    public int supplementaryActions;

    public override SkillEffectResult? Apply(UnitSlot target) => ComputeEffect(target);

    public override SkillEffectResult? ApplyStartTurn(UnitSlot target)
    {
        // Cleared first, so that the grant of the last turn is not subtracted from the new one.
        supplementaryActions = 0;
        remainingTurn--;
        return ComputeEffect(target);
    }

    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => null;

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectEnergize
            ? Absorb(newEffect, IsOutlastedBy(newEffect) || newEffect.skillEffectData.secondaryValue > skillEffectData.secondaryValue)
            : null;

    public SkillEffectResult? ComputeEffect(UnitSlot target)
    {
        if (!IsTriggered()) return null;

        var previous = supplementaryActions;
        supplementaryActions = 0;
        var draws = (int)skillEffectData.secondaryValue;
        // A secondaryValue of -2 makes two draws, and each success counts -1.
        for (var i = 0; i < Math.Abs(draws); i++)
            if (Chance.Succeeds(skillEffectData.hardValue))
                supplementaryActions += Math.Sign(draws);
        // Only the difference is passed on: after a grant of 2, a new result of 1 gives the unit
        // -1.
        target.unit!.AddAllowedActions(supplementaryActions - previous);
        return Report(supplementaryActions);
    }
}
