using BattleLib;

namespace TinAndThread;

public sealed class ShopGachaRequest : PurchaseRequest
{
    public int shopId;
    public int listId;

    /// <summary>A mask of <see cref="ShopData.Scope"/>: which offers it may buy.</summary>
    public int scope;
    public List<GroupPairId> lootGroupChoices = [];
}

/// <summary>What the player takes from one of the groups that a pack lets choose from: the place of the group, and that of the thing in it.</summary>
public readonly record struct GroupPairId(int group, int opt);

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
    public List<GroupPairId> lootGroupChoices = [];
}

/// <summary>Sells for the game's currencies, for nothing, or for a watched ad. Everything is checked before anything is taken.</summary>
public static class ShopNetworkHelper
{
    static readonly GameLocal<Dictionary<int, int>> reserved = new(() => []);

    public static void DoShopGacha(ShopGachaRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () => Buy(request));

    /// <summary>Refused when the offer has had all the films that it may have for now.</summary>
    public static void ReserveShopAds(ShopAdsPlayRequest request, NetworkCallback callback)
    {
        if (FindShop(request.shopId) is not { } shop || !shop.IsOpen() || !IsAvailable(shop))
        {
            OfflineService.Call(callback, NetworkResult.Failure("ADS_ERROR_NOT_ALLOWED"));
            return;
        }
        int token;
        do token = RandomHelper.GetNext();
        while (!reserved.Value.TryAdd(token, request.shopId));
        OfflineService.Call(callback, new NetworkResult(new ShopAdsPlayResponse { reservedToken = token }));
    }

    /// <summary>A reservation is good for one reward.</summary>
    public static void RewardShopAds(ShopAdsRewardedRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
        !reserved.Value.Remove(request.reservedToken, out var offer) || FindShop(offer) is not { } shop
            ? NetworkResult.Failure("Shop data invalid")
            : RewardAd(shop, request.lootGroupChoices));

    /// <summary>What comes out is decided before anything is taken, so that nobody pays for nothing.</summary>
    static NetworkResult Buy(ShopGachaRequest request)
    {
        if (FindShop(request.shopId) is not { } shop) return NetworkResult.Failure("Shop data invalid");
        if (((int)shop.scope & request.scope) == 0) return NetworkResult.Failure("Scope mismatch");
        if (!shop.IsNotLocked()) return NetworkResult.Failure("shop Locked");

        var chance = ShopManager.GetUnlocked(shop.UnlockId).FirstOrDefault();
        if (shop.IsUnlock && chance is null) return NetworkResult.Failure("No unlock item available");
        var record = OfflineHelper.GetOrCreateAccountShopRecord(shop);
        if (record is AccountShopScheduledRecord && ShopManager.GetWindow(shop) is null) return NetworkResult.Failure("No schedule event found");
        if (!IsAvailable(shop)) return NetworkResult.Failure("ERROR_SHOP_NOT_REFRESHED");
        if (Pack(shop, request.lootGroupChoices) is not { } loots) return NetworkResult.Failure("CUSTOM_NOT_SELECTED_ALERT");
        var rewards = Roll(loots, record);
        if (rewards.Count == 0) return NetworkResult.Failure("Nothing to give");
        var costs = shop.IsFree() ? [] : shop.GetConfig<VirtualCurrencyConfig>()?.costs ?? [];
        if (!OfflineHelper.TakeCosts(costs, ReceivableSourceEnum.SHOP, ReceivableSourceEnum.SHOP)) return NetworkResult.Failure("Not enough currency");

        OfflineHelper.UpdateShopRecord(record, shop);
        var response = Deliver(rewards, record, chance);
        foreach (var same in GameDataManager.Current!.GetShopDataList().Values.Where(shop.OpensSameChest))
            OfflineHelper.CreateMissionChangetracers(response.changes, shop.numDrops, ReceivableSourceEnum.SHOP, MissionObjectiveType.COLLECT_GACHA, same.internalId);
        foreach (var section in shop.FindSections())
            OfflineHelper.CreateMissionChangetracers(response.changes, shop.numDrops, ReceivableSourceEnum.SHOP, MissionObjectiveType.BUY_ITEM_FROM_SECTION, section.internalId);
        return new NetworkResult(response);
    }

    static NetworkResult RewardAd(ShopData shop, List<GroupPairId> choices)
    {
        if (Pack(shop, choices) is not { } loots) return NetworkResult.Failure("CUSTOM_NOT_SELECTED_ALERT");
        var record = OfflineHelper.GetOrCreateAccountShopRecord(shop);
        var rewards = Roll(loots, record);
        OfflineHelper.UpdateAdsRecord(record, shop);
        return new NetworkResult(Deliver(rewards, record, ShopManager.GetUnlocked(shop.UnlockId).FirstOrDefault()));
    }

    static bool IsAvailable(ShopData shop) => ShopManager.GetInstance()?.CanDoShop(shop).IsAvailable() != false;

    /// <summary>What was chosen stands in the place of the groups to choose from; null while a choice is missing.</summary>
    static List<ShopLoot>? Pack(ShopData shop, List<GroupPairId> choices)
    {
        var chosen = shop.GetChosen(choices);
        return chosen.Contains(null) ? null :
        [
            .. shop.loots.Where(loot => loot.LootType != LootDropEnum.CUSTOM),
            .. chosen.Select(thing => new ShopLoot { lootData = new SimpleLootData { itemData = thing!.itemData, quantity = thing.quantity } })
        ];
    }

    static List<LongReward> Roll(List<ShopLoot> loots, AccountShopRecord record) => OfflineHelper.RollLoots(loots, isFirstTime: record.count == 0, ratio: 1);

    /// <param name="chance">Of an offer that opens for a while; it is spent.</param>
    static ShopResponse Deliver(List<LongReward> rewards, AccountShopRecord record, UnlockExpireItems? chance)
    {
        var response = new ShopResponse { shopRecord = record };
        OfflineHelper.AddRewardsLocally(rewards, response, ReceivableSourceEnum.SHOP);
        if (chance is null) return response;
        chance.used = true;
        response.shopUnlockRecordList.Add(chance);
        return response;
    }

    static ShopData? FindShop(int id) => GameDataManager.Current?.GetShopDataList().GetValueOrDefault(id);
}
