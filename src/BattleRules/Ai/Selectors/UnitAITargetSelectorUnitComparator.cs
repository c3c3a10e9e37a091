/*
 * Finds one unit among a player's slots in a single scan, where each subclass supplies only the
 * comparison. Choose drops empty slots, and dead units unless they are allowed, before it calls
 * isBetterMatch, so the comparisons can read the unit without a null check. When no slot
 * qualifies, the result is null.
 */
namespace BattleLib;

/// <summary>The best unit by one measure; of equals the first.</summary>
public abstract class UnitAITargetSelectorUnitComparator : UnitAITargetSelectorOfPlayer
{
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots)
    {
        UnitSlot? best = null;
        for (var i = 0; i < slots.Count; i++)
        {
            if (slots[i].unit is not { } unit || !allowDeadUnits && unit.IsDead()) continue;
            // The first candidate is taken uncompared; later ones must beat it. With attacks 50,
            // 80, 80 the highest attack selector ends on the second slot.
            if (best is null || isBetterMatch(slots[i], best)) best = slots[i];
        }
        return best;
    }

    /// <summary>
    /// Must be false for equal values, or the last of equals would win instead of the first.
    /// </summary>
    protected abstract bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot);

    /// <summary>
    /// The slot must hold a unit, which Choose ensures for both arguments of a comparison.
    /// </summary>
    protected static UnitStats StatsOf(UnitSlot slot) => slot.unit!.GetTotalStats();
}

public sealed class UnitAITargetSelectorHighestMaxHp : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => StatsOf(newUnitSlot).hp > StatsOf(previousUnitSlot).hp;
}

public sealed class UnitAITargetSelectorLowestMaxHp : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => StatsOf(newUnitSlot).hp < StatsOf(previousUnitSlot).hp;
}

public sealed class UnitAITargetSelectorHighestCurrentHp : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => newUnitSlot.unit!.currentHp > previousUnitSlot.unit!.currentHp;
}

public sealed class UnitAITargetSelectorLowestCurrentHp : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => newUnitSlot.unit!.currentHp < previousUnitSlot.unit!.currentHp;
}

/// <summary>Who has the smallest share of his health left.</summary>
public sealed class UnitAITargetSelectorMostHurt : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => HealthOf(newUnitSlot) < HealthOf(previousUnitSlot);

    /// <summary>
    /// Relative, not absolute: 300 of 1000 counts as more hurt than 200 of 400.
    /// </summary>
    static float HealthOf(UnitSlot slot) => slot.unit!.currentHp / StatsOf(slot).hp;
}

public sealed class UnitAITargetSelectorHighestAtk : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => StatsOf(newUnitSlot).attack > StatsOf(previousUnitSlot).attack;
}

public sealed class UnitAITargetSelectorLowestAtk : UnitAITargetSelectorUnitComparator
{
    protected override bool isBetterMatch(UnitSlot newUnitSlot, UnitSlot previousUnitSlot) => StatsOf(newUnitSlot).attack < StatsOf(previousUnitSlot).attack;
}
