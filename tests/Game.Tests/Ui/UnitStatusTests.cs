/*
 * Checks what UnitItemUtils and ShardProgressBar say about a unit, given its shards, its star and
 * the battles won. Tests work on a PlayedGame begun for them and change its state through
 * HaveShards or the managers. They then build a new UnitItemUtils to read the result. Data picks
 * the first unit that has a shard item.
 */
namespace TinAndThread.Tests;

public class UnitStatusTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    static PlayableUnitData Data => GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.ShardItem is not null);

    void HaveShards(long amount) => game.Player.GetInventoryManager().SetShardQuantityForUnit(Data.internalId, amount, ReceivableSourceEnum.GIFT);

    [Fact]
    public void EnoughShardsUnlockAUnitOrRaiseItsStar()
    {
        // The begun game may already hold this unit, and the unlocking checked below is for one
        // that the player lacks.
        if (game.Player.GetUnitManager().GetUnitConfig(Data) is { } early) game.Player.GetUnitManager().RemoveUnitConfig(early);
        var needed = UnitItemUtils.InitialRequiredShards(Data);
        HaveShards(needed - 1);
        Assert.False(new UnitItemUtils(Data).UpgradeAvailable);
        HaveShards(needed);
        var status = new UnitItemUtils(Data);
        Assert.True(status is { UpgradeAvailable: true, UnlockAvailable: true });
        Assert.Equal($"{needed}/{needed}", status.ShardCountText);

        var unit = game.Player.GetUnitManager().CreateUnitConfig(Data);
        // For a unit already owned, the shards are measured against the price of its next star, so
        // the same flag for an upgrade is set without the one for unlocking.
        HaveShards(unit.GetStarLevelingCost());
        Assert.True(new UnitItemUtils(Data, unit) is { UpgradeAvailable: true, UnlockAvailable: false, MaxedOut: false });
    }

    /// <summary>As for the next toy out of a chest, when the player is quick.</summary>
    [Fact]
    public void ANewGaugeIsReadThoughTheLastOneWasStillGrowing()
    {
        if (game.Player.GetUnitManager().GetUnitConfig(Data) is { } early) game.Player.GetUnitManager().RemoveUnitConfig(early);
        var gauge = ShardProgressBar.Make();
        World.Current.Scenes.Place(gauge.Object);
        var needed = UnitItemUtils.InitialRequiredShards(Data);
        // No time passes between the two rounds, so the growth begun by the first is still under
        // way in the second. One shard short, the number is hidden while the bar grows; with five
        // to spare it must be readable at once.
        foreach (var (held, isGrowing) in new[] { (needed - 1, true), (needed + 5, false) })
        {
            HaveShards(held);
            gauge.UpdateDisplay(Data, animate: true, 5);
            Assert.Equal(!isGrowing, gauge.shardText.Object.IsActive);
        }
    }

    /// <summary>
    /// Star 7 counts as the end until the battle is won, and as open after it. Star 4 is open
    /// without that victory, and star 10 is the end in spite of it.
    /// </summary>
    [Theory, InlineData(4, false, false), InlineData(7, true, false), InlineData(7, false, true), InlineData(10, true, true)]
    public void LaterStarsOpenWithABattleAndEndAtTen(int star, bool isMaxed, bool hasWon)
    {
        var unit = game.Player.GetUnitManager().CreateUnitConfig(Data);
        unit.star = star;
        if (hasWon) game.Player.GetBattleHistoryManager().battleHistorySummaries[1] = Won(GameConstants.starsBattleId[1]);
        Assert.Equal(isMaxed, new UnitItemUtils(Data, unit).MaxedOut);
    }

    [Fact]
    public void AStarWithoutAPriceIsNoGift()
    {
        var unit = game.Player.GetUnitManager().CreateUnitConfig(Data);
        var table = GameDataManager.Current!.GetJsonGameData<UnitUpgradingCostData>(JsonGameDataType.UNIT_UPGRADING_COST)!.list;
        // Keeps the first unit.star rows and cuts the rest, so the next star has no price. That
        // must read as maxed out, not as an upgrade that costs nothing.
        table.RemoveRange(unit.star, table.Count - unit.star);
        Assert.True(new UnitItemUtils(Data, unit) is { MaxedOut: true, UpgradeAvailable: false });
    }

    static RegionHistorySummary Won(int battle) => new() { regionBattleHistories = { [battle] = new BattleHistorySummary { count = 1 } } };
}
