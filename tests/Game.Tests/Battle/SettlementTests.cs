/*
 * Checks what a finished battle leaves behind: stars, history, towers and loot. The tests call
 * BattleSettlement directly with made-up results, so no battle is fought.
 */
namespace TinAndThread.Tests;

public class SettlementTests
{
    /// <summary>
    /// Given as units, survivors and stars. The last row matters: one survivor earns 3 stars when
    /// he was the whole team, but 1 when five others fell.
    /// </summary>
    [Theory]
    [InlineData(6, 6, 3)]
    [InlineData(6, 5, 2)]
    [InlineData(6, 1, 1)]
    [InlineData(1, 1, 3)]
    public void StarsCountTheFallen(int units, int alive, int stars) => Assert.Equal(stars, BattleSettlement.CalculateStar(units, alive));

    [Fact]
    public void AVictoryIsKeptAndHoldsItsTowerOnce()
    {
        var game = PlayedGame.Begin();
        var battle = GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!;
        var launch = new BattleLaunchConfig(battle, [], 1, () => true, null);
        // One of two units survives, which makes 2 stars. A missing result becomes the default
        // pair and fails here.
        Assert.Equal((BattleResultScreen.NavigationData.Result.VICTORY, 2), BattleSettlement.Win(launch, 3, [1, 2], [1]) is { } first ? (first.result, first.numStars) : default);
        BattleSettlement.Win(launch, 3, [1, 2], [1, 2]);

        // Begins again on the same preferences, so what is read now must have been stored. Two
        // wins with 2 and 3 stars leave a count of 2 and 3 stars.
        var later = PlayedGame.Begin(game.Preferences).Player;
        var history = later.GetBattleHistoryManager().GetBattleHistorySummary(battle)!;
        Assert.Equal((2, 3), (history.count, history.star));
        Assert.Equal([battle.internalId], later.GetIdleManager().GetTowerList());
    }

    [Fact]
    public void ADefeatInTheFirstWavePaysNothing()
    {
        PlayedGame.Begin();
        var launch = new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList().Values.First(), [], 1, () => true, null);
        Assert.Empty(BattleSettlement.Lose(launch, 0, 3)!.loots!);
    }
}
