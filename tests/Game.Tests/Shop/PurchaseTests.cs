/*
 * Buys offers straight through ShopNetworkHelper, without a screen, and checks what the player's
 * currencies, shop records and missions hold afterwards. Most tests put a made-up offer into the
 * game data with Sell, then pay for it with Buy, or with Watch when a sponsor's film pays, and
 * compare balances read before and after. Answers arrive in callbacks and are read right after the
 * call, so the tests rely on the callback having run by then. The class is its own analytics
 * receiver, which lets one test read reported amounts back as text.
 */
namespace TinAndThread.Tests;

/// <summary>Nobody pays for nothing, and nothing is sold twice that is there once.</summary>
public sealed class PurchaseTests : IAnalytics
{
    /// <summary>
    /// Sell registers its offer under the first number, and Buy and Watch ask for it by the same
    /// one. The second ties an UNLOCK offer to the unlock records that open it: both sides have to
    /// carry it as unlockId.
    /// </summary>
    const int Offer = 9000, Chance = 77;

    /// <summary>
    /// xUnit makes a new instance for each test and each InlineData row, so each of them begins
    /// with its own game. The static helpers below read GameDataManager.Current and are used only
    /// in test bodies, after this has run.
    /// </summary>
    readonly PlayedGame game = PlayedGame.Begin();
    readonly List<string> reported = [];
    static GameDataManager Data => GameDataManager.Current!;
    static ItemData Item(CurrencyEnum currency) => Data.GetCurrencyItemData(currency)!;
    long Held(CurrencyEnum currency) => game.Player.GetCurrencyManager().GetCurrency(currency);

    void IAnalytics.GameStarted(string mode, string stage, string loop) { }
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) { }
    /// <summary>
    /// The sign keeps what was received apart from what was spent, so a single list shows
    /// direction, amount, currency and order.
    /// </summary>
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => reported.Add($"+{amount} {currency}");
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => reported.Add($"-{amount} {currency}");
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }

    /// <summary>For 10 buttons.</summary>
    static ShopData Sell(params LootData[] loots)
    {
        // The price is 10 gold whatever is sold. The order of the loots matters, because the first
        // number of a GroupPairId counts through them from zero.
        var offer = new ShopData
        {
            internalId = Offer, loots = [.. loots.Select(loot => new ShopLoot { lootData = loot })],
            costConfig = new VirtualCurrencyConfig { costs = [new Cost(Item(CurrencyEnum.GOLD), 10)] },
        };
        // The registered object is also the one handed back, and tests go on changing its
        // promoType or costConfig after this.
        Data.GetRegistryShopData().Add(offer);
        return offer;
    }

    /// <summary>
    /// The position of a number is the index by which it is chosen: index 1 of Choose(30, 40) gives
    /// 40. All choices are in the same currency, so one balance shows the sum of what was picked.
    /// </summary>
    static CustomLootData Choose(params int[] marbles) => new()
    {
        lootGroupData = new() { lootGroupDataPairs = [.. marbles.Select(many => new LootGroupDataPair { lootGroupData = new NormalLootGroupData { itemData = Item(CurrencyEnum.HARD), quantity = many } })] },
    };

    static (string? Error, ShopResponse? Answer) Buy(params GroupPairId[] choices)
    {
        // Stays null until the callback has run, and the return line reads it without waiting, so
        // an answer that came later would throw here.
        NetworkResult? answer = null;
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = Offer, scope = (int)ShopData.Scope.GACHA, lootGroupChoices = [.. choices] }, result => answer = result);
        return (answer!.error, answer.GetResponse<ShopResponse>());
    }

    /// <summary>
    /// Each pair is group:index. "0:1 1:0" takes the second of 1, 2, 3 and the first of 30, 40,
    /// which makes 2 + 30; the last row names the groups in reverse order and must work as well.
    /// Zero marbles marks a refusal, such as a group left without a choice or index 9 in a group of
    /// two.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("0:1", 0)]
    [InlineData("0:1 1:9", 0)]
    [InlineData("0:1 1:0", 2 + 30)]
    [InlineData("1:1 0:0", 1 + 40)]
    public void APackGivesWhatWasChosenOrCostsNothing(string choices, int marbles)
    {
        Sell(Choose(1, 2, 3), Choose(30, 40));
        var (gold, before) = (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.HARD));
        var (error, _) = Buy([.. choices.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(':')).Select(pair => new GroupPairId(int.Parse(pair[0]), int.Parse(pair[1])))]);
        Assert.Equal(marbles == 0 ? "CUSTOM_NOT_SELECTED_ALERT" : null, error);
        // Both balances are compared together, so a refusal that still took the 10 gold, or gave
        // part of the pack, would fail.
        Assert.Equal((gold - (marbles == 0 ? 0 : 10), before + marbles), (Held(CurrencyEnum.GOLD), Held(CurrencyEnum.HARD)));
    }

    [Theory]
    [InlineData("ten-tin-chests", 10)]
    [InlineData("tin-chest", 1)]
    [InlineData("velvet-chest", 0)]
    public void ChestsCountForMissionsHoweverManyAreBoughtAtOnce(string offer, int opened)
    {
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // Asset names serve as keys, and ToDictionary throws on a duplicate, so they have to be
        // unique among the offers.
        var shop = Data.GetShopDataList().Values.ToDictionary(static shop => shop.AssetName, static shop => shop.internalId);
        ShopResponse? answer = null;
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = shop[offer], scope = (int)ShopData.Scope.GACHA }, result => answer = result!.GetResponse<ShopResponse>());
        // Progress is counted under the id of the single tin chest, also when the offer bought is
        // the pack of ten. Summing newValue - oldValue gives 10 whether the answer holds one step
        // of ten or ten steps of one.
        Assert.Equal(opened, answer!.changes.OfType<MissionCriteriaChangeTracer>()
            .Where(change => change.type == (int)MissionObjectiveType.COLLECT_GACHA && change.parameters.SequenceEqual([shop["tin-chest"]])).Sum(static change => change.newValue - change.oldValue));
    }

    /// <summary>The section that the mission's way leads to, also when others have it too.</summary>
    [Theory]
    [InlineData("daily")]
    [InlineData("bundles")]
    public void AMissionOfASectionCountsWhatIsBoughtThere(string shelf)
    {
        var honey = Data.GetShopDataList().Values.Single(static shop => shop.AssetName == "spoon-of-honey");
        var place = Data.GetRegistryShopSectionData().Records.Single(section => section.AssetName == shelf);
        // Added only where it is missing, so that the section does not list the same offer twice.
        if (!place.Contains(honey)) place.shopDatas.Add(honey);
        List<int> section = [place.internalId];
        // Guards the test itself: with equal ids, progress counted under the offer would look like
        // progress counted under the section.
        Assert.NotEqual(honey.internalId, section[0]);
        // The step has to be there before the purchase that should advance it. The same parameter
        // list is used again below to look its value up.
        Data.GetMissionListDataList()[1].missions.Add(new() { stepType = MissionObjectiveType.BUY_ITEM_FROM_SECTION, stepParams = section });
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = honey.internalId, scope = (int)ShopData.Scope.GACHA }, static result => Assert.Null(result!.error));
        Assert.Equal(1, game.Player.GetMissionsStatusManager().GetCriteriaCurrentValue(1, MissionObjectiveType.BUY_ITEM_FROM_SECTION, section));
    }

    [Fact]
    public void WhatAlwaysStandsInTheShopStaysWhenAMarketSellsItToo()
    {
        var honey = Data.GetShopDataList().Values.Single(static shop => shop.AssetName == "spoon-of-honey");
        Data.GetRegistryShopSectionData().Records.Single(static section => section.AssetName == "market-stall").shopDatas.Add(honey);
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 1000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // Also for somebody who has bought it when only a market had it.
        game.Player.GetAccountShopManager().Update(honey.internalId, new AccountShopScheduledRecord { count = 1 });
        Assert.True(honey.IsOpen());
        ShopNetworkHelper.DoShopGacha(new ShopGachaRequest { shopId = honey.internalId, scope = (int)ShopData.Scope.GACHA }, static result => Assert.Null(result!.error));
    }

    [Fact]
    public void LootThatCannotBeRolledCostsNothing()
    {
        // Without loot groups there is nothing to roll. The refusal must leave no trace: gold
        // stays the same and no shop record exists that could count towards a limit.
        Sell(new SpecifiedLootData { lootGroupDatas = null! });
        var gold = Held(CurrencyEnum.GOLD);
        Assert.NotNull(Buy().Error);
        Assert.Equal(gold, Held(CurrencyEnum.GOLD));
        Assert.Null(game.Player.GetAccountShopManager().GetShopRecord(Offer));
    }

    [Fact]
    public void EveryChanceIsGoodForOnePurchaseAndTheOldestGoesFirst()
    {
        var offer = Sell(new SimpleLootData { itemData = Item(CurrencyEnum.HARD) });
        (offer.promoType, offer.shopDataSpecialParameters) = (ShopPromoType.UNLOCK, new ShopDataUnlockParameters { unlockId = Chance });
        Assert.False(offer.IsOpen());
        var now = TimeSyncManager.GetCurrentServerTime();
        // The records go in as 3, 1, 2, each with its hours left as id, so that order of expiry
        // can be told from order of insertion. The first purchase has to use up 1, the one that
        // ends soonest, and leave 2 and 3.
        foreach (var hours in new[] { 3, 1, 2 })
            game.Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = hours, unlockId = Chance, endTimestamp = now + hours * TimeUnit.HOUR_IN_MS });
        Assert.Null(Buy().Error);
        Assert.Equal([2, 3], ShopManager.GetUnlocked(Chance).Select(chance => chance.id));
        // After 2.5 hours chance 2 has run out by itself, so the second purchase takes 3 and
        // nothing is left for a third.
        game.Wait(TimeSpan.FromHours(2.5));
        Assert.Null(Buy().Error);
        Assert.False(offer.IsOpen());
        Assert.Equal("No unlock item available", Buy().Error);
    }

    [Fact]
    public void ThePriceIsReportedAsSpentAndTheGoodsAsReceived()
    {
        var offer = Sell(new SimpleLootData { itemData = Item(CurrencyEnum.HARD), quantity = 7 });
        TrackingManager.Analytics = this;
        // Buy runs when the analytics has already been replaced, so anything the purchase itself
        // reported would land in the list too. The exact match shows that price and goods are
        // reported once, price first.
        new ShopTransactionData(offer, Buy().Answer!, "1", "SHOP").RecordEvent();
        Assert.Equal(["-10 GOLD", "+7 HARD"], reported);
    }

    /// <summary>The offer is paid by a sponsor, twice a day. Answers what stands against each film.</summary>
    List<string?> Watch(ShopData offer, int films, params GroupPairId[] choices)
    {
        game.World.Scenes.Keep(new SceneObject("ads", new AdsManager { adsMediator = AdsMediator.ENGINE_ADS }));
        // Replaces the price in gold that Sell had set, so from here on only a film pays for the
        // offer.
        offer.costConfig = new ShopAdsConfig { placementId = "card", useLimit = 2, refreshTime = 1 };
        var errors = new List<string?>();
        for (var i = 0; i < films; i++)
            ShopNetworkHelper.ReserveShopAds(new ShopAdsPlayRequest { shopId = Offer }, result =>
            {
                // Keeps the error of the reservation, not of the reward, whose result is dropped;
                // callers check the reward by balance or record. Only a reservation that was
                // answered has a token to redeem.
                errors.Add(result!.error);
                if (result.GetResponse<ShopAdsPlayResponse>() is { } card) ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = card.reservedToken, lootGroupChoices = [.. choices] }, _ => { });
            });
        return errors;
    }

    [Fact]
    public void ASponsorWhoHasPaidEnoughIsNotAskedAgain()
    {
        // With a limit of 2 the third film is refused when it is reserved, before anything is
        // shown or given.
        Assert.Equal([null, null, "ADS_ERROR_NOT_ALLOWED"], Watch(Sell(new SimpleLootData { itemData = Item(CurrencyEnum.HARD) }), films: 3));
        Assert.Equal(2, game.Player.GetAccountShopManager().GetShopRecord(Offer)!.count);
    }

    [Fact]
    public void APackThatASponsorPaysHoldsWhatWasChosen()
    {
        var before = Held(CurrencyEnum.HARD);
        Watch(Sell(Choose(1, 2, 3)), films: 1, new GroupPairId(0, 1));
        Assert.Equal(before + 2, Held(CurrencyEnum.HARD));
    }

    [Fact]
    public void AChanceIsSpentWhoeverPays()
    {
        var offer = Sell(new SimpleLootData { itemData = Item(CurrencyEnum.HARD) });
        (offer.promoType, offer.shopDataSpecialParameters) = (ShopPromoType.UNLOCK, new ShopDataUnlockParameters { unlockId = Chance });
        game.Player.GetAccountShopManager().shopUnlockRecordList.Add(new() { id = 1, unlockId = Chance, endTimestamp = TimeSyncManager.GetCurrentServerTime() + TimeUnit.HOUR_IN_MS });
        // The limit of 2 would allow another film, but the only chance went with the first one, so
        // the second is refused.
        Assert.Equal([null, "ADS_ERROR_NOT_ALLOWED"], Watch(offer, films: 2));
    }
}
