/*
 * Plays real fights in the hosted game and reads back what the mixer and the jingle player report.
 * A test begins a fight, waits in AwaitFight until the first player may act, then disturbs the
 * fight with a pause, a forfeit or a forced loss. Afterwards it checks the level of the first
 * music track or that the jingle player is silent. The current runner comes from a static
 * instance, so a restart can be told by another object standing there.
 */
namespace TinAndThread.Tests;

/// <summary>Whoever tries again does so to the music of the fight: without the lament, and not as softly as below a result.</summary>
public sealed class BattleMusicTests : AtHome
{
    public BattleMusicTests()
    {
        FtueManager.GetInstance()!.isComplete = true;
        SoundManager.GetInstance()!.LoadStartingAudioMixer();
    }

    static BattleRunner? Runner => BattleRunner.instance;

    static bool IsLamentHeard => SoundManager.GetInstance()!.Object.Find("jinglePlayer")!.Get<AudioSource>()!.IsPlaying;

    /// <summary>
    /// Given the previous runner, this waits until a different one is in place; given null,
    /// whichever runner exists will do. The first of two players must be on turn and the fade at
    /// rest before the last second runs.
    /// </summary>
    void AwaitFight(BattleRunner? last = null)
    {
        host.Until(() => Runner != last && Runner?.GetPlayers() is [{ isMyTurn: true }, _] && Scenes.fading.IsInStandBy(), "the fight");
        host.RunSeconds(1);
    }

    float MusicLevel => host.World.Sound.Mixer!.Find("MusicTracks")[0].Level;

    void ExpectMusicAlone()
    {
        Assert.Equal(1, MusicLevel);
        Assert.False(IsLamentHeard);
    }

    void BeginFight()
    {
        var team = new PlayableWaveReadOnly([Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First())]);
        Scenes.StartBattle(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [team], 7, () => true, answer => answer(null)));
        AwaitFight();
    }

    [Fact]
    public void ADigIsAsQuietAfterAPauseAsBefore()
    {
        BeginFight();
        var game = new Template<SandGameManager>("sand", SandGameManager.Template).Place();
        game.LoadLevel();
        game.SpawnItem();
        game.StartRound();
        host.RunSeconds(2);
        var quiet = MusicLevel;
        // Neither silent nor full: at 0 or 1 the comparison after the pause would not show that
        // the quieter level was kept.
        Assert.InRange(quiet, 0.1f, 0.9f);
        Runner!.OpenPauseMenu();
        host.RunSeconds(1);
        Runner.ClosePauseMenu();
        host.RunSeconds(2);
        Assert.True(game.IsPlaying);
        Assert.Equal(quiet, MusicLevel);
    }

    [Fact]
    public void AfterADefeat()
    {
        BeginFight();
        Runner!.ForfeitBattle();
        host.Tap("BATTLE_AGAIN");
        AwaitFight();
        ExpectMusicAlone();
    }

    [Fact]
    public void WhenALessonBeginsAnewByItself()
    {
        new TutorialBattleRunner().Start(GameContent.ReadRecords(host.World.Content).All<TutorialBattleStepData>().First(static step => step is { restartOnLost: true, IsFTUE: false }));
        AwaitFight();
        var first = Runner;
        first!.NoRevivePlayer();
        // The wait ends with either event, so the check below tells which came first.
        host.Until(() => IsLamentHeard || !first.Exists(), "the end of the lost fight");
        Assert.False(IsLamentHeard);
        AwaitFight(first);
        ExpectMusicAlone();
    }
}
