namespace TinAndThread.Tests;

/// <summary>Each service against a real account: a success changes it once and saves it, a failure changes nothing and says why.</summary>
public class ServiceTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    static GameDataManager Data => GameDataManager.Current!;

    string Saved => UserHelper.GetAccountLocalSave();
    long Gold => game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);

    sealed class Row(int id, bool ready = true) : IAutoCollectable
    {
        public bool CanCollect => ready;
        public int Id => id;
        public bool ShowResultScreen => false;
        public bool IsShownActive => true;
    }

    static ShopData ShopFor(int gold) => Add(new ShopData
    {
        loots = [new ShopLoot { dropType = Loot.DropType.COMBINED, lootData = new SimpleLootData { itemData = Data.GetCurrencyItemData(CurrencyEnum.HARD)!, quantity = 7 } }],
        costConfig = new VirtualCurrencyConfig { costs = [new Cost(Data.GetCurrencyItemData(CurrencyEnum.GOLD)!, gold)] },
    });

    static ShopData Add(ShopData shop)
    {
        shop.internalId = 9000;
        Data.GetRegistryShopData().Add(shop);
        return shop;
    }

    [Fact]
    public void APurchaseTakesItsPriceAndIsSavedWithWhatTheCallbackTook()
    {
        var shop = ShopFor(gold: 10);
        var (before, gems) = (Gold, game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD));
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop.internalId, scope = (int)shop.scope }, result =>
        {
            Assert.Null(result!.error);
            game.Player.TakeLoots(result.GetResponse<ShopResponse>()!, null, false);
        });
        Assert.Equal(before - 10, Gold);
        Assert.Equal(1, game.Player.GetAccountShopManager().GetShopRecord(shop.internalId)!.count);
        var again = PlayedGame.Begin(game.Preferences);
        Assert.Equal((before - 10, gems + 7), (again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD), again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD)));
    }

    [Theory]
    [InlineData(9000, 1, 1_000_000, "Not enough currency")]
    [InlineData(9000, 2, 1, "Scope mismatch")]
    [InlineData(9999, 1, 1, "Shop data invalid")]
    public void AFailedPurchaseChangesNothing(int shopId, int scope, int price, string error)
    {
        ShopFor(price);
        game.User.SaveLocally();
        var (gold, saved) = (Gold, Saved);
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shopId, scope = scope }, result => Assert.Equal(error, result!.error));
        Assert.Equal((gold, saved), (Gold, Saved));
        Assert.True(game.Player.GetAccountShopManager().GetShopRecord(shopId) is null or { count: 0 });
    }

    [Fact]
    public void AWatchedAdIsRewardedOnce()
    {
        var shop = ShopFor(gold: 10);
        var token = 0;
        ShopNetworkHelper.ReserveShopAds(new ShopAdsPlayRequest { shopId = shop.internalId }, result => token = result!.GetResponse<ShopAdsPlayResponse>()!.reservedToken);
        var errors = new List<string?>();
        foreach (var given in new[] { token + 1, token, token })
            ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = given }, result => errors.Add(result!.error));
        Assert.Empty(game.World.Log.Errors);
        Assert.Equal(["Shop data invalid", null, "Shop data invalid"], errors);
    }

    [Fact]
    public void AMissionPaysOnceAndAChestOnlyWhenItIsEarned()
    {
        var list = Data.GetMissionListDataList().Values.First(list => list.chestData.chestSteps.Count > 0);
        var step = list.missions[0].steps[0];
        var missions = game.Player.GetMissionsStatusManager();
        var paid = new List<int>();
        for (var i = 0; i < 2; i++)
            MissionNetworkHelper.CollectMission(list, new Row(step.id), [new Row(step.id), new Row(999, ready: false)], (infos, response) =>
            {
                infos.request.SetClaimed();
                game.Player.TakeLoots(response, null, false);
                paid.Add(response.loots.Count);
            });
        Assert.Equal([step.loots.Count, 0], paid);
        Assert.True(missions.IsMissionClaimed(list.internalId, step.id));

        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (infos, _) => infos.request.SetClaimed());
        Assert.False(missions.IsChestClaimed(list.internalId, 0));
        var stamps = list.chestData.chestItem!;
        game.Player.GetInventoryManager().UpdateItem(stamps.itemType, stamps.internalId, 1000, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (infos, _) => infos.request.SetClaimed());
        Assert.True(missions.IsChestClaimed(list.internalId, 0));
    }

    [Fact]
    public void AScreenThatFailsOnAnAnswerStopsNobodyElse()
    {
        IdleModeNetworkHelper.CollectRewards(_ => throw new InvalidOperationException("torn label"));
        Assert.Contains(game.World.Log.Errors, error => error.Contains("torn label"));
    }
}
