/*
 * Checks how waves are split into stages, when the battle timer starts to warn, and how collected
 * blessings are shown. The first two need no scene; the blessing list is placed in the world of a
 * loaded game.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class HudProgressTests
{
    readonly LoadedGame game = new();

    [Fact]
    public void GamesDivideTheWavesIntoStages()
    {
        BattleData.EnemyWave[] waves = [new(), new(), new() { hasPostWaveGame = true }, new(), new() { hasPostWaveGame = true }, new(), new()];
        // A stage ends with a wave that is followed by a game, here the third and the fifth. The
        // waves left over form the last stage, even when no game follows at all.
        Assert.Equal([3, 2, 2], HUDCurWaveWidget.SplitIntoStages(waves));
        Assert.Equal([2], HUDCurWaveWidget.SplitIntoStages(waves[5..]));
    }

    /// <summary>
    /// The warning begins at exactly 10 seconds; 11 is still normal.
    /// </summary>
    [Theory]
    [InlineData(125, "2:05", HudBattleTimer.State.NORMAL)]
    [InlineData(11, "0:11", HudBattleTimer.State.NORMAL)]
    [InlineData(10, "0:10", HudBattleTimer.State.WARNING)]
    public void TheTimerWarns(int seconds, string text, HudBattleTimer.State state)
    {
        var timer = HudBattleTimer.Make();
        timer.Show(seconds);
        Assert.Equal((text, state), (timer.timerText.Text, timer.CurrentState));
    }

    [Fact]
    public void BlessingsAreCountedOrFillTheirStars()
    {
        var list = HUDBlessingList.Make();
        game.World.Scenes.Place(Ui.Screen("Default", list));
        BlessingData plain = new() { internalId = 1 }, starred = new() { internalId = 2, maxLevel = 3 };
        var instant = new BlessingData { internalId = 3, skillData = new SkillData { skillEffectDatas = [new() { skillEffectData = new SkillEffectData { category = SkillEffectCategory.Instant } }] } };
        // Repeats go to the card with the same id: the plain one counts to "X 2", the one with
        // levels fills two stars and hides its count. The instant one gets no card.
        foreach (var blessing in new[] { plain, starred, instant, plain, starred }) list.AddBlessing(blessing);
        Assert.Equal([1, 2], list.Cards.Keys);
        Assert.Equal(("X 2", 0), (list.Cards[1].countText.Text, list.Cards[1].FilledStars));
        Assert.Equal((2, false), (list.Cards[2].FilledStars, list.Cards[2].countText.Object.IsActive));
        list.Clear();
        Assert.Empty(list.Cards);
    }
}
