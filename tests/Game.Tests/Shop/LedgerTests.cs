/*
 * Plays thirty days of shopping, chest collecting and levelling, and compares the tracked money
 * with the purse. The test class is itself the analytics receiver: each currency event lands in
 * Write, which keeps one running sum per currency. At the end the balance from before the month
 * plus that sum must equal what the player holds. The receiver is put in place after the starting
 * money is handed out, so that gift stays out of the sums.
 */
namespace TinAndThread.Tests;

/// <summary>A month of buying, growing and collecting: what the game has written down of money in and money out is what the purse holds.</summary>
public sealed class LedgerTests : AtHome, IAnalytics
{
    const int Days = 30;

    /// <summary>
    /// These are the currencies compared at the end; events for others are summed too but not
    /// checked.
    /// </summary>
    static readonly CurrencyEnum[] money = [CurrencyEnum.GOLD, CurrencyEnum.HARD, CurrencyEnum.NECTAR, CurrencyEnum.UNIT_LEVELING];

    readonly Dictionary<string, long> written = [];
    /// <summary>
    /// A fixed seed repeats the same shuffles and choices, so a failing month can be played again.
    /// </summary>
    readonly Random dice = new(7);
    int purchases;

    void IAnalytics.GameStarted(string mode, string stage, string loop) { }
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) { }
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => Write(currency, amount);
    /// <summary>
    /// Spending is written as a negative amount: 100 given and 40 taken leave 60 in the sum.
    /// </summary>
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => Write(currency, -amount);
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }

    void Write(string currency, int amount) => written[currency] = written.GetValueOrDefault(currency) + amount;

    [Fact]
    public void AMonthOfMoneyAddsUp()
    {
        for (var battle = 1; battle <= 5; battle++) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
        Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First());
        foreach (var currency in money) Player.GetCurrencyManager().SetCurrency(currency, 3000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        // The order matters: money first, then the balances, then the receiver. If the receiver
        // came earlier, the 3000 would be counted both in the balance and in the sum.
        var before = money.Select(Held).ToList();
        TrackingManager.Analytics = this;
        for (var day = 0; day < Days; day++)
        {
            ScheduleManager.GetInstance()!.UpdateSchedule();
            // Sorting reads the whole filtered list before the first purchase, so IsForSale is
            // judged once per day and not again after each purchase.
            foreach (var offer in GameDataManager.Current!.GetShopDataList().Values.Where(IsForSale).OrderBy(_ => dice.Next()).Take(6)) Buy(offer);
            CollectChest();
            Grow();
            // The day passes after the shopping, and the schedule is brought up to date at the top
            // of the next round.
            host.World.Clock.Skip(TimeSpan.FromDays(1));
            host.Run(1);
        }
        // At least one purchase a day on average, 30, and at most six a day, 180, so an empty shop
        // cannot pass as a month that adds up.
        Assert.InRange(purchases, Days, Days * 6);
        // Events name a currency without underscores, so UNIT_LEVELING has to be looked up as
        // UNITLEVELING. A currency without events counts as 0.
        Assert.Equal(money.Select(Held), money.Select((currency, i) => before[i] + written.GetValueOrDefault(currency.ToString().Replace("_", ""))));
    }

    /// <summary>One chest after the other would only take time to open; ten at once do it.</summary>
    static bool IsForSale(ShopData offer) => !offer.IsHidden && offer.IsOpen() && offer.GetCurrencyMode() == ShopData.CurrencyMode.VIRTUAL
        && (offer.IsSimpleLoot() || offer.IsCustom() || offer.numDrops > 1) && ShopManager.GetSectionByItemId(offer.internalId) != -1 && ShopManager.GetInstance()!.CanDoShop(offer).IsOkToBuy();

    void Buy(ShopData offer)
    {
        // Each group of a custom pack needs a choice, given as the group's position and a random
        // place among its choices. A pack without groups gets an empty list.
        new ShopPurchase(offer, offer.FindSection(), "SHOP") { Choices = [.. offer.GetCustomGroups().Select((group, place) => new GroupPairId(place, dice.Next(group.GetChoices().Count)))] }.OnPurchaseConfirmed();
        purchases++;
        host.Run(2);
        // Several drops lead to a table of their own, which must be left before the next purchase.
        if (offer.numDrops > 1)
        {
            host.Until(() => Scenes.GetCurrentMenu<MenuMultiGacha>() is not null, "the table", 300);
            Settle();
            host.Press(Key.Back);
            host.Run(2);
        }
        // Whatever popup the purchase leaves open is closed, so that it does not stand in the way
        // of the next one.
        MenuManager.GetInstance()!.ActivePopup?.ForceClose();
        Settle();
    }

    /// <summary>
    /// The income reaches the ledger through RecordEvent, so the callback has to do it; collecting
    /// alone is not relied on for that.
    /// </summary>
    static void CollectChest() => IdleModeNetworkHelper.CollectRewards(result => new BaseTransactionData("Idle_Transaction", result!.GetResponse<CollectIdleRewardsResponse>(), "IDLE", null).RecordEvent());

    static void Grow()
    {
        var toy = Player.GetUnitManager().GetUnitList()[0];
        UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(toy.unitData!.internalId, toy.level + 1), result =>
        {
            // When the answer holds no level-up response nothing was paid, so nothing is tracked.
            if (result!.GetResponse<UnitLevelUpResponse>() is { } response) TrackingManager.TrackTransactionWithUnitLevelUp("UnitLevelUp_Transaction", response);
        });
    }
}
