namespace BattleLib;

/// <summary>The order in which passive skills and blessings take effect.</summary>
static class PassiveOrder
{
    static readonly UnitActionTargetSide[] Sides = Enum.GetValues<UnitActionTargetSide>();

    /// <summary>
    /// Groups by the side that the skill aims at, highest priority first. The sort may swap equal priorities,
    /// so it only runs where priorities are used at all; replays depend on it.
    /// </summary>
    public static Dictionary<UnitActionTargetSide, List<T>> GroupBySide<T>(IReadOnlyList<T?>? items, Func<T, Skill?> skillOf) where T : class
    {
        var groups = new Dictionary<UnitActionTargetSide, List<T>>(Sides.Length);
        foreach (var side in Sides)
            groups[side] = [];

        var hasPriorities = false;
        for (var i = 0; i < items?.Count; i++)
        {
            if (items[i] is not { } item || skillOf(item) is not { } skill) continue;
            groups[skill.targetSide].Add(item);
            hasPriorities |= skill.passivePriority != 0;
        }

        if (hasPriorities)
            foreach (var group in groups.Values)
                group.Sort((a, b) => skillOf(b)!.passivePriority.CompareTo(skillOf(a)!.passivePriority));
        return groups;
    }
}
