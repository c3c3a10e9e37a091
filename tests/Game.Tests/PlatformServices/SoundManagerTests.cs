/*
 * Checks SoundManager in a headless game: volumes, changes of music, jingles, limits on copies of
 * a sound, and the taps of buttons. Nothing is listened to; the tests read mixer levels, the
 * position of the players and the number of playing sources. The constructor just names the mixer,
 * and until LoadStartingAudioMixer is called no music starts, so tests that expect sound call it
 * first. A change of music fades for about a second, hence the many waits of 1.1 seconds. The
 * three static pieces are shared and compared by reference, so a test must not alter them.
 */
namespace TinAndThread.Tests;

public sealed class SoundManagerTests
{
    static readonly MusicConfig home = Music("home"), battle = Music("battle"), shop = Music("shop");

    readonly HeadlessHost host = new(GameWorld.Create());
    readonly SoundManager manager;

    public SoundManagerTests()
    {
        PlatformServices.Place();
        manager = SoundManager.GetInstance()!;
        manager.splashScreenAudioMixer = new AssetReference("mixers/house");
        host.Run();
    }

    /// <summary>
    /// Without a snapshot the music settles at level 1, with "Quiet" at 0.5; that is how the tests
    /// tell the two apart.
    /// </summary>
    static MusicConfig Music(string name, string snapshot = "") =>
        new() { AssetName = name, tracks = [new SoundReference("music/" + name)], snapshotConfigName = snapshot };

    static MenuSound Effect(string name) => new() { clip = new SoundReference(name) };

    SoundMixer Mixer => host.World.Sound.Mixer!;
    /// <summary>
    /// Fades, jingles and snapshots all show in this level, where 1 is full.
    /// </summary>
    float MusicLevel => Mixer.Find("MusicTracks")[0].Level;

    /// <summary>
    /// The manager keeps its players as named children; "musicPlayer 0" has the first track of a
    /// piece, "musicPlayer 1" the second.
    /// </summary>
    AudioSource Player(string name) => manager.Object.Find(name)!.Get<AudioSource>()!;

    /// <summary>
    /// Half volume fits 50 times the base-10 logarithm: 50 × -0.301 = -15.05. Zero has no logarithm
    /// and ends at -80.
    /// </summary>
    [Theory]
    [InlineData(0, -80)]
    [InlineData(1, 0)]
    [InlineData(0.5f, -15.05)]
    public void VolumesActAtOnceAndAreKept(float volume, double decibels)
    {
        manager.LoadStartingAudioMixer();
        manager.SetMusicVolume(volume);
        manager.SetSfxVolume(volume);
        Assert.Equal(decibels, Mixer.GetParameter("MusicVolume"), 0.01);
        Assert.Equal(decibels, Mixer.Find("Effects")[0].Fader, 0.01);

        // A second world with the same preferences gets a SoundManager of its own, so the volume
        // it returns must have been stored.
        var later = GameWorld.Create(preferences: host.World.Preferences);
        PlatformServices.Place();
        Assert.Equal(volume, SoundManager.GetInstance()!.GetMusicVolume());
        Assert.NotSame(host.World, later);
    }

    /// <summary>Also one that is set while the battle stands still.</summary>
    [Fact]
    public void AChangedVolumeOutlivesAGameThatIsKilled()
    {
        var folder = Directory.CreateTempSubdirectory("volume-");
        var path = Path.Combine(folder.FullName, "preferences.json");
        var game = new HeadlessHost(GameWorld.Create(preferences: new Preferences(path)));
        PlatformServices.Place();
        // With game time at a standstill, saving must not hang on a delay in that time.
        game.World.Clock.Scale = 0;
        SoundManager.GetInstance()!.SetMusicVolume(0.7f);
        game.RunSeconds(0.5f);
        // New Preferences read the file itself; a value that was merely held in memory would not
        // be found.
        Assert.Equal(0.7f, new Preferences(path).GetNumber("musicVolume"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void MusicMayBeWrittenLikeAnother()
    {
        var folder = Directory.CreateTempSubdirectory("music-");
        // The entry borrows the tracks of "shop" and sets its own snapshot. The check at the end
        // asks for both: other snapshot, same tracks.
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("data/music").FullName, "quiet.json"), """{ "quiet-shop": { "like": "shop", "snapshotConfigName": "Quiet" } }""");
        host.World.Content.Mount(folder.FullName);
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(new MusicConfigAssetReference("quiet-shop"));
        host.Run(5);
        Assert.Equal(("Quiet", true), (manager.CurrentMusic?.snapshotConfigName, manager.CurrentMusic?.HasSameTracks(shop)));
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Requests made before there is a mixer are kept, but just the newest: once it is loaded, shop
    /// plays and home is never heard.
    /// </summary>
    [Fact]
    public void MusicWaitsForTheMixerAndTheNewestRequestWins()
    {
        manager.PlayMusic(home);
        manager.PlayMusic(shop);
        host.Run(5);
        Assert.Null(manager.CurrentMusic);
        manager.LoadStartingAudioMixer();
        host.Run(2);
        Assert.Same(shop, manager.CurrentMusic);
        Assert.True(Player("musicPlayer 0").IsPlaying);
    }

    [Fact]
    public void MusicChangesWithAFadeAndOnlyTheLastWishIsFulfilled()
    {
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(home);
        // The first piece has nothing to fade out, so it is current at once.
        Assert.Same(home, manager.CurrentMusic);
        manager.PlayMusic(battle);
        host.RunSeconds(0.5f);
        Assert.InRange(MusicLevel, 0.3f, 0.7f);
        // Half a second into the fade shop takes the place of battle as the piece to come. The
        // fade goes on and doesn't begin again: 0.5 + 0.6 = 1.1 seconds after the first change
        // shop already plays at full level.
        manager.PlayMusic(shop);
        host.RunSeconds(0.6f);
        Assert.Same(shop, manager.CurrentMusic);
        Assert.Equal(1, MusicLevel);
        Assert.Equal("music/shop", Player("musicPlayer 0").Clip!.Name);
    }

    [Fact]
    public void WhoWantsTheFadingMusicBackKeepsIt()
    {
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(home);
        host.RunSeconds(2);
        manager.PlayMusic(battle);
        host.RunSeconds(0.5f);
        manager.PlayMusic(home);
        host.RunSeconds(2);
        Assert.Same(home, manager.CurrentMusic);
        Assert.Equal(1, MusicLevel);
        // 2 + 0.5 + 2 = 4.5 seconds: the piece ran on through its broken-off fade and was not
        // started again.
        Assert.Equal(4.5f, Player("musicPlayer 0").Time, 0.1);
    }

    [Fact]
    public void MusicThatComesBackGoesOnWhereItWasLeft()
    {
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(home);
        host.RunSeconds(5);
        foreach (var next in new[] { battle, home })
        {
            manager.PlayMusic(next);
            host.RunSeconds(1.1f);
            Assert.Same(next, manager.CurrentMusic);
        }
        // Home plays 5 seconds and one more while it fades, and is left at 6. Battle then needs a
        // second to fade, so home has 0.1 seconds of its second turn behind it: 6.1.
        Assert.Equal(6.1f, Player("musicPlayer 0").Time, 0.2);
    }

    /// <summary>Also when another piece has one of them and was left elsewhere.</summary>
    [Fact]
    public void TracksOfOnePiecePlayInStep()
    {
        manager.LoadStartingAudioMixer();
        // Battle's track comes first, so player 0 has that one and player 1 the track that home
        // also uses.
        var both = new MusicConfig { tracks = [.. battle.tracks, .. home.tracks] };
        foreach (var next in new[] { home, both, home, both })
        {
            manager.PlayMusic(next);
            host.RunSeconds(3);
        }
        // The piece sounds for about two seconds and a fading third on its first turn, then two
        // more on its second, about 5 in all. The two players must agree exactly, though one track
        // was also heard alone in between.
        Assert.InRange(Player("musicPlayer 0").Time, 4, 6);
        Assert.Equal(Player("musicPlayer 0").Time, Player("musicPlayer 1").Time);
    }

    [Fact]
    public void AMistypedSnapshotDoesNotSilenceTheMusic()
    {
        manager.LoadStartingAudioMixer();
        // "Quite" names no snapshot. After the fade the level must still climb back to 1 instead
        // of staying at the bottom.
        foreach (var next in new[] { home, Music("shop", "Quite") })
        {
            manager.PlayMusic(next);
            host.RunSeconds(1.1f);
        }
        Assert.Equal(1, MusicLevel);
    }

    [Fact]
    public void TheSameTracksOnlyChangeTheSnapshot()
    {
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(home);
        host.RunSeconds(1);
        // This is another object with the same track. The tracks are compared, not the reference,
        // so the player runs on to 1 + 1.1 = 2.1 seconds while just the level moves to 0.5.
        manager.PlayMusic(Music("home", "Quiet"));
        host.RunSeconds(1.1f);
        Assert.Equal(0.5f, MusicLevel, 0.01);
        Assert.Equal(2.1f, Player("musicPlayer 0").Time, 0.1);
    }

    [Fact]
    public void MusicIsLoadedByReferenceAndANewerRequestOvertakesIt()
    {
        manager.LoadStartingAudioMixer();
        MusicConfigAssetReference first = new("castle"), second = new("map");
        manager.PlayMusic(first);
        manager.PlayMusic(second);
        host.Run(2);
        Assert.Equal("map", manager.CurrentMusic!.AssetName);
        manager.PlayMusic(home);
        host.RunSeconds(1.1f);
        // Home was asked for directly and stays, even when the reference used before is requested
        // again. The count of 0 shows that no loaded asset is held at the end.
        manager.PlayMusic(second);
        host.RunSeconds(1.1f);
        Assert.Same(home, manager.CurrentMusic);
        Assert.Equal(0, host.World.Assets.LoadedCount);
    }

    [Fact]
    public void AJingleDucksTheMusicUntilItsEnd()
    {
        manager.LoadStartingAudioMixer();
        manager.PlayMusic(home);
        manager.PlayJingle(Effect("music/win"));
        host.RunSeconds(0.3f);
        Assert.Equal(0, MusicLevel);
        // A snapshot that is set during a jingle must wait: the level stays at 0 until the jingle
        // ends and then rises to 0.5, not to 1.
        manager.SetPopupMusicSnapshot("Quiet");
        host.RunSeconds(1);
        Assert.Equal(0, MusicLevel);
        host.Until(() => !Player("jinglePlayer").IsPlaying, "the jingle is over");
        host.RunSeconds(1.1f);
        Assert.Equal(0.5f, MusicLevel, 0.01);
        manager.RestoreCurrentMusicSnapshot();
        host.RunSeconds(1.1f);
        Assert.Equal(1, MusicLevel);

        manager.PlayJingle(Effect("music/win"));
        host.RunSeconds(0.5f);
        // A jingle that is cut off has to give the music back just like one that ends by itself.
        manager.StopJingle();
        host.RunSeconds(1.1f);
        Assert.Equal(1, MusicLevel);
    }

    [Fact]
    public void CopiesOfOneSoundAreLimitedByRecordAndByClip()
    {
        manager.LoadStartingAudioMixer();
        // Two records with one clip. Of three requests two are heard; the third, a repeat of the
        // first record, is refused. When the copies have ended the same record may play again.
        MenuSound first = Effect("battle/fire"), second = Effect("battle/fire");
        manager.PlayMenuSound(first);
        manager.PlayMenuSound(second);
        manager.PlayMenuSound(first);
        host.Run();
        Assert.Equal(2, host.World.Sound.PlayingCount);
        host.RunSeconds(2);
        Assert.Equal(0, host.World.Sound.PlayingCount);
        manager.PlayMenuSound(first);
        Assert.Equal(1, host.World.Sound.PlayingCount);
    }

    [Fact]
    public void TheSourcesOfManySoundsGoBackToThePool()
    {
        manager.LoadStartingAudioMixer();
        // The count before includes the sources that wait in the pool. Forty sounds add just 8
        // children, so 32 came from the pool; afterwards the extra ones are gone and the old count
        // is back. The NONE condition is what lets so many copies of one clip play.
        var children = manager.Object.Children.Count;
        for (var i = 0; i < 40; i++) manager.PlayBattleSound(new BattleAudio { clip = new SoundReference("battle/wave"), soundConditionType = BaseSound.SoundConditionType.NONE });
        Assert.Equal(40, manager.BattleSoundsPlaying.Count);
        Assert.Equal(children + 8, manager.Object.Children.Count);
        host.RunSeconds(3);
        Assert.Empty(manager.BattleSoundsPlaying);
        Assert.Equal(children, manager.Object.Children.Count);
    }

    [Fact]
    public void ALoopEndsWhenItIsStoppedAndADelayedSoundWaitsForTheGamesTime()
    {
        manager.LoadStartingAudioMixer();
        var loop = Effect("interface/letter");
        manager.PlayMenuSoundLoop(loop);
        host.RunSeconds(3);
        Assert.Equal(1, host.World.Sound.PlayingCount);
        manager.StopLoop(loop);
        host.Run(2);
        Assert.Equal(0, host.World.Sound.PlayingCount);

        // The delay runs in game time: a whole second at scale 0 doesn't count, and the sound
        // comes within 0.6 seconds after time moves again.
        manager.PlayBattleSound(new BattleAudio { clip = new SoundReference("battle/wave") }, 0.5f);
        host.World.Clock.Scale = 0;
        host.RunSeconds(1);
        Assert.Equal(0, host.World.Sound.PlayingCount);
        host.World.Clock.Scale = 1;
        host.RunSeconds(0.6f);
        Assert.Equal(1, host.World.Sound.PlayingCount);
    }

    [Fact]
    public void ABlowNeverSoundsTwiceTheSameAndOnlyOnceAFrame()
    {
        manager.LoadStartingAudioMixer();
        var heard = new List<string>();
        for (var i = 0; i < 12; i++)
        {
            // Two equal blows in one frame must leave a single source, which Assert.Single checks.
            // The second that follows lets it end, so that the next round finds no leftover.
            manager.PlayBattleSound(ClipSounds.Make("hit-felt"));
            manager.PlayBattleSound(ClipSounds.Make("hit-felt"));
            heard.Add(Assert.Single(manager.BattleSoundsPlaying).Clip!.Name);
            host.RunSeconds(1);
        }
        // Twelve rounds must bring up all three clips of this blow, and neighbours in the list
        // must differ.
        Assert.Equal(3, heard.Distinct().Count());
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    /// <summary>Its own sound, a blow, or a page that comes a moment later.</summary>
    [Fact]
    public void ATapIsHeardOnceWhateverItDoes()
    {
        manager.LoadStartingAudioMixer();
        Action[] answers =
        [
            () => manager.PlayMenuSound(Effect("interface/star")),
            () => manager.PlayBattleSound(ClipSounds.Make("hit-felt")),
            () => manager.After(0.03f, () => manager.PlayGenericButtonSound(GenericButtonSfxEnum.PopupOpening)),
        ];
        foreach (var answer in answers)
        {
            // The button asks for a closing sound and then for its answer, besides its own tap; of
            // all these just one may be heard.
            var opens = Ui.Button("A", Look.Go, () =>
            {
                manager.PlayGenericButtonSound(GenericButtonSfxEnum.Close);
                answer();
            }).Width(300);
            // The old screen goes first, and two seconds let the last round's sound die away, so
            // the count begins at zero.
            host.World.Scenes.OpenEmpty();
            host.World.Scenes.Place(Ui.Screen("Default", opens));
            host.RunSeconds(2);
            host.Tap(opens);
            host.Run(3);
            Assert.Equal(1, host.World.Sound.PlayingCount);
        }
    }

    [Fact]
    public void ButtonsTapUnlessTheyHaveASoundOfTheirOwn()
    {
        manager.LoadStartingAudioMixer();
        Button plain = Ui.Button("A", Look.Go).Width(300), silent = Ui.Button("B", Look.Go).Width(300);
        // The added component replaces the ordinary tap, and as it is given no sound here, the
        // button stays silent.
        silent.Object.Add(new GenericButtonSFX());
        host.World.Scenes.Place(Ui.Screen("Default", Ui.Column(20, plain, silent)));
        host.Run(2);
        host.Tap(silent);
        Assert.Equal(0, host.World.Sound.PlayingCount);
        host.Tap(plain);
        Assert.Equal(1, host.World.Sound.PlayingCount);
        // The first tap has to end before the next count, or it would be mistaken for the one from
        // the Enter key.
        host.RunSeconds(2);
        Focus.Set(plain);
        host.Press(Key.Enter);
        Assert.Equal(1, host.World.Sound.PlayingCount);
    }
}
