/*
 * Both selectors draw one slot through SlotDraw, each with its own filter on the player's slots.
 */
namespace BattleLib;

public sealed class UnitAITargetSelectorRandom : UnitAITargetSelectorOfPlayer
{
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots) => SlotDraw.One(slots, slot => allowDeadUnits || HoldsLivingUnit(slot));
}

/// <summary>Anybody but the steered unit itself.</summary>
public sealed class UnitAITargetSelectorRandomOther : UnitAITargetSelectorOfPlayer
{
    /// <summary>
    /// Doesn't consult allowDeadUnits, so dead units and empty slots fail the filter either way.
    /// </summary>
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots) => SlotDraw.One(slots, slot => slot != unitSlot && HoldsLivingUnit(slot));
}
