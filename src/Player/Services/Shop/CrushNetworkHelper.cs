namespace TinAndThread;

public sealed class CrushMachineRequest(int itemId, long quantity) : PurchaseRequest
{
    public int itemId = itemId;
    public long quantity = quantity;
}

/// <summary>Makes something useful of what the player has too much of.</summary>
public static class CrushNetworkHelper
{
    const ReceivableSourceEnum Source = ReceivableSourceEnum.CRUSH_MACHINE;

    /// <summary>The price is for one turn of the crank, however much is in it.</summary>
    public static void Crush(CrushMachineRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var data = GameDataManager.Current!;
        if (data.GetItemData(request.itemId) is not { } item || !item.IsCrushable || request.quantity is < 1 or > int.MaxValue) return NetworkResult.Failure("CRUSH_MACHINE_ERROR");
        List<Cost> taken = [.. data.ConversionCosts.GetCosts(ItemData.Conversion.Type.CRUSH), new(item, (int)request.quantity)];
        if (!OfflineHelper.TakeCosts(taken, Source, Source)) return NetworkResult.Failure("CRUSH_MACHINE_MISSING");
        UserInfo.Get()!.GetInventoryManager().crushTimes++;
        var response = new BaseLootResponse { baseSource = Source };
        OfflineHelper.GenerateAndHandleReward(response, Source, item.conversion.item!, GetResult(item, request.quantity));
        OfflineHelper.CreateMissionChangetracers(response.changes, 1, Source, MissionObjectiveType.CRUSH);
        return new NetworkResult(response);
    });

    public static long GetResult(ItemData item, long quantity) =>
        (long)MathF.Floor(quantity * item.conversion.amount * (1 + (UserInfo.Get()?.VipManager.CrushBoost ?? 0)));
}
