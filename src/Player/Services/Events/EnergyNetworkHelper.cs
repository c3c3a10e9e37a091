/*
 * Adds energy for a running event in two ways: Drink turns potions into it, Refill sells it at a
 * price that depends on how many refills the current window has seen. Both look the event up with
 * Find, settle the energy, take the costs and only then hand out the reward through Give. The
 * window lives in the player's RefreshItemManager under the event's RefreshID; GetPrice and
 * GetPriceEnd read the same window, so what is shown and what is charged agree.
 */
namespace TinAndThread;

public sealed class DrinkPotionRequest : PurchaseRequest
{
    public int eventId;
    public int quantity;
}

/// <summary>A full measure of energy for a price.</summary>
public sealed class RefillRequest : PurchaseRequest
{
    public int eventId;
}

public sealed class RefillResponse : BaseLootResponse
{
    public RefreshItemManager.State? state;
}

/// <summary>Energy for an event, out of a potion or for a price that rises for a while. The rest comes from sponsors.</summary>
public static class EnergyNetworkHelper
{
    const ReceivableSourceEnum Source = ReceivableSourceEnum.SOURCE_PLAYER_EVENT;

    public static void Drink(DrinkPotionRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        // A quantity below one is refused here, before it can turn into an empty or negative cost
        // and reward.
        if (Find(request.eventId) is not { } energyEvent || energyEvent.Energy.Potion is not { conversion.item: { } energy } potion || request.quantity < 1) return NetworkResult.Failure("ENERGY_POTION_FAIL");
        EventEnergy.Settle(energy);
        if (!OfflineHelper.TakeCosts([.. GetPriceOf(potion), new(potion, request.quantity)], Source, Source)) return NetworkResult.Failure("ENERGY_POTION_FAIL");
        // The amount is cast before the multiplication, so the product is reckoned in 64 bits:
        // three potions of 20 give 60.
        return new NetworkResult(Give(new BaseLootResponse { baseSource = Source }, energy, (long)potion.conversion.amount * request.quantity));
    });

    public static void Refill(RefillRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.eventId) is not { } energyEvent) return NetworkResult.Failure("ACTION_NOT_AVAILABLE");
        var energy = energyEvent.Energy;
        EventEnergy.Settle(energy.Item);
        // Read after Settle, so that fullness and the missing amount below are measured on the
        // settled quantity.
        if (energy.Item.GetQuantity() >= energy.Limit) return NetworkResult.Failure("SEASONAL_REFILL_BUY_FULL");
        if (GetPrice(energyEvent) is not { Count: > 0 } price || !OfflineHelper.TakeCosts(price, Source, Source)) return NetworkResult.Failure("ERROR_START_BATTLE_TEXT");
        var refills = UserInfo.Get()!.RefreshItemManager;
        // A running window keeps its startTime and only counts up, so later refills don't postpone
        // the return to the first price. Without one, a new window starts now at count 0 and
        // leaves here with 1.
        var state = Window(energyEvent) ?? new() { startTime = TimeSyncManager.GetCurrentServerTime() };
        state.count++;
        refills.Update(energy.RefreshID, state);
        // A configured increment wins; otherwise the refill tops up to the limit: 30 of 100 gives
        // 70.
        var amount = energy.config.IncrementValue > 0 ? energy.config.IncrementValue : energy.Limit - energy.Item.GetQuantity();
        return new NetworkResult(Give(new RefillResponse { baseSource = Source, state = state }, energy.Item, amount));
    });

    /// <summary>What it takes beside the potions, however many are drunk at once.</summary>
    public static IReadOnlyList<Cost> GetPriceOf(ItemData potion) => GameDataManager.Current!.ConversionCosts.GetCosts(potion.conversion.type);

    public static List<Cost> GetPrice(IEnergyEvent energyEvent) => energyEvent.Energy.GetRefreshCosts(Window(energyEvent)?.count ?? 0);

    /// <summary>When a refill costs the first price again, in server milliseconds; none when it does.</summary>
    public static long? GetPriceEnd(IEnergyEvent energyEvent) => Window(energyEvent)?.startTime + energyEvent.Energy.RefreshTime;

    /// <summary>
    /// Null when nothing was bought yet or the time is up. The end itself is outside: started at
    /// 1000 with a RefreshTime of 500, the window is gone at 1500.
    /// </summary>
    static RefreshItemManager.State? Window(IEnergyEvent energyEvent) =>
        UserInfo.Get()!.RefreshItemManager.stateMap.GetValueOrDefault(energyEvent.Energy.RefreshID) is { } state
        && state.startTime + energyEvent.Energy.RefreshTime > TimeSyncManager.GetCurrentServerTime() ? state : null;

    static IEnergyEvent? Find(int eventId) =>
        GameDataManager.Current?.GetRegistryEventData().GetRegistryPairWithId(eventId)?.dataObject is IEnergyEvent energyEvent && energyEvent.IsCurrentGameplayRunning() ? energyEvent : null;

    static BaseLootResponse Give(BaseLootResponse response, ItemData energy, long amount)
    {
        OfflineHelper.AddRewardsLocally([new(energy, amount)], response, Source);
        return response;
    }
}
