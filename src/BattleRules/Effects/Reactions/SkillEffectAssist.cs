/*
 * Apply settles who assists, then whom that unit attacks, and links the launched assist to its own
 * result. A target on the sender's side is the preferred assistant; one on the other side is
 * attacked by a drawn ally. If either role stays empty, the result carries no linked skill.
 */
namespace BattleLib;

/// <summary>Makes an ally join the attack.</summary>
public sealed class SkillEffectAssist(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => null;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = new SkillEffectResult(this);
        var isChosenAlly = target != senderSlot && target.player == senderSlot.player && target.unit is { } ally && !ally.HasAssisted();
        var assistant = isChosenAlly ? target : Draw(senderSlot.player, CanAssist);
        if (assistant?.unit is not { } assistingUnit) return result;

        senderSlot.unit!.SetAsAssistSource();
        // The effect now points at the assistant, while the next line still judges the slot that
        // was passed in.
        targetSlot = assistant;
        var attackTarget = target.player != senderSlot.player ? target : FindAttackTarget(assistingUnit);
        if (attackTarget is null) return result;

        assistingUnit.LaunchAssist(senderSlot, attackTarget, this, out var assist);
        result.linkedSkillResults.Add(new(assistant, attackTarget, assist, LinkedSkillType.Assist));
        return result;
    }

    bool CanAssist(UnitSlot slot) =>
        slot != senderSlot && slot.unit is { } unit && !unit.IsDead() && !unit.HasAssisted() && !unit.IsSkillLocked(SkillType.ActionA);

    /// <summary>
    /// A forced target goes before the draw among living enemies; without an opponent there is
    /// nobody to attack.
    /// </summary>
    UnitSlot? FindAttackTarget(Unit assistant) =>
        senderSlot.player.GetOpponent() is { } opponent
            ? assistant.GetForcedTargetForPlayerTeam(opponent) ?? Draw(opponent, static slot => slot.unit is { } unit && !unit.IsDead())
            : null;

    UnitSlot? Draw(Player player, Predicate<UnitSlot> isCandidate) =>
        SlotDraw.One(player.GetUnitSlots(skillEffectData.lineType, true), isCandidate);
}
