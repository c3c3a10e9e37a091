/*
 * Computes what an item yields over a time span and how long its first piece takes, from lines
 * that give a quantity per time unit. Drop and MinimumTimeToDrop match lines by item id alone,
 * while the lookups and Add match type and id. Add merges the loot of one tower into a running
 * total.
 */
namespace TinAndThread;

/// <summary>What is produced over time, and what the idle screen shows of it.</summary>
public sealed class IdleModeLoot
{
    public int id;
    public List<IdleModeBaseLoot> loots = [];
    public List<IdleModeBaseLoot> visibleLoots = [];

    /// <summary>
    /// By item id; Add does not clear it, so merge first and ask for times afterwards.
    /// </summary>
    readonly Dictionary<int, long> minimumTimeToCollect = [];

    public IdleModeBaseLoot? GetLoot(int itemType, int itemId) => Find(loots, itemType, itemId);
    public IdleModeBaseLoot? GetVisibleLoot(int itemType, int itemId) => Find(visibleLoots, itemType, itemId);

    /// <summary>Adds what is produced of an item in so many milliseconds.</summary>
    public void Drop(List<FloatReceivable> rewards, long elapsedTime, int itemId)
    {
        // A fraction on top: 0.5 turns 10 into 15. Without a user it is 0.
        var boost = UserInfo.Get()?.VipManager.IdleBoost(itemId) ?? 0;
        foreach (var line in loots.Where(line => line.itemId == itemId))
            if (TimeUnit.GetNumCycles(elapsedTime, line.timeUnit) * line.quantity * (1 + Math.Max(0, boost)) is > 0 and var amount)
                rewards.Add(new FloatReceivable { type = line.itemType, instanceId = itemId, quantity = amount });
    }

    /// <summary>How long until the first piece of an item is there, in milliseconds; at least a minute.</summary>
    public long MinimumTimeToDrop(int itemId)
    {
        if (minimumTimeToCollect.TryGetValue(itemId, out var known)) return known;
        // Lines that yield nothing have interval 0 and must not win the minimum. At 20 an hour the
        // interval is 180000; with no line left, the minute applies.
        var intervals = loots.Where(line => line.itemId == itemId).Select(line => line.Interval).Where(interval => interval > 0);
        return minimumTimeToCollect[itemId] = Math.Max(TimeUnit.MIN_IN_MS, intervals.DefaultIfEmpty().Min());
    }

    public void SetMinimumTimeToCollect(int itemId, long milliseconds) => minimumTimeToCollect[itemId] = milliseconds;

    internal void Add(IdleModeLoot tower)
    {
        Add(loots, tower.loots);
        Add(visibleLoots, tower.visibleLoots);
    }

    static void Add(List<IdleModeBaseLoot> all, List<IdleModeBaseLoot> lines)
    {
        // New lines are copied because later merges raise their quantity, which would otherwise
        // alter the tower's own table.
        foreach (var line in lines)
            if (Find(all, line.itemType, line.itemId) is { } same) same.quantity += line.quantity;
            else all.Add(new IdleModeBaseLoot(line));
    }

    static IdleModeBaseLoot? Find(List<IdleModeBaseLoot> lines, int itemType, int itemId) =>
        lines.Find(line => line.itemType == itemType && line.itemId == itemId);
}
