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
    public void APurchaseTakesItsPriceAndIsSavedWithItsGoods()
    {
        var shop = ShopFor(gold: 10);
        var (before, gems) = (Gold, game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD));
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop.internalId, scope = (int)shop.scope }, result =>
        {
            Assert.Null(result!.error);
            // Taking what is booked already gives nothing more.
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
        Assert.Null(game.Player.GetAccountShopManager().GetShopRecord(shopId));
    }

    /// <summary>Offers that ask for more than money.</summary>
    [Theory]
    [InlineData("locked", "shop Locked")]
    [InlineData("unlock", "No unlock item available")]
    [InlineData("scheduled", "No schedule event found")]
    public void AnOfferThatIsClosedTakesNothing(string kind, string error)
    {
        var shop = ShopFor(gold: 1);
        if (kind == "locked") shop.conditions = [new GlobalUnlockCondition { unlockType = GlobalUnlockType.VipLvl, vipLvl = 5 }];
        if (kind == "unlock") (shop.promoType, shop.shopDataSpecialParameters) = (ShopPromoType.UNLOCK, new ShopDataUnlockParameters { unlockId = 12 });
        if (kind == "scheduled") (shop.promoType, shop.shopDataSpecialParameters) = (ShopPromoType.SCHEDULED, new ShopDataScheduledParameters { schedulerId = 77 });
        var gold = Gold;
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop.internalId, scope = (int)shop.scope }, result => Assert.Equal(error, result!.error));
        Assert.Equal(gold, Gold);
        Assert.Null(game.Player.GetAccountShopManager().GetShopRecord(shop.internalId));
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
            MissionNetworkHelper.CollectMission(list, new Row(step.id), [new Row(step.id), new Row(999, ready: false)], (_, response) => paid.Add(response.loots.Count));
        Assert.Equal([step.loots.Count, 0], paid);
        Assert.True(missions.IsMissionClaimed(list.internalId, step.id));

        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (_, _) => { });
        Assert.False(missions.IsChestClaimed(list.internalId, 0));
        var stamps = list.chestData.chestItem!;
        game.Player.GetInventoryManager().UpdateItem(stamps.itemType, stamps.internalId, 1000, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (_, _) => { });
        Assert.True(missions.IsChestClaimed(list.internalId, 0));
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(10, 1)]
    public void AdsCountAgainstTheirLimitUntilItsTimeIsOver(int hoursBetween, int counted)
    {
        var shop = ShopFor(gold: 1);
        shop.costConfig = new ShopAdsConfig { useLimit = 3, refreshTimeUnit = TimeUnit.Type.PER_HOUR, refreshTime = 8 };
        for (var i = 0; i < 2; i++)
        {
            ShopNetworkHelper.ReserveShopAds(new ShopAdsPlayRequest { shopId = shop.internalId }, result =>
                ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = result!.GetResponse<ShopAdsPlayResponse>()!.reservedToken }, _ => { }));
            if (i == 0) game.Wait(TimeSpan.FromHours(hoursBetween));
        }
        Assert.Equal((2, counted), (game.Player.GetAccountShopManager().GetShopRecord(shop.internalId)!.count, game.Player.GetAccountShopManager().GetShopRecord(shop.internalId)!.adsRecord!.currentCount));
    }

    [Fact]
    public void TheTowersPayOnce()
    {
        game.Player.GetIdleManager().AddTower(1);
        var before = Gold;
        var paid = new List<int>();
        for (var i = 0; i < 2; i++)
            IdleModeNetworkHelper.CollectRewards(result => paid.Add(result!.GetResponse<CollectIdleRewardsResponse>()!.loots.Count));
        Assert.True(paid[0] > 0 && Gold > before);
        Assert.Equal(0, paid[1]);
        Assert.Equal(Gold, PlayedGame.Begin(game.Preferences).Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
    }

    [Fact]
    public void UnitsAreUnlockedOnceAndTheirGrowthIsSaved()
    {
        var errors = new List<string?>();
        var unit = Data.GetPlayableUnitDataList().Values.First(unit => unit.ShardItem is not null);
        void Unlock(int id) => UnitNetworkHelper.UnlockUnit(new UnitBaseRequest(id), result => errors.Add(result!.error));
        Unlock(unit.internalId);
        var owned = game.Player.GetUnitManager().CreateUnitConfig(unit);
        Unlock(unit.internalId);
        Unlock(-5);
        Assert.Equal([null, "PLAYER_ALREADY_OWN_UNIT", "ERROR_ITEM_NOT_FOUND"], errors);

        var list = Data.GetMissionListDataList()[1];
        list.missions.Add(new MissionData { stepType = MissionObjectiveType.EVOLVE_HERO });
        owned.IncreaseStarLevel();
        UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(unit.internalId, owned.star), Assert.Null);
        owned.IncreaseLevel();
        UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(unit.internalId, owned.level), Assert.Null);
        Assert.Equal(1, game.Player.GetMissionsStatusManager().GetCriteriaCurrentValue(1, MissionObjectiveType.EVOLVE_HERO, []));
        var again = PlayedGame.Begin(game.Preferences).Player.GetUnitManager().GetUnitConfig(unit.internalId)!;
        Assert.Equal((owned.star, owned.level), (again.star, again.level));
    }

    [Fact]
    public void TheFirstStepsAreSavedAsDoneBeforeAnyoneHears()
    {
        FtueNetworkHelper.CompleteFtue(_ => Assert.True(AccountJson.Read(Saved)!.player!.hasCompletedTheFTUE));
        Assert.Empty(game.World.Log.Errors);
    }

    [Fact]
    public void ALostBattleIsNoLongerTheLastOneWon()
    {
        var battle = Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!;
        var config = new BattleLaunchConfig(battle, [], 0, () => false, null);
        var history = game.Player.GetBattleHistoryManager();
        var before = Gold;
        BattleSettlement.Win(config, turns: 4, units: [1, 2], alive: [1]);
        Assert.Equal((battle, 2), (history.lastBeatenBattle, history.GetBattleHistorySummary(battle)!.star));
        BattleSettlement.Win(config, turns: 4, units: [1], alive: [1]);
        Assert.Equal([battle.internalId], game.Player.GetIdleManager().GetTowerList());
        Assert.True(Gold > before);
        BattleSettlement.Lose(config, lastWave: 0, waves: 2);
        Assert.Null(history.lastBeatenBattle);
        Assert.Equal((2, 3), (history.GetBattleHistorySummary(battle)!.count, history.GetBattleHistorySummary(battle)!.star));
    }

    /// <summary>Whether the screen throws or the game ends with the answer: the save holds the price and what it bought.</summary>
    [Theory]
    [InlineData("purchase")]
    [InlineData("towers")]
    public void WhatAnAnswerGaveOutlivesTheScreenThatShouldShowIt(string what)
    {
        var shop = ShopFor(gold: 10);
        game.Player.GetIdleManager().AddTower(1);
        var before = Enum.GetValues<CurrencyEnum>().ToDictionary(currency => currency, game.Player.GetCurrencyManager().GetCurrency);
        var saved = "";
        void Fail(NetworkResult? result)
        {
            saved = Saved;
            throw new InvalidOperationException("torn label");
        }
        if (what == "purchase") ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop.internalId, scope = (int)shop.scope }, Fail);
        else IdleModeNetworkHelper.CollectRewards(Fail);
        Assert.Contains("torn label", Assert.Single(game.World.Log.Errors));

        long Gain(CurrencyEnum currency) => AccountJson.Read(saved)!.player!.currencies![(int)currency].currentValue - before[currency];
        if (what == "purchase") Assert.Equal((-10, 7), (Gain(CurrencyEnum.GOLD), Gain(CurrencyEnum.HARD)));
        else Assert.True(Gain(CurrencyEnum.GOLD) > 0);
    }
}
