namespace TinAndThread;

/// <summary>
/// The energy of an event comes back by itself. What has come back is counted when somebody looks, and booked before it is spent.
/// </summary>
public static class EventEnergy
{
    static EventHistoryManager? History => UserInfo.Get()?.GetEventHistoryManager();

    /// <summary>The event that is played for this item and that the player is in.</summary>
    public static IEnergyEvent? Of(ItemData item) => item.itemType != ItemType.EVENT ? null : GameDataManager.Current?.GetRegistryEventData().GetPlayed(data => IsEnteredFor(item, data)) as IEnergyEvent;

    static bool IsEnteredFor(ItemData item, EventData data) =>
        data is IEnergyEvent { Energy.config: not null } energetic && energetic.Energy.Item == item && History?.enteredEvents.ContainsKey(data.internalId) == true;

    /// <summary>With what has come back since it was last counted.</summary>
    public static long Get(IEnergyEvent energyEvent) => Count(energyEvent).Energy;

    /// <summary>What can be spent of any item.</summary>
    public static long GetSpendable(ItemData item) => Of(item) is { } energyEvent ? Get(energyEvent) : item.GetQuantity();

    /// <summary>When the next one is back, in server milliseconds; none while nothing is missing.</summary>
    public static long? GetNextTime(IEnergyEvent energyEvent) => Count(energyEvent).Next;

    /// <summary>When all are back, in server milliseconds; none while nothing is missing.</summary>
    public static long? GetFullTime(IEnergyEvent energyEvent) =>
        Count(energyEvent) is { Next: { } next, Energy: var energy } ? next + (energyEvent.Energy.Limit - energy - 1) * energyEvent.Energy.RefillTime : null;

    /// <summary>Books what has come back. To be called before the item changes, and after it: then the clock of a new lack begins.</summary>
    public static void Settle(ItemData item)
    {
        if (Of(item) is not { } energyEvent) return;
        var (energy, next) = Count(energyEvent);
        if (energy != item.GetQuantity()) UserInfo.Get()!.GetInventoryManager().UpdateItem(item.itemType, item.internalId, energy, false, ReceivableSourceEnum.SOURCE_PLAYER_EVENT, ReceivableSourceEnum.SOURCE_PLAYER_EVENT);
        // Who goes on to another event for the same item must not find the time there that has been booked here.
        foreach (var entered in GameDataManager.Current!.GetRegistryEventData().Records.Where(data => IsEnteredFor(item, data)))
            RefillOf((IEnergyEvent)entered)!.startTime = next - energyEvent.Energy.RefillTime ?? 0;
    }

    /// <summary>A start of 0 is none: the clock stands while nothing is missing.</summary>
    static AccountEventEnergy? RefillOf(IEnergyEvent energyEvent)
    {
        if (History?.enteredEvents.GetValueOrDefault(energyEvent.GetInternalId()) is not { } entered) return null;
        var id = energyEvent.Energy.Item.internalId;
        if (!entered.energyItemMap.TryGetValue(id, out var refill)) entered.energyItemMap[id] = refill = new();
        return refill;
    }

    static (long Energy, long? Next) Count(IEnergyEvent energyEvent)
    {
        var (config, now) = (energyEvent.Energy, TimeSyncManager.GetCurrentServerTime());
        long held = config.Item.GetQuantity();
        if (held >= config.Limit || config.RefillTime <= 0 || RefillOf(energyEvent) is not { } refill) return (held, null);
        // A clock that was set back must not take years to come round again.
        if (refill.startTime <= 0 || refill.startTime > now) refill.startTime = now;
        var back = (now - refill.startTime) / config.RefillTime;
        return held + back >= config.Limit ? (config.Limit, null) : (held + back, refill.startTime + (back + 1) * config.RefillTime);
    }
}
