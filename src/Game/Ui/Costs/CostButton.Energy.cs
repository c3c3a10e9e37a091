using System.Collections;

namespace TinAndThread;

/// <summary>The energy of an event comes back by itself: what has come back since it was last counted can be spent too.</summary>
public partial class CostButton
{
    long startTime;
    Routine? couroutine;
    bool lackingEnergy;

    /// <summary>The event whose energy the price takes; when none is set, the item itself tells.</summary>
    public IEnergyEvent? Event { get; set; }

    /// <summary>Energy is all that is missing.</summary>
    public bool LackingEnergy => lackingEnergy;

    /// <summary>Offers energy instead of a notice.</summary>
    public Action? OverrideLackingEnergy { get; set; }

    public ItemData? GetLacking<T>(IReadOnlyList<T>? costs, bool block) where T : ILongItemReward
    {
        var (item, missing) = Cost.GetLacking(costs?.Where(static cost => cost is not null).ToList(), 1);
        var played = Event ?? (item is null ? null : EventEnergy.Of(item));
        if (played?.Energy is not { } energy || item != energy.Item)
        {
            lackingEnergy = false;
            return item;
        }
        var held = energy.Item.GetQuantity();
        if (held >= energy.Limit || UserInfo.Get()?.GetEventHistoryManager().enteredEvents.GetValueOrDefault(played.GetInternalId())?
                .energyItemMap.GetValueOrDefault(energy.Item.internalId) is not { } record) return item;
        startTime = record.startTime;
        var now = TimeSyncManager.GetCurrentServerTime();
        var regenerated = energy.RefillTime == 0 ? 0 : Math.Min((now - startTime) / energy.RefillTime, energy.Limit - held);
        lackingEnergy = regenerated < missing;
        if (!lackingEnergy) return null;
        StopChecking();
        if (IsRunning && energy.RefillTime > 0) couroutine = StartRoutine(RefreshState(costs, block, startTime + missing * energy.RefillTime));
        return item;
    }

    IEnumerator RefreshState<T>(IReadOnlyList<T>? costs, bool block, long readyTime) where T : ILongItemReward
    {
        // By the clock, as nobody counts while the window is hidden. Never at once: a check that finds the same lack would run in circles.
        do yield return Wait.Seconds(1);
        while (TimeSyncManager.GetCurrentServerTime() < readyTime);
        couroutine = null;
        UpdateState(costs, block);
        ShowPrices(costs);
    }

    void StopChecking()
    {
        couroutine?.Stop();
        couroutine = null;
    }
}
