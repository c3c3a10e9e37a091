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

    void AwaitFight(BattleRunner? last = null)
    {
        host.Until(() => Runner != last && Runner?.GetPlayers() is [{ isMyTurn: true }, _] && Scenes.fading.IsInStandBy(), "the fight");
        host.RunSeconds(1);
    }

    void ExpectMusicAlone()
    {
        Assert.Equal(1, host.World.Sound.Mixer!.Find("MusicTracks")[0].Level);
        Assert.False(IsLamentHeard);
    }

    [Fact]
    public void AfterADefeat()
    {
        var team = new PlayableWaveReadOnly([Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First())]);
        Scenes.StartBattle(new BattleLaunchConfig(GameDataManager.Current!.GetBattleDataList()[1], [team], 7, () => true, answer => answer(null)));
        AwaitFight();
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
        host.Until(() => IsLamentHeard || !first.Exists(), "the end of the lost fight");
        Assert.False(IsLamentHeard);
        AwaitFight(first);
        ExpectMusicAlone();
    }
}
