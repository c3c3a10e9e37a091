namespace BattleLib;

public sealed class UnitAITargetSelectorRandom : UnitAITargetSelectorOfPlayer
{
    protected override UnitSlot? Choose(IReadOnlyList<UnitSlot> slots)
    {
        var candidates = new List<UnitSlot>(slots.Count);
        for (var i = 0; i < slots.Count; i++)
            if (allowDeadUnits || HoldsLivingUnit(slots[i]))
                candidates.Add(slots[i]);
        return candidates.Count == 0 ? null : candidates[RandomHelper.GetNextDeterministic(candidates.Count)];
    }
}
