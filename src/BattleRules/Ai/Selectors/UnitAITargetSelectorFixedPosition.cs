/*
 * Selects the slot at one fixed index of a player's slot list, and the numbered subclasses only
 * preset that index.
 */
namespace BattleLib;

public class UnitAITargetSelectorFixedPosition(int position = 0) : UnitAITargetSelectorOfPlayer
{
    public int position = position;

    public void SetPositionToSelect(int newPosition) => position = newPosition;

    /// <summary>
    /// An index outside the list gives null. With allowDeadUnits the content isn't checked, so even
    /// an empty slot can be returned.
    /// </summary>
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots) =>
        position >= 0 && position < slots.Count && (allowDeadUnits || HoldsLivingUnit(slots[position])) ? slots[position] : null;
}

public sealed class UnitAITargetSelectorFixedPosition0() : UnitAITargetSelectorFixedPosition(0);

public sealed class UnitAITargetSelectorFixedPosition1() : UnitAITargetSelectorFixedPosition(1);

public sealed class UnitAITargetSelectorFixedPosition2() : UnitAITargetSelectorFixedPosition(2);

public sealed class UnitAITargetSelectorFixedPosition3() : UnitAITargetSelectorFixedPosition(3);
