/*
 * Takes the first slot with a living unit, or simply the first slot when dead units are allowed.
 */
namespace BattleLib;

public sealed class UnitAITargetSelectorInOrder : UnitAITargetSelectorOfPlayer
{
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots)
    {
        for (var i = 0; i < slots.Count; i++)
            if (allowDeadUnits || HoldsLivingUnit(slots[i]))
                return slots[i];
        return null;
    }
}
