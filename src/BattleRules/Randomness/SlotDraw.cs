namespace BattleLib;

static class SlotDraw
{
    /// <summary>One of the candidates by chance. Without any, no roll is drawn.</summary>
    public static UnitSlot? One(IReadOnlyList<UnitSlot> slots, Predicate<UnitSlot> isCandidate)
    {
        var candidates = new List<UnitSlot>(slots.Count);
        for (var i = 0; i < slots.Count; i++)
            if (isCandidate(slots[i]))
                candidates.Add(slots[i]);
        return candidates.Count == 0 ? null : candidates[RandomHelper.GetNextDeterministic(candidates.Count)];
    }
}
