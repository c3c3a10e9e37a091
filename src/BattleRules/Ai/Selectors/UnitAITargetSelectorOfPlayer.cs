namespace BattleLib;

/// <summary>Chooses among the slots of one player, unless an effect forces the unit to a target there.</summary>
public abstract class UnitAITargetSelectorOfPlayer : UnitAITargetSelector
{
    protected override UnitSlot? ChooseDefaultTarget()
    {
        if (GetValidPlayerBasedOnParentAction() is not { } player) return null;
        return unitSlot?.unit?.GetForcedTargetForPlayerTeam(player) ?? Choose(player.GetUnitSlots(lineType, true));
    }

    protected abstract UnitSlot? Choose(IReadOnlyList<UnitSlot> slots);

    protected static bool HoldsLivingUnit(UnitSlot slot) => slot.unit?.IsDead() == false;
}
