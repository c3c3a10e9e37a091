/*
 * Buys, collects, upgrades and fights through the network helpers and BattleSettlement, then
 * compares the account in memory with the one saved. A test usually notes the balances, makes its
 * call and checks right afterwards, so answers must arrive before the call returns. What was saved
 * is read either from Saved through AccountJson, or by beginning another game over the same
 * Preferences. Shops are made by ShopFor, which puts them into the registry where the helpers look
 * them up by id.
 */
namespace TinAndThread.Tests;

/// <summary>Each service against a real account: a success changes it once and saves it, a failure changes nothing and says why.</summary>
public class ServiceTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    static GameDataManager Data => GameDataManager.Current!;

    /// <summary>
    /// Read anew on each use. A change made only in memory does not show here until something saves
    /// the account.
    /// </summary>
    string Saved => UserHelper.GetAccountLocalSave();
    long Gold => game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);

    /// <summary>
    /// Plays the part of a row on a screen: `id` names the mission step or chest, and `ready`
    /// decides whether it offers itself for collection.
    /// </summary>
    sealed class Row(int id, bool ready = true) : IAutoCollectable
    {
        public bool CanCollect => ready;
        public int Id => id;
        public bool ShowResultScreen => false;
        public bool ObjectActive => true;
    }

    /// <summary>
    /// Sells 7 of the HARD currency for the given gold, with no conditions; tests that need a
    /// harder offer change the returned object, which is the one registered.
    /// </summary>
    static ShopData ShopFor(int gold) => Add(new ShopData
    {
        loots = [new ShopLoot { dropType = Loot.DropType.COMBINED, lootData = new SimpleLootData { itemData = Data.GetCurrencyItemData(CurrencyEnum.HARD)!, quantity = 7 } }],
        costConfig = new VirtualCurrencyConfig { costs = [new Cost(Data.GetCurrencyItemData(CurrencyEnum.GOLD)!, gold)] },
    });

    static ShopData Add(ShopData shop)
    {
        // A fixed id, so that test data can name the shop as 9000. A test can therefore add only
        // one.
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
        // The price is taken once, although the callback hands the loot to the player again.
        Assert.Equal(before - 10, Gold);
        Assert.Equal(1, game.Player.GetAccountShopManager().GetShopRecord(shop.internalId)!.count);
        var again = PlayedGame.Begin(game.Preferences);
        // The test never saves, so a new game can find price and goods only if the purchase saved
        // both.
        Assert.Equal((before - 10, gems + 7), (again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD), again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD)));
    }

    /// <summary>
    /// Each row has one thing wrong: a price beyond the starting gold, a scope that is not the
    /// shop's, or an id that no shop has.
    /// </summary>
    [Theory]
    [InlineData(9000, 1, 1_000_000, "Not enough currency")]
    [InlineData(9000, 2, 1, "Scope mismatch")]
    [InlineData(9999, 1, 1, "Shop data invalid")]
    public void AFailedPurchaseChangesNothing(int shopId, int scope, int price, string error)
    {
        ShopFor(price);
        // Saved beforehand, so the text compared below already holds the present state and differs
        // only if the purchase changes something.
        game.User.SaveLocally();
        var (gold, saved) = (Gold, Saved);
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shopId, scope = scope }, result => Assert.Equal(error, result!.error));
        Assert.Equal((gold, saved), (Gold, Saved));
        // A failed attempt must not count towards the purchases of the shop either.
        Assert.Null(game.Player.GetAccountShopManager().GetShopRecord(shopId));
    }

    /// <summary>Offers that ask for more than money.</summary>
    [Theory]
    [InlineData("locked", "shop Locked")]
    [InlineData("unlock", "No unlock item available")]
    [InlineData("scheduled", "No schedule event found")]
    public void AnOfferThatIsClosedTakesNothing(string kind, string error)
    {
        // One gold is affordable, so the refusal must come from the condition and not from the
        // price.
        var shop = ShopFor(gold: 1);
        // The new account fulfils none of the three: it has no VIP level 5, no item for unlock 12
        // and no running event 77.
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
        // A reservation only hands out the token; the goods come when RewardShopAds gets that
        // token back.
        ShopNetworkHelper.ReserveShopAds(new ShopAdsPlayRequest { shopId = shop.internalId }, result => token = result!.GetResponse<ShopAdsPlayResponse>()!.reservedToken);
        var errors = new List<string?>();
        // A token never given out fails, the right one pays, and the same one again fails just
        // like the unknown one, because it has been used up.
        foreach (var given in new[] { token + 1, token, token })
            ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = given }, result => errors.Add(result!.error));
        // An exception in a callback ends up in this log, so it is checked before the answers are
        // compared.
        Assert.Empty(game.World.Log.Errors);
        Assert.Equal(["Shop data invalid", null, "Shop data invalid"], errors);
    }

    [Fact]
    public void AMissionPaysOnceAndAChestOnlyWhenItIsEarned()
    {
        // The chest checks below need a list that has at least one chest step.
        var list = Data.GetMissionListDataList().Values.First(list => list.chestData.chestSteps.Count > 0);
        var step = list.missions[0].steps[0];
        var missions = game.Player.GetMissionsStatusManager();
        var paid = new List<int>();
        for (var i = 0; i < 2; i++)
            MissionNetworkHelper.CollectMission(list, new Row(step.id), [new Row(step.id), new Row(999, ready: false)], (_, response) => paid.Add(response.loots.Count), () => { });
        Assert.Equal([step.loots.Count, 0], paid);
        Assert.True(missions.IsMissionClaimed(list.internalId, step.id));

        // Tried before any stamps are there: the call must leave the chest unclaimed, so that it
        // can still be had once it is earned.
        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (_, _) => { }, () => { });
        Assert.False(missions.IsChestClaimed(list.internalId, 0));
        var stamps = list.chestData.chestItem!;
        // The chest is earned by holding its item; 1000 is enough for the first step.
        game.Player.GetInventoryManager().UpdateItem(stamps.itemType, stamps.internalId, 1000, false, ReceivableSourceEnum.MISSION, ReceivableSourceEnum.MISSION);
        MissionNetworkHelper.CollectChest(list, new Row(0), [new Row(0)], (_, _) => { }, () => { });
        Assert.True(missions.IsChestClaimed(list.internalId, 0));
    }

    /// <summary>
    /// The limit runs for 8 hours. Two ads 2 hours apart fall into one period and count 2; after 10
    /// hours the period is over and the second ad counts as 1 again.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(10, 1)]
    public void AdsCountAgainstTheirLimitUntilItsTimeIsOver(int hoursBetween, int counted)
    {
        var shop = ShopFor(gold: 1);
        // Replaces the gold price by an ad limit on the shop already registered.
        shop.costConfig = new ShopAdsConfig { useLimit = 3, refreshTimeUnit = TimeUnit.Type.PER_HOUR, refreshTime = 8 };
        for (var i = 0; i < 2; i++)
        {
            // The reward is claimed within the answer to the reservation, because the token is
            // known only there.
            ShopNetworkHelper.ReserveShopAds(new ShopAdsPlayRequest { shopId = shop.internalId }, result =>
                ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = result!.GetResponse<ShopAdsPlayResponse>()!.reservedToken }, _ => { }));
            // Waits only between the two ads; a wait after the second could end the period before
            // the count is read.
            if (i == 0) game.Wait(TimeSpan.FromHours(hoursBetween));
        }
        // The total keeps both ads in either case; only the count for the current period starts
        // over.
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
        // The gold in memory must equal the gold a new game reads, or the towers could pay again
        // after a restart.
        Assert.Equal(Gold, PlayedGame.Begin(game.Preferences).Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
    }

    /// <summary>One toy from its shards to its second level and the next star: each step is paid, and once only.</summary>
    [Fact]
    public void AToyIsMadeAndGrowsForItsPrice()
    {
        var toy = Data.GetPlayableUnitDataList().Values.First(toy => toy.ShardItem is not null && !game.Player.GetUnitManager().HasUnit(toy.internalId));
        var missions = Data.GetMissionListDataList()[1].missions;
        // Mission list 1 gets a step for each kind of upgrade, so that the counts at the end have
        // something to measure.
        missions.AddRange([new MissionData { stepType = MissionObjectiveType.EVOLVE_HERO }, new MissionData { stepType = MissionObjectiveType.LEVEL_UP_UNIT }]);
        var errors = new List<string?>();
        void Answered(NetworkResult? result) => errors.Add(result!.error);
        // Sets the quantity and does not add: with 1 shard left over, having cost + 2 and paying
        // the cost leaves 2, not 3.
        void Have(ItemData item, long quantity) => game.Player.GetInventoryManager().UpdateItem(item.itemType, item.internalId, quantity, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
        void Unlock(int id) => UnitNetworkHelper.UnlockUnit(new UnitBaseRequest(id), Answered);

        Unlock(-5);
        Unlock(toy.internalId);
        // One more than needed, so the shard left afterwards shows that exactly the price was
        // taken.
        Have(toy.ShardItem!, UnitItemUtils.InitialRequiredShards(toy) + 1);
        Unlock(toy.internalId);
        Unlock(toy.internalId);
        // In the order of the calls: no such toy, no shards, made, and already owned. The last one
        // takes no shard.
        Assert.Equal(["ERROR_ITEM_NOT_FOUND", "Not enough shards", null, "PLAYER_ALREADY_OWN_UNIT"], errors);
        Assert.Equal(1, toy.ShardItem!.GetQuantity());

        errors.Clear();
        var owned = game.Player.GetUnitManager().GetUnitConfig(toy)!;
        // Kept from before the upgrade, so each AddStar asks for the same star. The third call
        // asks for one already reached and must be refused without pay.
        var star = owned.star;
        void AddStar() => UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(toy.internalId, star + 1), Answered);
        AddStar();
        Have(toy.ShardItem!, owned.GetStarLevelingCost() + 2);
        AddStar();
        AddStar();
        Assert.Equal(["Not enough shards", null, "UPGRADE_ERROR_MAXED_OUT"], errors);
        Assert.Equal((star + 1, 2), (owned.star, toy.ShardItem!.GetQuantity()));

        errors.Clear();
        // Read while the toy is still at its first level, for this is the price of the step to the
        // second.
        var price = owned.GetLevelingCost(CurrencyEnum.GOLD);
        var money = game.Player.GetCurrencyManager();
        void Level() => UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(toy.internalId, 2), Answered);
        money.SetCurrency(CurrencyEnum.GOLD, price - 1, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        money.SetCurrency(CurrencyEnum.NECTAR, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Level();
        // Gold is one short while the nectar would do. The refusal must leave both alone and not
        // take the part that could be paid.
        Assert.Equal((price - 1, 1000), (Gold, money.GetCurrency(CurrencyEnum.NECTAR)));
        money.SetCurrency(CurrencyEnum.GOLD, price + 3, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Level();
        // Asks for level 2 once more, which the toy already has, so the 3 gold left over must
        // stay.
        Level();
        Assert.Equal(["MATERIALS_ERROR_INSUFFICIENT", null, "MATERIALS_ERROR_MAXED_OUT"], errors);
        Assert.Equal((2, 3), (owned.level, Gold));

        // One each: refused and repeated requests must not advance a mission.
        foreach (var counted in new[] { MissionObjectiveType.EVOLVE_HERO, MissionObjectiveType.LEVEL_UP_UNIT })
            Assert.Equal(1, game.Player.GetMissionsStatusManager().GetCriteriaCurrentValue(1, counted, []));
        var again = PlayedGame.Begin(game.Preferences).Player.GetUnitManager().GetUnitConfig(toy.internalId)!;
        Assert.Equal((owned.star, 2), (again.star, again.level));
    }

    [Fact]
    public void TheFirstStepsAreSavedAsDoneBeforeAnyoneHears()
    {
        // Reads the save from inside the callback, so the flag must be written before the answer
        // is given.
        FtueNetworkHelper.CompleteFtue(_ => Assert.True(AccountJson.Read(Saved)!.player!.hasCompletedTheFTUE));
        // Should the assert in the callback fail, its exception would show here.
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
        // One of two toys came home, which gives 2 stars.
        Assert.Equal((battle, 2), (history.lastBeatenBattle, history.GetBattleHistorySummary(battle)!.star));
        // This time nobody is lost, which raises the battle to 3 stars. Winning it again must not
        // add a second tower.
        BattleSettlement.Win(config, turns: 4, units: [1], alive: [1]);
        Assert.Equal([battle.internalId], game.Player.GetIdleManager().GetTowerList());
        Assert.True(Gold > before);
        BattleSettlement.Lose(config, lastWave: 0, waves: 2);
        Assert.Null(history.lastBeatenBattle);
        // The defeat clears only the last battle won: two wins and the best star remain, and the
        // loss is not counted.
        Assert.Equal((2, 3), (history.GetBattleHistorySummary(battle)!.count, history.GetBattleHistorySummary(battle)!.star));
    }

    [Fact]
    public void AWonBattleIsSavedBeforeAnybodyHearsOfIt()
    {
        var battle = Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!;
        var (before, heard) = (Gold, "");
        // Copies the save at the moment of the notification; anything saved after that would be
        // missing from `heard`.
        NotificationManager.GetInstance()!.AddListener(Notification.Type.BATTLE_COMPLETED, _ => heard = Saved);
        BattleSettlement.Win(new BattleLaunchConfig(battle, [], 0, () => false, null), turns: 4, units: [1], alive: [1]);
        var player = AccountJson.Read(heard)!.player!;
        // Equal to the gold in memory once Win is done, so no part of the reward may be added
        // after the listeners were told.
        Assert.Equal(Gold, player.currencies![(int)CurrencyEnum.GOLD].currentValue);
        Assert.True(Gold > before);
        Assert.Equal([battle.internalId], player.idleManager!.GetTowerList());
        Assert.Contains(player.accountBattleHistoryManager!.battleHistorySummaries.Values, region => region.regionBattleHistories.ContainsKey(battle.internalId));
    }

    /// <summary>Whether the screen throws or the game ends with the answer: the save holds the price and what it bought.</summary>
    [Theory]
    [InlineData("purchase", "-10 7 0 0 0")]
    [InlineData("level", "-30 0 0 1 0")]
    [InlineData("star", "0 0 -20 0 1")]
    [InlineData("loot", "100 0 0 0 0")]
    public void WhatAnAnswerGaveOutlivesTheScreenThatShouldShowIt(string what, string expected)
    {
        var shop = ShopFor(gold: 10);
        // Has shards and begins with one star, so both a level and a star can be bought. Holdings
        // looks it up by id in the saved units, so it has to be among them.
        var toy = game.Player.GetUnitManager().CreateUnitConfig(Data.GetPlayableUnitDataList().Values.First(toy => toy is { ShardItem: not null, initialStarLevel: 1 }));
        var (id, shards) = (toy.unitData!.internalId, toy.unitData.ShardItem!);
        var gift = new BaseLootResponse();
        // A thousand of each is enough for any of the cases, so none can fail for its price.
        List<LongReward> rewards = [new(shards, 1000), new(Data.GetCurrencyItemData(CurrencyEnum.GOLD)!, 1000), new(Data.GetCurrencyItemData(CurrencyEnum.NECTAR)!, 1000)];
        OfflineHelper.AddRewardsLocally(rewards, gift, ReceivableSourceEnum.GIFT);
        game.Player.TakeLoots(gift, null, false);
        // Holdings reads the save, so the gifts must be in it before the first count, or they
        // would be taken for part of the result.
        game.User.SaveLocally();
        var (before, after) = (Holdings(), Array.Empty<long>());
        // Counts what is saved at the moment of the answer and then breaks off like a failing
        // screen. What the answer gave must be in the save by then, since nothing that follows can
        // be relied on.
        void Fail(NetworkResult? result)
        {
            after = Holdings();
            throw new InvalidOperationException("torn label");
        }
        switch (what)
        {
            case "purchase": ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop.internalId, scope = (int)shop.scope }, Fail); break;
            case "level": UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(id, toy.level + 1), Fail); break;
            case "star": UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(id, toy.star + 1), Fail); break;
            case "loot":
                var loot = new SimpleLootData { itemData = Data.GetCurrencyItemData(CurrencyEnum.GOLD)!, quantity = 400 };
                BattleNetworkHelper.DoubleLoot(new BattleData { loots = [new() { lootData = loot }] }, 0.25f, Fail);
                break;
        }
        // The exception is logged once and does not leave the helper, so the test goes on to
        // compare.
        Assert.Contains("torn label", Assert.Single(game.World.Log.Errors));
        // Invariant formatting keeps the minus sign the same in any culture.
        Assert.Equal(expected, string.Join(' ', after.Zip(before, (now, then) => FormattableString.Invariant($"{now - then}"))));

        // Takes the numbers from the saved text and not from the running player, as a game started
        // after a crash would.
        long[] Holdings()
        {
            var player = AccountJson.Read(Saved)!.player!;
            var unit = player.unitInventory!.content.Find(unit => unit.id == id)!;
            var pieces = player.inventoryManager!.GetQuantityOfItem(shards);
            return [player.currencies![(int)CurrencyEnum.GOLD].currentValue, player.currencies[(int)CurrencyEnum.HARD].currentValue, pieces, unit.level, unit.starLevel];
        }
    }
}
