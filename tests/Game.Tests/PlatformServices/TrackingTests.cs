/*
 * Checks what reaches the analytics receiver when game code reports through the static
 * TrackingManager. The test class is itself that receiver: its constructor registers the instance,
 * and each callback adds one line of text to the diary. A test acts and then compares the diary
 * with the lines it expects, order included. xUnit builds a new instance for each test case, so
 * each starts with an empty diary and a new world.
 */
namespace TinAndThread.Tests;

public sealed class TrackingTests : IAnalytics
{
    /// <summary>
    /// Must be made before the constructor registers this instance, because GameWorld.Create puts
    /// its own receiver into TrackingManager.Analytics. Field initialisers run before the
    /// constructor body, which keeps that order.
    /// </summary>
    readonly World world = GameWorld.Create();
    readonly List<string> diary = [];

    public TrackingTests() => TrackingManager.Analytics = this;

    void IAnalytics.GameStarted(string mode, string stage, string loop) => diary.Add($"started {mode} {stage} {loop}");
    /// <summary>
    /// The score is left out of the line, so no test here pins it.
    /// </summary>
    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop) => diary.Add($"finished {levelComplete} {mode} {stage} {loop}");
    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => diary.Add($"given {amount} {currency} {itemType} {itemId}");
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => diary.Add($"taken {amount} {currency} {itemType} {itemId}");
    void IAnalytics.Upgraded(string? category, string name, int level) => diary.Add($"upgraded {category}/{name} {level}");
    void IAnalytics.CustomEvent(string name) => diary.Add(name);

    [Fact]
    public void FirstStepsWaitForTheTrackerAndKeepTheirOrder()
    {
        // The steps come before the tracker is ready and must be held back. Only the step number
        // shows up later, not the name.
        for (var i = 1; i <= 3; i++) TrackingManager.TrackFtue(new TutorialDialogStepData { stepName = "step" }, i);
        TrackingManager.AppOpenEvent();
        Assert.Empty(diary);
        Assert.False(UserHelper.GetFirstInteraction());
        TrackingManager.InitializeTracker();
        // The second call must add nothing, or the diary would hold the three steps twice.
        TrackingManager.InitializeTracker();
        Assert.Equal(["ftueStepCompleted:1", "ftueStepCompleted:2", "ftueStepCompleted:3"], diary);
        Assert.True(UserHelper.GetFirstInteraction());
    }

    [Fact]
    public void WhatWasSpentIsReportedBeforeWhatWasReceived()
    {
        var (spent, received) = (new TrackingProduct(), new TrackingProduct());
        spent.AddVirtualCurrency("GEMS", "HARD", 50);
        // Above int.MaxValue, while CurrencyGiven takes an int: the expected line holds the capped
        // amount, not a wrapped one.
        received.AddVirtualCurrency("GOLD_NAME", "GOLD", 5_000_000_000);
        received.AddItem("SHARD_12", "SHARD", 3);
        var purchase = new GameEvent("transaction");
        purchase.AddParam("transactionName", "Shop_Transaction");
        purchase.AddParam("productsReceived", received);
        // Added after the received products and still expected first, so the order of reports does
        // not follow the order of parameters.
        purchase.AddParam("productsSpent", spent);
        TrackingManager.RecordEvent(purchase);
        // An event without products leaves no line.
        TrackingManager.RecordEvent(new GameEvent("nothing"));
        Assert.Equal(["taken 50 HARD Core Shop_Transaction", "given 3 SHARD Core Shop_Transaction", $"given {int.MaxValue} GOLD Core Shop_Transaction"], diary);
    }

    [Theory]
    [InlineData(100, 100, "")]
    [InlineData(100, 130, "given 30 GOLD Core t")]
    [InlineData(100, 70, "")]
    public void OnlyGainsOfACurrencyCount(long before, long after, string expected)
    {
        // Only newValue minus oldValue counts: 130 - 100 gives 30, while 0 and -30 leave the diary
        // empty.
        var change = new CurrencyChangeTracer { changeType = ChangeType.Currency, currencyType = (int)CurrencyEnum.GOLD, oldValue = before, newValue = after };
        var gameEvent = new GameEvent("t");
        gameEvent.AddParam("productsReceived", TrackingManager.ChangesProduct([change], 5));
        TrackingManager.RecordEvent(gameEvent);
        Assert.Equal(expected, string.Join(',', diary));
    }

    /// <summary>
    /// The value is shifted by the currency's decimal places and then cut, not rounded: 1.999 EUR
    /// is 199.9 cents and gives 199. JPY has no decimals, KWD has three, and an unknown code gives
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("JPY", 125.7, 125)]
    [InlineData("EUR", 1.999, 199)]
    [InlineData("KWD", 1.5, 1500)]
    [InlineData("XAU", 3, 3)]
    [InlineData("???", 9, 0)]
    public void MoneyIsCountedInItsSmallestUnit(string code, double value, int expected) =>
        Assert.Equal(expected, TrackingProduct.ConvertCurrency(code, (decimal)value));

    [Theory]
    [InlineData(TrackingManager.MISSION_STATUS.STARTED, "started 1_NORMAL stage-1-2 3")]
    [InlineData(TrackingManager.MISSION_STATUS.COMPLETED, "finished True 1_NORMAL stage-1-2 3")]
    [InlineData(TrackingManager.MISSION_STATUS.ABANDONED, "finished False 1_NORMAL stage-1-2 3")]
    public void ABattleIsReportedByItsPlaceOnTheMap(TrackingManager.MISSION_STATUS status, string expected)
    {
        GameDataManager.Current = GameContent.Load(world.Content);
        var battle = GameDataManager.Current.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[1]!;
        // The loop counts from zero here and from one in the report, so 2 becomes 3. Index 1 in
        // the region likewise becomes stage 2.
        TrackingManager.TrackBattleStatus(status, new BattleLaunchConfig(battle, [], 1, () => false, null, currentLoop: 2), 0);
        Assert.Equal([expected], diary);
    }

    /// <summary>Behind the nine on its way.</summary>
    [Theory, InlineData("rug-dig", "started 1_NORMAL stage-1-10 1"), InlineData("shooter-2", "started 1_NORMAL stage-3-11 1")]
    public void ABattleBesideTheWayIsReportedWhereItIsSeen(string name, string expected)
    {
        GameDataManager.Current = GameContent.Load(world.Content);
        // Single throws unless exactly one battle bears the name.
        var battle = GameDataManager.Current.GetBattleDataList().Values.Single(battle => battle.AssetName == name);
        TrackingManager.TrackBattleStatus(TrackingManager.MISSION_STATUS.STARTED, new BattleLaunchConfig(battle, [], 1, () => false, null), 0);
        Assert.Equal([expected], diary);
    }

    [Fact]
    public void EventsCarryTheirDetails()
    {
        var gameEvent = new GameEvent("e");
        gameEvent.AddParam("at", new DateTime(2026, 3, 4, 5, 6, 7, 8));
        gameEvent.AddParam("none", null);
        // A null value must keep its key, and milliseconds are padded to three digits, so 8
        // becomes 008.
        var map = (Dictionary<string, object?>)gameEvent.AsDictionary()["eventParams"]!;
        Assert.Equal("2026-03-04 05:06:07.008", map["at"]);
        Assert.Contains("none", map.Keys);
    }

    [Fact]
    public void EveryCountStaysOnTheDeviceByDefault()
    {
        // Making another world replaces this receiver with a LocalAnalytics, which is why the
        // diary stays empty. The level is not part of the counter's key, so levels 3 and 4 add up
        // to 2.
        var other = GameWorld.Create();
        TrackingManager.TrackLevelUp(3);
        TrackingManager.TrackLevelUp(4);
        Assert.Equal(2, ((LocalAnalytics)TrackingManager.Analytics).Counts["upgraded levelUp"]);
        Assert.NotSame(world, other);
        Assert.Empty(diary);
    }
}
