/*
 * Targets the parent action's slot, and keeps it once found.
 */
namespace BattleLib;

public sealed class UnitAITargetSelectorSelf : UnitAITargetSelector
{
    protected override UnitSlot? ChooseDefaultTarget() => unitSlot ??= parent?.unitSlot;
}
