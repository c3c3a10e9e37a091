/*
 * Searches the slots of the aimed-at player in the order of GetUnitSlots, and gives null if nobody
 * there is dead. The base class then applies its targeting rules to the slot found.
 */
namespace BattleLib;

/// <summary>The first dead unit on the lines filtered, and on no other.</summary>
public sealed class UnitAITargetSelectorDeadUnit : UnitAITargetSelector
{
    protected override UnitSlot? ChooseDefaultTarget()
    {
        // The player is asked for first, as that call may fill unitSlot, which the second test
        // reads.
        if (GetValidPlayerBasedOnParentAction() is not { } player || unitSlot?.unit is not { } steered) return null;
        if (steered.GetForcedTargetForPlayerTeam(player) is { } forced) return steered.IsDead() ? forced : null;
        var slots = player.GetUnitSlots(lineType, false);
        for (var i = 0; i < slots.Count; i++)
            if (slots[i].unit?.IsDead() == true)
                return slots[i];
        return null;
    }
}
