/*
 * Plays one evening from the first start to the next visit: battles, a gift, a unit's level, and
 * then a new game from the same file. The steps go through the services that the game itself uses,
 * and Describe turns the player's state into text before and after. Each run has its own temporary
 * folder, which Dispose removes.
 */
namespace TinAndThread.Tests;

public sealed class EveningTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("evening-");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>From the first start on, through the services, with the files of a real game.</summary>
    [Fact]
    public void APlayerWinsGrowsLeavesAndFindsEverythingAgain()
    {
        var path = Path.Combine(folder.FullName, "preferences.json");
        var game = PlayedGame.Begin(new Preferences(path));
        var data = GameDataManager.Current!;
        var battle = data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!;
        var toy = data.GetItemDataList().Values.OfType<UnitItemData>().First();
        var shards = data.GetItemDataList().Values.OfType<ShardItemData>().First();

        for (var i = 0; i < 3; i++) BattleSettlement.Win(new BattleLaunchConfig(battle, [], 0, () => false, null), turns: 4, units: [1], alive: [1]);
        var gift = new BaseLootResponse { baseSource = ReceivableSourceEnum.GIFT };
        // The unit comes with shards and 5000 of each currency item, so that the level-up below
        // does not fail for want of means.
        List<LongReward> rewards = [new(toy, 1), new(shards, 12), .. data.GetItemDataList().Values.OfType<CurrencyItemData>().Select(money => new LongReward(money, 5000))];
        OfflineHelper.AddRewardsLocally(rewards, gift, ReceivableSourceEnum.GIFT);
        game.Player.TakeLoots(gift, null, false);

        var unit = game.Player.GetUnitManager().GetUnitConfig(toy.GetPlayableUnitData()!)!;
        // The answer is ignored here; the check of the level below shows whether it worked.
        UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(unit.unitData!.internalId, 2), _ => { });
        var before = Describe(game.Player);
        Assert.Equal(2, unit.level);
        Assert.True(game.Player.GetLevel() > 1);

        // Nothing is saved by hand in this test, so the services must have written each change. A
        // new Preferences on the same path makes the second game read the file and not objects in
        // memory.
        Assert.Equal(before, Describe(PlayedGame.Begin(new Preferences(path), later: TimeSpan.FromHours(1)).Player));
    }

    /// <summary>
    /// One line for each thing owned, so that a failed comparison points to what differs. The order
    /// counts too, as the lines are joined just as the managers give them.
    /// </summary>
    static string Describe(UserInfo player) => string.Join('\n',
    [
        $"{player.GetAccountId()} level {player.GetLevel()} towers {string.Join(' ', player.GetIdleManager().GetTowerList())}",
        .. Enum.GetValues<CurrencyEnum>().Select(currency => $"{currency} {player.GetCurrencyManager().GetCurrency(currency)}"),
        .. player.GetInventoryManager().itemInventories.Values.SelectMany(items => items.content).Select(stack => $"{stack.itemId}: {stack.quantity}"),
        .. player.GetUnitManager().GetUnitList().Select(unit => $"{unit.unitData!.AssetName} {unit.level} {unit.star} {unit.GetPower()}"),
        .. player.GetBattleHistoryManager().battleHistorySummaries.SelectMany(region => region.Value.regionBattleHistories).Select(won => $"battle {won.Key} {won.Value.count} {won.Value.star}"),
    ]);
}
