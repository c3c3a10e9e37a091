namespace TinAndThread;

public sealed partial class IdleManager
{
    /// <summary>What a collection would pay now.</summary>
    public List<LongReward> GetRewards() => GetRewards(static _ => { });

    /// <summary>
    /// The collection. Items that are paid in full begin a new period, which keeps the begun piece;
    /// one that reached its maximum goes on as before, less what was taken.
    /// </summary>
    public List<LongReward> GetLootsAndUpdateTimers()
    {
        var rewards = GetRewards(gathered =>
        {
            if (gathered.Payable == gathered.Whole) Restart(gathered.Item.internalId, gathered.Status, gathered.Accrued - gathered.Whole);
            else gathered.Status.taken += gathered.Payable;
        });
        Init();
        return rewards;
    }

    /// <summary>What was gathered too, but finds no room in the purse. It stays until there is some.</summary>
    public List<LongReward> GetSurplus() => [.. from gathered in Gather() where gathered.Whole > gathered.Payable select new LongReward(gathered.Item, gathered.Whole - gathered.Payable)];

    List<LongReward> GetRewards(Action<Gathered> take)
    {
        var rewards = new List<LongReward>();
        foreach (var gathered in Gather())
        {
            if (gathered.Payable > 0) rewards.Add(new(gathered.Item, gathered.Payable));
            take(gathered);
        }
        if (rewards.Count > 0) rewards.AddRange(GetPending());
        return rewards;
    }

    readonly record struct Gathered(ItemData Item, IdleStatus Status, float Accrued, long Whole, long Payable);

    /// <summary>What has no piece goes on, unless its time is over: then it has to begin anew.</summary>
    IEnumerable<Gathered> Gather() =>
        from entry in Derived.statusMap.ToArray()
        let accrued = Math.Max(0, GetAccrued(entry.Key, entry.Value) - entry.Value.taken)
        let item = accrued < 1 && Now < entry.Value.GetEndTime() ? null : GameDataManager.Current?.GetItemData(entry.Key)
        where item is not null
        select new Gathered(item, entry.Value, accrued, (long)accrued, Math.Min((long)accrued, GetRoomFor(item)));

    float GetAccrued(int itemId, IdleStatus status)
    {
        var drops = new List<FloatReceivable>();
        var openEnd = Math.Min(status.GetEndTime(), Now);
        foreach (var state in status.stateList.Values.SelectMany(states => states).Where(state => state.startTime != state.endTime))
            GetLoot(state.towerCount)?.Drop(drops, GetBoostedTime(state.startTime, state.endTime == 0 ? openEnd : state.endTime), itemId);
        return drops.Aggregate(0f, (sum, drop) => sum + drop.quantity);
    }

    static long GetRoomFor(ItemData item)
    {
        if (item is not CurrencyItemData { itemType: ItemType.CURRENCY } money || UserInfo.Get()?.GetCurrencyManager() is not { } currencies) return long.MaxValue;
        var max = currencies.GetCurrencyMax(money.currencyType);
        return max > 0 ? Math.Max(0, max - currencies.GetCurrency(money.currencyType)) : long.MaxValue;
    }

    static IEnumerable<LongReward> GetPending() =>
        from pending in UserInfo.Get()?.GetInventoryManager().GetPendingItems(ReceivableSourceEnum.IDLE_MODE_REWARD) ?? []
        let item = GameDataManager.Current?.GetItemData(pending.instanceId)
        where item is not null
        select new LongReward(item, pending.quantity);

    /// <summary>An item that the towers don't give any more stops.</summary>
    void Restart(int itemId, IdleStatus status, float begunPiece)
    {
        status.taken = 0;
        if (status.towerOnHold > status.towerCount) (status.towerCount, status.towerOnHold) = (status.towerOnHold, 0);
        if (GetLoot(towerCount)?.loots.Find(loot => loot.itemId == itemId) is not { quantity: > 0 } loot)
        {
            statusMap.Remove(itemId);
            return;
        }
        var alreadyPassed = (long)(begunPiece / loot.quantity * TimeUnit.GetDurationInMilliseconds(loot.timeUnit, 1));
        status.startTime = Now - alreadyPassed;
        status.stateList = new() { [loot.timeUnit] = [new() { type = loot.timeUnit, towerCount = status.towerCount, startTime = status.startTime }] };
    }
}
