/*
 * Checks what a player can pay for, unlock, level up and draw, how units are sorted, and what idle
 * production yields. Each test case starts with freshly loaded data and a new current player,
 * because prices and conditions look both up through static access. The Give helpers put
 * currencies and items directly into the managers, and the tests then ask the game classes about
 * them.
 */
namespace TinAndThread.Tests;

public class PossessionTests
{
    readonly GameDataManager data = new LoadedGame().Data;
    readonly UserInfo player = new();

    public PossessionTests() => UserInfo.Set(player);

    /// <summary>
    /// Single makes a missing or doubled asset name fail here and not later in a test.
    /// </summary>
    ItemData Item(string name) => data.GetItemDataList().Values.Single(item => item.AssetName == name);
    /// <summary>
    /// Sets the amount and does not add to it, so a second call for the same currency replaces the
    /// first.
    /// </summary>
    void Give(CurrencyEnum currency, long amount) => player.GetCurrencyManager().GetAccountCurrency(currency).currentValue = amount;

    void Give(ItemData item, long quantity)
    {
        // The inventory of an item type may not exist yet; TryAdd creates it and leaves one that
        // is there alone. Each call then adds an entry of its own.
        player.GetInventoryManager().itemInventories.TryAdd((int)item.itemType, new());
        player.GetInventoryManager().itemInventories[(int)item.itemType].content.Add(new() { itemId = item.internalId, quantity = quantity, ItemData = item });
    }

    /// <summary>
    /// The price is 100 gold and 2 teas. Bought twice it takes 200 gold and 4 teas, so with 100 and
    /// 3 both are short, but gold comes first in the price and is named with 100. With 99 gold and
    /// 1 tea gold is named again, for 1.
    /// </summary>
    [Theory]
    [InlineData(100, 3, 1, null, 0)]
    [InlineData(100, 3, 2, "gold", 100)]
    [InlineData(100, 1, 1, "healing-tea", 1)]
    [InlineData(99, 1, 1, "gold", 1)]
    public void TheFirstThingThatIsMissingIsNamed(long gold, long tea, int times, string? lacking, long missing)
    {
        Give(CurrencyEnum.GOLD, gold);
        Give(Item("healing-tea"), tea);
        Cost[] price = [new(Item("gold"), 100), new(Item("healing-tea"), 2)];
        var (item, quantity) = Cost.GetLacking(price, times);
        Assert.Equal((lacking, missing, lacking is null), (item?.AssetName, quantity, Cost.CanPay(price, times)));
    }

    [Fact]
    public void BoughtGemsPayLikeEarnedOnes()
    {
        // The price names one kind of gems, yet 30 earned and 20 bought ones together cover
        // exactly 50 and not 51.
        Give(CurrencyEnum.HARD, 30);
        Give(CurrencyEnum.HARD_PAID, 20);
        Assert.True(new Cost(Item("gems"), 50).CanPay());
        Assert.False(new Cost(Item("gems"), 51).CanPay());
    }

    [Fact]
    public void ConditionsOpenWithWhatThePlayerHasDone()
    {
        var battle = data.GetBattleDataList()[1];
        var unit = data.GetPlayableUnitDataList()[1];
        var tea = Item("healing-tea");
        // The results below follow this order. An empty condition stays open, and ItemNotPossessed
        // works the other way round: it is open while the tea is missing and locks once the player
        // has it.
        GlobalUnlockCondition[] conditions =
        [
            new(), new() { unlockType = GlobalUnlockType.ItemNotPossessed, itemUnlock = tea },
            new() { unlockType = GlobalUnlockType.UnitUnlock, unitUnlock = unit }, new() { unlockType = GlobalUnlockType.BattleUnlock, battleToUnlock = battle },
            new() { unlockType = GlobalUnlockType.ItemUnlock, itemUnlock = tea }, new() { unlockType = GlobalUnlockType.VipLvl, vipLvl = 3 },
        ];
        Assert.Equal([false, false, true, true, true, true], conditions.Select(condition => condition.ConditionIsLocked()));

        player.GetUnitManager().CreateUnitConfig(unit);
        player.GetBattleHistoryManager().battleHistorySummaries[battle.regionDataId] = new() { regionBattleHistories = { [1] = new() { count = 1 } } };
        Give(tea, 1);
        player.VipManager.lvl = 3;
        Assert.Equal([false, true, false, false, false, false], conditions.Select(condition => condition.ConditionIsLocked()));
    }

    [Fact]
    public void ALevelCostsWhatItsLineSays()
    {
        var unit = player.GetUnitManager().CreateUnitConfig(data.GetPlayableUnitDataList()[1]);
        var gold = unit.GetLevelingCost(CurrencyEnum.GOLD);
        Assert.Equal((30, 0, 20), (gold, unit.GetLevelingCost(CurrencyEnum.UNIT_LEVELING), unit.GetStarLevelingCost()));
        // The gold is enough for the level, but the unit also asks for nectar, so both have to be
        // there.
        Give(CurrencyEnum.GOLD, gold);
        Assert.False(unit.CanIncreaseLevelWithCurrentResources());
        Give(CurrencyEnum.NECTAR, 1000);
        Assert.True(unit.CanIncreaseLevelWithCurrentResources());
        // UpdateLevel takes the number as it is, so level 20 serves to reach the cap and 100 to go
        // past the last line of costs.
        unit.UpdateLevel(20);
        Assert.False(unit.IsNotMaxLevel());
        unit.UpdateLevel(100);
        // Past the table the cost is -1. Any balance is larger than that, so HasEnoughResources
        // must not treat it as a price.
        Assert.Equal((-1, false), (unit.GetLevelingCost(CurrencyEnum.GOLD), unit.HasEnoughResources()));
    }

    [Fact]
    public void TheUnitListIsSortedOnceForTheSameOrders()
    {
        var (soldier, medic) = (data.GetPlayableUnitDataList()[1], data.GetPlayableUnitDataList()[2]);
        // The medic is the one unit owned at first and therefore leads the list.
        player.GetUnitManager().CreateUnitConfig(medic);
        var updates = 0;
        data.SortedPlayableUnitDataIsUpdated += () => updates++;
        List<UnitSortingOrders> byPower = [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_LVL_ASCENDING];
        Assert.Equal(medic, data.GetSortedPlayableUnitDataList(byPower, null, true)[0]);
        player.GetUnitManager().CreateUnitConfig(soldier).UpdateLevel(20);
        // The orders come as a copy, so they have to be recognised by content. The soldier is
        // stronger by now, but the remembered order keeps the medic in front until it is
        // invalidated.
        Assert.Equal(medic, data.GetSortedPlayableUnitDataList([.. byPower], null, false)[0]);
        data.InvalidateSortedPlayableUnitDataListOrder();
        Assert.Equal([soldier, medic], data.GetSortedPlayableUnitDataList(byPower, null, false).Take(2));
        var onlyFire = new FilterList();
        onlyFire.UpdateFilter(ClassEnum.Fire);
        Assert.All(data.GetSortedPlayableUnitDataList(byPower, onlyFire, true), unit => Assert.Equal(ClassEnum.Fire, unit.classMask));
        // The count spans the whole test, so another request or invalidation above can change it.
        Assert.Equal(4, updates);
    }

    [Fact]
    public void MercenariesLeadAndMissingUnitsEndAListByPower()
    {
        // The configs share the same unit data, so they differ just in level, flag and lock.
        PlayableUnitConfig At(int level)
        {
            var unit = player.GetUnitManager().CreateUnitConfig(data.GetPlayableUnitDataList()[1]);
            unit.UpdateLevel(level);
            return unit;
        }
        var (weak, strong, hired, locked) = (At(1), At(20), At(1), At(20));
        hired.SetUnitTypeFlags(UnitTypeFlags.MERCENARY);
        locked.Locked = true;
        // The hired unit at level 1 leads before the strong one at 20, and the locked one falls
        // behind the weak one despite its level 20. The empty place shows that the comparer
        // accepts null and puts it last.
        PlayableUnitConfig?[] team = [null, weak, locked, hired, strong];
        Assert.Equal([hired, strong, weak], team.Order(PlayableUnitConfig.GetComparer(UnitSortingOrders.ORDER_BY_POWER_DESCENDING)).Take(3));
        Assert.Null(team.Order(PlayableUnitConfig.GetComparer(UnitSortingOrders.ORDER_BY_LVL_DESCENDING)).Last());
    }

    /// <summary>
    /// With 10 gold the prices 5 and 10 are both within reach. After 2 purchases the endless
    /// blessing has run out of listed prices and is still for sale, while a maximum of 2 ends the
    /// other. The dear one costs 11, and its third level without a listed price does not become
    /// free.
    /// </summary>
    [Theory]
    [InlineData(0, true, true, false)]
    [InlineData(1, true, true, false)]
    [InlineData(2, true, false, false)]
    public void BlessingsAreSoldLevelByLevel(int bought, bool isEndless, bool isLimited, bool isTooDear)
    {
        Give(CurrencyEnum.GOLD, 10);
        List<Cost> prices = [new(Item("gold"), 5), new(Item("gold"), 10)];
        Assert.Equal((isEndless, isLimited, isTooDear),
            (new BlessingData { maxLevel = 0, costs = prices }.CanPurchase(bought, true), new BlessingData { maxLevel = 2, costs = prices }.CanPurchase(bought, true),
                new BlessingData { maxLevel = 3, costs = [new(Item("gold"), 11), new(Item("gold"), 11)] }.CanPurchase(bought, true)));
    }

    [Fact]
    public void ADrawKnowsOnlyWhatIsOffered()
    {
        BlessingData Blessing(int id, string tag = "") => new() { internalId = id, targetUnit = tag };
        var pool = new BlessingWeightList { blessings = [new() { blessing = Blessing(1), weight = 0 }, new() { blessing = Blessing(2, "tom") }, new() { blessing = Blessing(3) }] };
        var offered = pool.GetSublistWithOnlyPurchasableItems(new Dictionary<int, int> { [3] = 1 }, null, false);
        // Without a price only endless blessings are for sale.
        Assert.Empty(offered.blessings);
        // A maximum of 0 makes the blessings endless, so the third stays on offer after one
        // purchase. The first remains out because of its weight of 0.
        foreach (var item in pool.blessings) item.blessing.maxLevel = 0;
        offered = pool.GetSublistWithOnlyPurchasableItems(new Dictionary<int, int> { [3] = 1 }, null, false);
        Assert.Equal([2, 3], offered.blessings.Select(item => item.blessing.internalId));
        // A tag limits the draw to blessings that carry it; with a tag nobody has, the answer is
        // null and not some untagged blessing.
        Assert.Equal(2, offered.GetRandomBlessing(true, "tom")!.internalId);
        Assert.Null(offered.GetRandomBlessing(true, "ann"));
    }

    /// <summary>Who pays for other cards sees others, as long as there are any, also when he has too little for them.</summary>
    [Theory]
    [InlineData(6, 6, 0)]
    [InlineData(4, 4, 2)]
    [InlineData(6, 2, 0)]
    public void OtherCardsAreOthers(int inAll, int payable, int again)
    {
        // The player has no gold, so a card with a price of 1 is out of reach and just the first
        // ones, up to payable, can be bought.
        var pool = new BlessingWeightList { blessings = [.. Enumerable.Range(1, inAll).Select(id => new BlessingWeightList.BlessingWeightListItem { blessing = new() { internalId = id, maxLevel = 0, costs = [new(Item("gold"), id <= payable ? 0 : 1)] } })] };
        var levels = new Dictionary<int, int>();
        // The draw is random, so it is repeated to catch an overlap that shows up now and then.
        for (var i = 0; i < 20; i++)
        {
            var first = pool.DrawOffer(levels, null, []);
            var others = pool.DrawOffer(levels, null, first);
            // Of 4 cards 3 were seen, which leaves 1 new one and 2 repeats. With 6 cards there are
            // 3 new ones, even if just 2 can be paid for.
            Assert.Equal((3, again), (others.Distinct().Count(), others.Intersect(first).Count()));
            // What was seen first comes back first.
            var third = pool.DrawOffer(levels, null, [.. first, .. others]);
            // With 6 cards the three seen first return and none of the last offer. With 4 cards
            // those three include the 2 that the last offer had repeated.
            Assert.Equal((3, again), (third.Distinct().Count(), third.Intersect(others).Count()));
        }
    }

    /// <summary>
    /// Unit 1 means per hour, so 90 minutes at 10 give 15; unit 2 means per day, so 1440 minutes
    /// give 10. An unknown unit produces nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 90, 0, 15)]
    [InlineData(2, 1440, 0, 10)]
    [InlineData(9, 90, 0, 0)]
    public void IdleProductionGrowsWithTime(int unit, int minutes, int item, float amount)
    {
        var rewards = new List<FloatReceivable>();
        new IdleModeLoot { loots = [new(1, item, unit, 10)] }.Drop(rewards, minutes * TimeUnit.MIN_IN_MS, item);
        Assert.Equal(amount, rewards.Sum(reward => reward.quantity));
    }

    [Fact]
    public void TheWaitForAnIdleItemIsItsOwn()
    {
        // At 120 per hour an item takes 30 seconds, but the wait is never under a minute, here
        // 60,000 ms. At 10 per hour it takes 6 minutes, and an item that is not produced gets the
        // minimum as well.
        var loot = new IdleModeLoot { loots = [new(1, 1, 1, 120), new(1, 2, 1, 10)] };
        Assert.Equal((60_000, 360_000, 60_000), (loot.MinimumTimeToDrop(1), loot.MinimumTimeToDrop(2), loot.MinimumTimeToDrop(3)));
    }

    [Fact]
    public void TowersProduceTogether()
    {
        IdleModeLoot Tower(int battle, int quantity) => new() { id = battle, loots = [new(1, 1, 1, quantity)] };
        var table = new IdleModeLootData { perBattleFormat = true, list = [Tower(7, 10), Tower(9, 5)] };
        // The count says how many battles of the list are taken: two give 10 + 5, and 5 is more
        // than there are, so all three give 10 + 5 + 10. A repeated battle produces again.
        Assert.Equal([15, 25], new[] { 2, 5 }.Select(count => table.GetIdleModeLoot([7, 9, 7], count)!.GetLoot(1, 1)!.quantity));
        Assert.Empty(table.GetIdleModeLoot([8], 1)!.loots);
        // Adding up must not write into the entries of the table, or each request would raise the
        // production.
        Assert.Equal(10, table.list[0].loots[0].quantity);
    }
}
