namespace TinAndThread;

/// <summary>The sounds of minigames: many small ones, each at its own height.</summary>
static class PlaygroundSounds
{
    static readonly GameLocal<Dictionary<string, BattleAudio>> sounds = new(() => []);

    /// <summary>A pitch of 2 is an octave higher. No blow is struck twice the same.</summary>
    public static void Play(string clip, float pitch = 1, float volume = 1, int most = 6) => PlayBetween(clip, pitch * 0.96f, pitch * 1.04f, volume, most);

    /// <summary>In tune, so many half tones above the clip.</summary>
    public static void PlayNote(string clip, int halfTones)
    {
        var pitch = PitchOf(halfTones);
        PlayBetween(clip, pitch, pitch, volume: 1, most: 6);
    }

    public static float PitchOf(int halfTones) => MathF.Pow(2, halfTones / 12f);

    static void PlayBetween(string clip, float lowest, float highest, float volume, int most)
    {
        if (!sounds.Value.TryGetValue(clip, out var sound))
            sounds.Value[clip] = sound = new BattleAudio { clip = new SoundReference(clip), maxLocalSound = most, maxGlobalSound = most };
        (sound.pitchRandomizer, sound.volumeRandomizer) = (new MinMaxRange(lowest, highest), new MinMaxRange(volume * 0.8f, volume));
        SoundManager.GetInstance()?.PlayBattleSound(sound);
    }
}
