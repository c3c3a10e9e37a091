/*
 * Checks how a battle button changes from its play text to a countdown once the day's plays are
 * used up, and back again. Play writes the history record the button goes by, and Seconds steps
 * the world so that the button can notice a change.
 */
namespace TinAndThread.Tests;

public class BattleButtonTests
{
    const int Plays = 3;

    readonly PlayedGame game = PlayedGame.Begin();
    readonly BattleButton button = BattleButton.Make();
    readonly BattleData battle = new()
    {
        internalId = 7001, regionDataId = 70, mode = BattleModeEnum.MIRROR, battleModeConfig = new MirrorModeConfig { mode = BattleModeEnum.MIRROR, numPlaysPerDay = Plays },
    };

    MirrorBattleHistorySummary Play(int count)
    {
        // Starting in the current mirror period makes these plays count for today.
        var record = new MirrorBattleHistorySummary { count = 1, star = 3, dailyCount = count, startTime = TimeSyncManager.GetServerMirrorStartTime() };
        game.Player.GetBattleHistoryManager().battleHistorySummaries[battle.regionDataId] = new RegionHistorySummary { regionBattleHistories = { [battle.internalId] = record } };
        return record;
    }

    [Fact]
    public void ABattlePlayedOftenEnoughIsBoughtAnewUntilTheNextDay()
    {
        var record = Play(Plays - 1);
        game.World.Scenes.Place(button);
        button.SelectBattle(battle, null, null);
        Assert.True(button.battleText.IsActive);

        record.dailyCount = Plays;
        Seconds(1.2f);
        Assert.False(button.battleText.IsActive);
        Assert.True(button.refreshText!.IsActive);
        // The pattern accepts 10 to 19 hours left, so it depends on the time of day at which the
        // game begins.
        Assert.Matches(@"^1\d:\d\d:\d\d$", button.timer!.timerText!.Text);

        game.Wait(TimeSpan.FromDays(1));
        Seconds(1.2f);
        Assert.True(button.battleText.IsActive);
        // The new day resets the stored record itself, not just what the button shows.
        Assert.Equal(0, record.dailyCount);
    }

    [Fact]
    public void ABattleWithoutALimitIsNeverBoughtAnew()
    {
        // Without numPlaysPerDay, the three plays that exhaust the other battle must change
        // nothing here.
        battle.battleModeConfig = new MirrorModeConfig { mode = BattleModeEnum.MIRROR };
        Play(Plays);
        game.World.Scenes.Place(button);
        button.SelectBattle(battle, null, null);
        Seconds(1.2f);
        Assert.True(button.battleText.IsActive);
    }

    void Seconds(float seconds)
    {
        // Twenty steps of 0.05 make a second, so 1.2 seconds take 24 steps.
        for (var i = 0; i < seconds * 20; i++) game.World.Step(0.05);
    }
}
