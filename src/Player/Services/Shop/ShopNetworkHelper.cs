using BattleLib;

namespace TinAndThread;

public sealed class ShopGachaRequest : PurchaseRequest
{
    public int shopId;
    public int listId;

    /// <summary>A mask of <see cref="ShopData.Scope"/>: where the offer was tapped.</summary>
    public int scope;
}

public sealed class ShopResponse : BaseLootResponse
{
    public AccountShopRecord? shopRecord;

    public ShopResponse() => baseSource = ReceivableSourceEnum.SHOP;
}

public sealed class ShopAdsPlayRequest : BaseRequest
{
    public int shopId;
    public int listId;
    public string placementId = "";
}

public sealed class ShopAdsPlayResponse : BaseResponse
{
    public int reservedToken;
}

public sealed class ShopAdsRewardedRequest : BaseRequest
{
    public int reservedToken;
}

/// <summary>Sells for the game's currencies, for nothing, or for a watched ad. Everything is checked before anything is taken.</summary>
public static class ShopNetworkHelper
{
    static readonly GameLocal<Dictionary<int, (int Shop, int Section)>> reserved = new(() => []);

    public static void DoShopGacha(ShopGachaRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () => Buy(request));

    public static void ReserveShopAds(ShopAdsPlayRequest request, NetworkCallback callback)
    {
        int token;
        do token = RandomHelper.GetNext();
        while (!reserved.Value.TryAdd(token, (request.shopId, request.listId)));
        OfflineService.Call(callback, new NetworkResult(new ShopAdsPlayResponse { reservedToken = token }));
    }

    /// <summary>A reservation is good for one reward.</summary>
    public static void RewardShopAds(ShopAdsRewardedRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
        !reserved.Value.Remove(request.reservedToken, out var offer) || FindShop(offer.Shop) is not { } shop
            ? NetworkResult.Failure("Shop data invalid")
            : new NetworkResult(RewardAd(shop, offer.Section)));

    static NetworkResult Buy(ShopGachaRequest request)
    {
        if (FindShop(request.shopId) is not { } shop) return NetworkResult.Failure("Shop data invalid");
        if (((int)shop.scope & request.scope) == 0) return NetworkResult.Failure("Scope mismatch");
        if (!shop.IsNotLocked()) return NetworkResult.Failure("shop Locked");

        var unlock = shop.IsUnlock ? FindUnlock(shop.UnlockId) : null;
        if (shop.IsUnlock && unlock is null) return NetworkResult.Failure("No unlock item available");
        var record = OfflineHelper.GetOrCreateAccountShopRecord(shop, shop.FindSection());
        if (record is AccountShopScheduledRecord && OfflineHelper.FindOccurrence(shop) is null) return NetworkResult.Failure("No schedule event found");
        var costs = shop.IsFree() ? [] : shop.GetConfig<VirtualCurrencyConfig>()?.costs ?? [];
        if (!OfflineHelper.TakeCosts(costs, ReceivableSourceEnum.SHOP, ReceivableSourceEnum.SHOP)) return NetworkResult.Failure("Not enough currency");

        if (unlock is not null) unlock.used = true;
        OfflineHelper.UpdateShopRecord(record, shop);
        var response = Deliver(shop, record);
        foreach (var objective in new[] { MissionObjectiveType.COLLECT_GACHA, MissionObjectiveType.BUY_ITEM_FROM_SECTION })
            OfflineHelper.CreateMissionChangetracers(response.changes, shop.numDrops, ReceivableSourceEnum.SHOP, objective, shop.internalId);
        return new NetworkResult(response);
    }

    static ShopResponse RewardAd(ShopData shop, int sectionId)
    {
        var record = OfflineHelper.GetOrCreateAccountShopRecord(shop, sectionId);
        OfflineHelper.UpdateAdsRecord(record, shop);
        return Deliver(shop, record);
    }

    static ShopResponse Deliver(ShopData shop, AccountShopRecord record)
    {
        var response = new ShopResponse { shopRecord = record };
        OfflineHelper.ComputeLootsLocally(shop.loots, response, ReceivableSourceEnum.SHOP, isFirstTime: record.count == 1, ratio: 1);
        return response;
    }

    static ShopData? FindShop(int id) => GameDataManager.Current?.GetShopDataList().GetValueOrDefault(id);

    static UnlockExpireItems? FindUnlock(int unlockId) => ShopManager.GetInstance()?.GetUnlocked(unlockId)
        ?.FirstOrDefault(item => !item.used && item.endTimestamp > TimeSyncManager.GetCurrentServerTime());
}
