/*
 * Checks the record a player keeps of won battles, with the first region of the normal mode in the
 * loaded game data. xUnit makes a new instance for each test, so PlayedGame gives each a player of
 * its own. One test follows unlocking, progress and stars in memory, the other writes the account
 * and reads it into a second game made from the same preferences.
 */
namespace TinAndThread.Tests;

public class BattleHistoryTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    BattleHistoryManager History => game.Player.GetBattleHistoryManager();
    static RegionData Story => GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0];
    static List<BattleData> Battles => [.. Story.GetBattleDatas().OfType<BattleData>()];

    [Fact]
    public void AWinOpensTheNextBattleAndKeepsTheBestStars()
    {
        History.RegisterRegion(Story);
        Assert.True(History.IsUnlocked(Battles[0]));
        Assert.False(History.IsUnlocked(Battles[1]));

        History.FinishBattle(Battles[0], 2, []);
        Assert.True(History.IsUnlocked(Battles[1]));
        Assert.Equal([Battles[1].internalId], History.GetNewlyUnlockedBattles(BattleModeEnum.NORMAL));
        Assert.True(History.UpdateBattleProgress(Story.internalId, Battles[0].internalId));
        Assert.Equal(Battles[1], History.GetBattleProgress<StoryProgress>(BattleModeEnum.NORMAL)!.bestBattle);

        History.FinishBattle(Battles[0], 1, []);
        // Wins with 2, 1 and 3 stars raise the count to 3, while the battle and its region keep
        // the best result, 3, and not the sum of 6.
        History.FinishBattle(Battles[0], 3, []);
        var record = History.GetBattleHistorySummary(Battles[0])!;
        Assert.Equal((3, 3, 3), (record.count, record.star, History.battleHistorySummaries[Story.internalId].totalStars));
    }

    [Fact]
    public void WinsOfDailyModesKeepTheirKindThroughASave()
    {
        var mirror = new BattleData { internalId = 77, regionDataId = 5, mode = BattleModeEnum.SPECIAL };
        History.AddBattleHistory(mirror, 3, [4, 9]);
        History.AddBattleHistory(mirror, 3, [4, 9]);
        game.User.SaveLocally();
        var again = PlayedGame.Begin(game.Preferences).Player.GetBattleHistoryManager();
        // IsType wants this exact type, so a record that came back from the save as its base type
        // would fail here.
        var record = Assert.IsType<MirrorBattleHistorySummary>(again.GetBattleHistorySummary(77));
        Assert.Equal((2, 1), (record.count, record.dailyCount));
        Assert.Equal([4, 9], record.team);
    }
}
