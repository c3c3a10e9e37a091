/*
 * Scans one player's slots once; it doesn't derive from UnitAITargetSelectorOfPlayer, so that
 * class's forced target lookup plays no part.
 */
namespace BattleLib;

/// <summary>The first empty slot, else the first with a dead unit.</summary>
public sealed class UnitAITargetSelectorFreeSlot : UnitAITargetSelector
{
    protected override UnitSlot? ChooseDefaultTarget()
    {
        if (GetValidPlayerBasedOnParentAction() is not { } player) return null;
        var slots = player.GetUnitSlots(lineType, true);
        UnitSlot? withDeadUnit = null;
        for (var i = 0; i < slots.Count; i++)
        {
            if (slots[i].unit is not { } unit) return slots[i];
            // Only remembered, because an empty slot further on still wins.
            if (unit.IsDead()) withDeadUnit ??= slots[i];
        }
        return withDeadUnit;
    }
}
