/*
 * Checks sound from the decoding of a clip to the mixed samples that reach a device. The
 * constructor gives the world a mixer and opens a SoundRecorder in place of real hardware. Place
 * puts a source in the scene, running the host advances the game's clock and passes commands on,
 * and Level or Highest then draws a buffer from the recorder. These two clocks are separate:
 * frames draw no samples, and drawing samples moves no frame. A test therefore has to do both, in
 * the right order.
 */
namespace Engine.Tests;

public sealed class SoundTests
{
    /// <summary>
    /// Names are paths from the top group down, and volumes are decibels. Find also takes the end
    /// of a path, such as "Music/One".
    /// </summary>
    const string Plan = """
        {
          "groups": {
            "Master": { "volumeParameter": "Volume" },
            "Master/Music": { "volumeParameter": "MusicVolume" },
            "Master/Music/One": {},
            "Master/Battle": { "volume": -6, "pitchParameter": "BattlePitch" }
          },
          "snapshots": { "Normal": {}, "Quiet": { "Master/Music": -80 } }
        }
        """;

    readonly HeadlessHost host = new();
    readonly SoundMixer mixer = new(Plan);
    readonly SoundRecorder recorder = new();

    public SoundTests()
    {
        host.World.Sound.Mixer = mixer;
        host.World.Sound.Open(recorder);
    }

    AudioSource Place(SoundClip clip, Action<AudioSource>? with = null)
    {
        var source = new AudioSource { Clip = clip };
        // The settings are made before the source enters the scene.
        with?.Invoke(source);
        host.World.Scenes.Place(new SceneObject("source", source));
        return source;
    }

    /// <summary>
    /// An 8-bit step is 1/128, about 0.008, so 0.01 lets it pass, while 32-bit floats must come
    /// back exactly.
    /// </summary>
    [Theory]
    [InlineData(8, 0.01)]
    [InlineData(16, 0.0001)]
    [InlineData(24, 0.0001)]
    [InlineData(32, 0)]
    public void WaveFilesOfEveryDepthKeepTheirSamples(int bits, double tolerance)
    {
        float[] samples = [0, 0.5f, -0.5f, 0.25f, -1, 0.75f];
        var clip = Tone.Clip("c", 22050, 2, samples, bits);
        // Six samples in two channels are three frames.
        Assert.Equal((3, 2, 22050), (clip.Frames, clip.Channels, clip.SampleRate));
        Assert.All(clip.Decode().Zip(samples), pair => Assert.Equal(pair.Second, pair.First, tolerance));
    }

    /// <summary>
    /// The constructor itself has to refuse them, before anybody calls Decode.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("RIFF")]
    [InlineData("RIFF....WAVEfmt ")]
    [InlineData("OggS and nothing more")]
    [InlineData("<html>not here</html>")]
    public void BrokenFilesAreRefusedByName(string content) =>
        Assert.Throws<InvalidDataException>(() => new SoundClip("broken", System.Text.Encoding.ASCII.GetBytes(content)));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASoundEndsOnTheGamesClockWithAndWithoutADevice(bool hasDevice)
    {
        if (!hasDevice) host.World.Sound.Close();
        var source = Place(Tone.Steady(0.5f));
        source.Play();
        // 29 frames are 0.483 seconds, just short of the clip's 0.5; two more pass it.
        host.Run(29);
        Assert.True(source.IsPlaying);
        Assert.Equal(29 / 60f, source.Time, 0.001);
        host.Run(2);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    /// <summary>Where it is by then.</summary>
    [Fact]
    public void ADeviceThatComesLaterIsGivenWhatSounds()
    {
        host.World.Sound.Close();
        // The samples climb from 0 to 1, so the level tells the place in the clip. A sound begun
        // anew could reach only 2048 / 20000, about 0.1, in the first buffer.
        var source = Place(Tone.Clip("up", VoiceBlend.Rate, 1, [.. Enumerable.Range(0, 20000).Select(i => i / 20000f)]));
        source.Play();
        host.RunSeconds(0.2f);
        host.World.Sound.Open(recorder);
        host.Run();
        Assert.InRange(recorder.Level(), 0.45f, 0.65f);
    }

    [Fact]
    public void PitchOfSourceAndGroupShortensASound()
    {
        // Both pitches multiply: 2 * 2 = 4 makes one second last 0.25, between the two checks at
        // 0.2 and 0.3.
        mixer.SetParameter("BattlePitch", 2);
        var source = Place(Tone.Steady(1), s => (s.Group, s.Pitch) = (mixer.Find("Battle")[0], 2));
        source.Play();
        host.RunSeconds(0.2f);
        Assert.True(source.IsPlaying);
        host.RunSeconds(0.1f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ALoopGoesOnUntilStoppedAndAnInactiveObjectIsSilent()
    {
        var source = Place(Tone.Steady(0.1f), s => s.IsLooping = true);
        source.Play();
        host.RunSeconds(1);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.5f, recorder.Level(), 0.01);
        source.Object.IsActive = false;
        host.Run();
        // This buffer is drawn and dropped; the next has to be fully silent.
        recorder.Level();
        Assert.False(source.IsPlaying);
        Assert.Equal(0, recorder.Level());
    }

    [Fact]
    public void GroupsFadersAndSnapshotsAddUp()
    {
        var source = Place(Tone.Steady(0.4f), s => (s.Group, s.IsLooping) = (mixer.Find("Music/One")[0], true));
        source.Play();
        mixer.SetParameter("Volume", -6.0206f);
        mixer.SetParameter("MusicVolume", -6.0206f);
        host.Run();
        // -6.0206 dB is a factor of 0.5, and it applies at Master and at Music: 0.5 * 0.5 * 0.5 =
        // 0.125.
        Assert.Equal(0.125f, recorder.Level(), 0.001);

        mixer.TransitionTo("Quiet", 1);
        host.RunSeconds(0.5f);
        // Halfway the level is half of 0.125, so the fade is even in loudness factor and not in
        // decibels, where it would be almost silent by now.
        Assert.Equal(0.0625f, recorder.Level(), 0.005);
        host.RunSeconds(0.6f);
        // -80 dB has to be true silence, not merely a small number.
        Assert.Equal(0, recorder.Level());

        mixer.TransitionTo("Normal", 0);
        host.Run();
        Assert.Equal(0.125f, recorder.Level(), 0.001);
    }

    /// <summary>
    /// One clip is the negative of the other, so the sum is 0 only while both stand at the same
    /// sample. The buffer drawn between the two plays would put the first ahead if it started
    /// before the frame ended.
    /// </summary>
    [Fact]
    public void TracksStartedInOneFrameStayInStep()
    {
        var rising = Tone.Clip("up", VoiceBlend.Rate, 1, [.. Enumerable.Range(0, 20000).Select(i => i / 100000f)]);
        var falling = Tone.Clip("down", VoiceBlend.Rate, 1, [.. Enumerable.Range(0, 20000).Select(i => -i / 100000f)]);
        var first = Place(rising, s => s.IsLooping = true);
        var second = Place(falling, s => s.IsLooping = true);
        first.Play();
        recorder.Level();
        second.Play();
        host.Run();
        for (var i = 0; i < 100; i++) Assert.Equal(0, recorder.Level(), 0.0001);
    }

    [Fact]
    public void OnlyTheMostImportantVoicesAreHeardAndTheOthersComeBack()
    {
        host.World.Sound.VoiceLimit = 2;
        var important = Enumerable.Range(0, 2).Select(_ => Place(Tone.Steady(0.4f, 0.1f), s => s.Priority = 0)).ToList();
        var other = Place(Tone.Steady(0.4f, 0.3f), s => s.IsLooping = true);
        other.Play();
        host.Run();
        Assert.Equal(0.3f, recorder.Level(), 0.001);
        important.ForEach(source => source.Play());
        host.Run();
        // The buffer in which the voices change is dropped; after it only 0.1 + 0.1 is heard,
        // though the third source still counts as playing.
        recorder.Level();
        Assert.Equal(0.2f, recorder.Level(), 0.001);
        Assert.True(other.IsPlaying);
        host.RunSeconds(0.5f);
        // The frames ended the important sources for the game, but the recorder moves on only when
        // it is read.
        for (var i = 0; i < 40; i++) recorder.Level();
        Assert.Equal(0.3f, recorder.Level(), 0.001);
    }

    [Fact]
    public void ManyLoudSoundsNeverPassTheTopAndMixingAllocatesNothing()
    {
        for (var i = 0; i < 30; i++) Place(Tone.Steady(0.4f, 0.9f)).Play();
        host.Run();
        // Drawn before counting, so that work done only on first use is not measured.
        recorder.Level();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var level = recorder.Level();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Thirty times 0.9 would be 27.
        Assert.InRange(level, 0.85f, 0.9f);
    }

    [Fact]
    public void ASuddenLoudSoundIsTurnedDownBeforeItsFirstWave()
    {
        // Its wave stands highest between the samples, by 3 dB.
        var clip = Tone.Clip("sudden", VoiceBlend.Rate, 1, [.. Enumerable.Range(0, 20000).Select(i => i < 1000 ? 0 : i % 4 < 2 ? 0.7f : -0.7f)]);
        for (var i = 0; i < 8; i++) Place(clip).Play();
        host.Run();
        // For this wave the true top is the sample times the root of 2: 0.636 * 1.414 is about
        // 0.9.
        Assert.InRange(Enumerable.Range(0, 8).Max(_ => recorder.Highest()), 0.5f, 0.636f);
    }

    /// <summary>
    /// In turn: a group without its parent, a snapshot of an unknown group, and one parameter name
    /// used twice.
    /// </summary>
    [Theory]
    [InlineData("""{ "groups": { "A/B": {} }, "snapshots": {} }""")]
    [InlineData("""{ "groups": { "A": {} }, "snapshots": { "S": { "B": 0 } } }""")]
    [InlineData("""{ "groups": { "A": { "volumeParameter": "V" }, "B": { "volumeParameter": "V" } }, "snapshots": {} }""")]
    public void AMixerFileWithAMistakeIsRefused(string plan) => Assert.Throws<InvalidDataException>(() => new SoundMixer(plan));

    /// <summary>A device that is asked for its samples by hand.</summary>
    sealed class SoundRecorder : ISoundDevice
    {
        readonly VoiceBlend blend = new();
        readonly float[] buffer = new float[2048];

        /// <summary>The next buffer's last sample.</summary>
        public float Level()
        {
            // Filling also moves the voices on, so two calls in a row hear two different
            // stretches.
            blend.Fill(buffer);
            return buffer[^1];
        }

        /// <summary>Of the next buffer.</summary>
        public float Highest()
        {
            blend.Fill(buffer);
            return buffer.Max(Math.Abs);
        }

        public void Send(IReadOnlyList<VoiceCommand> commands) => blend.Send(commands);
        public void Pause(bool paused) { }
        public void Dispose() { }
    }
}
