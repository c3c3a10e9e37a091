namespace TinAndThread;

/// <summary>The places of the music box: bought one after the other, for good. Whom a place loses it rests from for a while.</summary>
public static class LinkedLvlHelper
{
    const ReceivableSourceEnum Source = ReceivableSourceEnum.LINKED_LVL;
    internal const long Rest = 12 * TimeUnit.HOUR_IN_MS;

    static UserInfo Player => UserInfo.Get()!;
    static LinkedLvlManager Box => Player.LinkedLvlManager;
    static LinkedLvlData Data => GameDataManager.Current!.LinkedLvlData;

    /// <param name="useHard">Pays the other price.</param>
    public static void UnlockSlot(int slotId, bool useHard, Action succeeded) => Answer(succeeded, () =>
    {
        if (Data.Slots.FirstOrDefault(slot => !Box.Slots.ContainsKey(slot.id)) is not { } next || next.id != slotId) return "LINKED_LVL_UNLOCK_PREV";
        if (useHard && next.hardCosts.Count == 0 || !OfflineHelper.TakeCosts(useHard ? next.hardCosts : next.costs, Source, Source)) return "LINKED_LVL_ERROR_PRICE";
        Box.Set(slotId, new());
        return null;
    });

    /// <summary>Only for toys that gain by it.</summary>
    public static void UseSlot(int slotId, int unitId, Action succeeded) => Answer(succeeded, () =>
    {
        if (Box.Slots.GetValueOrDefault(slotId) is not { unitId: < 1 } slot || slot.refreshEndTime > TimeSyncManager.GetCurrentServerTime()) return "LINKED_LVL_ERROR_PLACE";
        if (Player.GetUnitManager().GetUnitConfig(unitId) is not { } unit || !Box.CanTake(unit)) return "LINKED_LVL_ERROR_TOY";
        Box.Set(slotId, new() { unitId = unitId });
        return null;
    });

    public static void FreeSlot(int slotId, Action succeeded) => Answer(succeeded, () =>
    {
        if (Box.Slots.GetValueOrDefault(slotId) is not { unitId: > 0 }) return "LINKED_LVL_ERROR_PLACE";
        Box.Set(slotId, new() { refreshEndTime = TimeSyncManager.GetCurrentServerTime() + Rest });
        return null;
    });

    /// <summary>Costs nothing when the rest has ended while the player was asked.</summary>
    public static void RefreshSlot(int slotId, Action succeeded) => Answer(succeeded, () =>
    {
        if (Box.Slots.GetValueOrDefault(slotId) is not { unitId: < 1 } slot) return "LINKED_LVL_ERROR_PLACE";
        if (slot.refreshEndTime > TimeSyncManager.GetCurrentServerTime() && !OfflineHelper.TakeCosts(Data.refreshCost, Source, Source)) return "LINKED_LVL_ERROR_PRICE";
        Box.Set(slotId, new());
        return null;
    });

    /// <param name="change">Answers what stands against it.</param>
    static void Answer(Action succeeded, Func<string?> change) => OfflineService.Answer(result =>
    {
        if (result?.GetResponse<BaseLootResponse>() is not { } response)
        {
            IScreens.Current?.ShowError("LINKED_LVL_TITLE", result?.error ?? "");
            return;
        }
        if (response.paid.Count > 0) new BaseTransactionData("LinkedLvl_Transaction", response, "DEFAULT", null).RecordEvent();
        succeeded();
    }, () => change() is { } error ? NetworkResult.Failure(error) : new NetworkResult(new BaseLootResponse { baseSource = Source }));
}
