/*
 * Checks how loot is rolled, merged and handed over, and how costs are taken, when the game
 * reckons for itself. Roll lets OfflineHelper fill a response, and TakeLoots then applies that
 * response to the player, so the tests compare holdings before and after. Several of them first
 * change rewards in the current game data to make the outcome certain. Others cover prices that
 * are given back, events, shards and weighted draws.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class OfflineHelperTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    static GameDataManager Data => GameDataManager.Current!;
    static ItemData Gold => Data.GetCurrencyItemData(CurrencyEnum.GOLD)!;
    static ItemData Experience => Data.GetCurrencyItemData(CurrencyEnum.PLAYER_XP)!;

    /// <summary>
    /// COMBINED, the default, drops both the first time and later; FIRSTLOOT and GENERIC each cover
    /// only one of the two.
    /// </summary>
    static Loot Simple(ItemData item, int quantity, Loot.DropType when = Loot.DropType.COMBINED) =>
        new() { dropType = when, lootData = new SimpleLootData { itemData = item, quantity = quantity } };

    BaseLootResponse Roll(bool isFirstTime, float ratio, params Loot[] loots)
    {
        var response = new BaseLootResponse();
        OfflineHelper.ComputeLootsLocally(loots, response, ReceivableSourceEnum.BATTLE, isFirstTime, ratio);
        return response;
    }

    [Theory]
    [InlineData(true, 1, "1 2")]
    [InlineData(false, 1, "2 4")]
    [InlineData(false, 0.5f, "1 2")]
    [InlineData(true, 0, "")]
    public void LootsComeTheFirstTimeLaterOrAlwaysAndAreCutToWholePieces(bool isFirstTime, float ratio, string quantities)
    {
        // The first win gives 1 and 2, later ones 2 and 4. A ratio of 0.5 halves the latter to 1
        // and 2, and at 0 the entries vanish instead of staying with a quantity of zero.
        var response = Roll(isFirstTime, ratio, Simple(Gold, 1, Loot.DropType.FIRSTLOOT), Simple(Gold, 2), Simple(Gold, 4, Loot.DropType.GENERIC));
        Assert.Equal(quantities, string.Join(' ', response.loots.Select(loot => loot.quantity)));
    }

    [Fact]
    public void GainsOfOneCurrencyBuildOnEachOther()
    {
        var before = game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD);
        // Two entries of one currency in one response: the second must start from the result of
        // the first, or only 50 would be gained.
        var response = Roll(false, 1, Simple(Gold, 100), Simple(Gold, 50));
        game.Player.TakeLoots(response, null, false);
        Assert.Equal(before + 150, game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
    }

    [Fact]
    public void AServiceThatFailsAfterItWasPaidGivesThePriceBack()
    {
        // Needs a battle with a price above zero that the player can pay, or there would be
        // nothing to give back.
        var dear = Data.GetBattleDataList().Values.First(static battle => battle.costs.Exists(static cost => cost.quantity > 0 && cost.CanPay()));
        var before = dear.costs.ConvertAll(static cost => cost.item.GetQuantity());
        string? error = null;
        // Without unit ids the battle cannot start, and the error comes after the costs were
        // taken.
        BattleNetworkHelper.StartBattle(new() { unitIds = null! }, dear, answer => error = answer?.error);
        Assert.NotNull(error);
        Assert.Equal(before, dear.costs.ConvertAll(static cost => cost.item.GetQuantity()));
    }

    /// <summary>Whoever is to gather buttons may gather them by the bag.</summary>
    [Fact]
    public void WhatHoursOfProductionBringCountsForMissions()
    {
        var (missions, before) = (game.Player.GetMissionsStatusManager(), game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
        var bag = Data.GetItemDataList().Values.OfType<IdleHoursItem>().First(static item => item.Resources == Gold);
        game.Player.TakeLoots(Roll(false, 1, Simple(bag, 2)), null, false);
        var gained = game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD) - before;
        Assert.True(gained > 0);
        // The gold that comes out of the bags must count as gathered gold, although the loot
        // itself named only bags.
        Assert.Equal(gained, missions.GetCriteriaCurrentValue(Data.GetMissionListDataList().Values.First(static list => list.AssetName == "tonight").internalId, MissionObjectiveType.TOTAL_ITEM, [Gold.internalId]));
    }

    [Fact]
    public void ASecondCheckOfOneAnswerPaysNoLevelTwice()
    {
        var levels = Data.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL)!;
        // Experience for two steps, from level 1 to 2 and from 2 to 3.
        var needed = levels.Get(1)!.upgrade.upgradePlayerXP + levels.Get(2)!.upgrade.upgradePlayerXP;
        var response = Roll(false, 1, Simple(Experience, needed));
        // Adds one more point to the same response, which already holds the rise in level. The
        // rise must stay a single change from 1 to 3.
        OfflineHelper.ComputeLootsLocally([Simple(Experience, 1)], response, ReceivableSourceEnum.BATTLE, isFirstTime: false, ratio: 1);

        var level = Assert.Single(response.changes, change => change.changeType == ChangeType.Level);
        Assert.Equal((1, 3), (((CurrencyChangeTracer)level).oldValue, ((CurrencyChangeTracer)level).newValue));
        game.Player.TakeLoots(response, null, false);
        // The needed sum is used up by the two levels, so just the extra point is left.
        Assert.Equal((3, 1), (game.Player.GetLevel(), game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.PLAYER_XP)));
        Assert.Equal(levels.Get(3)!.currenciesMax[(int)CurrencyEnum.GOLD], game.Player.GetCurrencyManager().GetCurrencyMax(CurrencyEnum.GOLD));
    }

    [Fact]
    public void ALevelMayOpenAnOfferForAWhile()
    {
        var chance = Data.GetItemDataList().Values.OfType<UnlockedItem>().First();
        var step = Data.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL)!.Get(1)!.upgrade;
        // Replaces what the first step gives by two of the offer. The experience rolled next is
        // exactly enough for that step.
        step.rewards = [new() { costType = (int)chance.itemType, costId = chance.internalId, quantity = 2 }];
        game.Player.TakeLoots(Roll(false, 1, Simple(Experience, step.upgradePlayerXP)), null, false);
        Assert.Equal(2, ShopManager.GetUnlocked(chance.internalId).Count);
    }

    [Fact]
    public void ATicketThatALevelGivesComesOnTopOfTheFreeOnes()
    {
        // Without a schedule no event would be found running on the next line.
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        var mine = Data.GetRegistryEventData().Records.OfType<MiningEventData>().First(static mine => EventManager.GetInstance()!.FindEventState(mine) == EventData.EventState.RUNNING);
        var step = Data.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL)!.Get(1)!.upgrade;
        step.rewards = [new() { costType = (int)mine.TryResource.itemType, costId = mine.TryResource.internalId, quantity = 1 }];
        game.Player.TakeLoots(Roll(false, 1, Simple(Experience, step.upgradePlayerXP)), null, false);
        game.Player.GetEventHistoryManager().StartEvent(mine, static (_, isError) => Assert.False(isError));
        // The ticket from the level came before the event was started. Starting it must add the
        // free ones to that ticket and not overwrite it.
        Assert.Equal(mine.TryCount + 1, mine.TryResource.GetQuantity());
    }

    [Fact]
    public void AUnitThatIsOwnedAlreadyBecomesItsShards()
    {
        var unitItem = Data.GetItemDataList().Values.OfType<UnitItemData>().First(item => item.GetPlayableUnitData()?.ShardItem is not null);
        var unit = unitItem.GetPlayableUnitData()!;
        // The same unit twice in one roll: the second must already see the first as owned,
        // although nothing has been handed over yet.
        var response = Roll(false, 1, Simple(unitItem, 1), Simple(unitItem, 1));
        Assert.Equal([(int)ItemType.UNIT, (int)ItemType.SHARD], response.loots.Select(loot => loot.type));
        game.Player.TakeLoots(response, null, false);
        Assert.Single(game.Player.GetUnitManager().GetUnitList(), owned => owned.unitData == unit);
        Assert.Equal(unit.numShardsReplacement, game.Player.GetInventoryManager().GetShardQuantityForUnit(unit.internalId));
    }

    /// <summary>What weighs half a hundredth comes a hundred times in twenty thousand draws.</summary>
    [Fact]
    public void APartOfAWeightIsGivenAsOftenAsItIsShown()
    {
        NormalLootGroupData Group(int id, int quantity, float weight) => new() { internalId = id, itemData = Gold, quantity = quantity, weight = weight };
        // The weights add up to 100, so 0.5 means half a percent. Rounded to whole numbers, the
        // small weights would distort the chances.
        var loot = new SpecifiedLootData { lootGroupDatas = [Group(1, 1_000_000, 0.5f), Group(2, 1, 99.2f), Group(3, 0, 0.3f)] };
        // A fixed seed gives the same draws in each run, so the range below cannot fail by chance.
        RandomHelper.SetSeed(7);
        var given = OfflineHelper.RollLoots([new ShopLoot { lootData = loot, numDrops = 20_000 }], isFirstTime: false, ratio: 1);
        Assert.Equal(0.005f, loot.GetDetailledGachaRates()[0].rate, 4);
        // Only the first group gives more than 1, so this counts its hits: 20,000 × 0.005 = 100,
        // with 20 allowed either way.
        Assert.InRange(given.Count(reward => reward.quantity > 1), 80, 120);
    }

    [Fact]
    public void CostsAreTakenWholeOrNotAtAll()
    {
        var currencies = game.Player.GetCurrencyManager();
        var held = (int)currencies.GetCurrency(CurrencyEnum.GOLD);
        const ReceivableSourceEnum source = ReceivableSourceEnum.SHOP;
        // Each cost could be paid alone, but together they are one more than is held. They have to
        // be added up before anything is taken.
        Assert.False(OfflineHelper.TakeCosts([new(Gold, held), new(Gold, 1)], source, source));
        Assert.Equal(held, currencies.GetCurrency(CurrencyEnum.GOLD));
        Assert.True(OfflineHelper.TakeCosts([new(Gold, held - 1)], source, source));
        Assert.Equal(1, currencies.GetCurrency(CurrencyEnum.GOLD));
    }

    [Fact]
    public void RewardListsAreMergedByItemAndSource()
    {
        static Receivable Gain(int source, long quantity) => new() { type = 1, instanceId = 1, source = source, quantity = quantity };
        // Item and source agree for 10 and 5, which become 15. The last 5 has another source and
        // stays apart.
        var fused = OfflineHelper.FuseLoots([Gain(0, 10)], [Gain(0, 5), Gain(1, 5)]);
        Assert.Equal([15, 5], fused.Select(loot => loot.quantity));
    }
}
