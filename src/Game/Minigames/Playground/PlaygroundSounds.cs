namespace TinAndThread;

/// <summary>The sounds of minigames: many small ones, each at its own height.</summary>
static class PlaygroundSounds
{
    static readonly GameLocal<Dictionary<string, BattleAudio>> sounds = new(() => []);

    /// <summary>A pitch of 2 is an octave higher. Notes stay in tune, and yet none is struck twice the same.</summary>
    public static void Play(string clip, float pitch = 1, float volume = 1, int most = 6)
    {
        if (!sounds.Value.TryGetValue(clip, out var sound))
            sounds.Value[clip] = sound = new BattleAudio { clip = new SoundReference(clip), maxLocalSound = most, maxGlobalSound = most };
        (sound.pitchRandomizer, sound.volumeRandomizer) = (new MinMaxRange(pitch * 0.985f, pitch * 1.015f), new MinMaxRange(volume * 0.8f, volume));
        SoundManager.GetInstance()?.PlayBattleSound(sound);
    }
}
