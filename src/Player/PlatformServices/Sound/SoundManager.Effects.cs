using System.Collections;

namespace TinAndThread;

public sealed partial class SoundManager
{
    /// <summary>So many sources wait for the next effect.</summary>
    public int audioPlayerCacheSize = 32;

    /// <summary>By <see cref="AudioPriority"/>: who is heard when too much sounds; 0 comes first.</summary>
    public List<int> battleAudioPriorities = [];

    readonly Queue<AudioSource> availableSources = [];
    readonly List<AudioSource> battleSoundsPlaying = [];
    readonly Dictionary<MenuSound, bool> loopDictionary = [];
    readonly Dictionary<string, long> lastBattleFrames = [];

    public IReadOnlyList<AudioSource> BattleSoundsPlaying => battleSoundsPlaying;

    public void PlayMenuSound(MenuSound? sound)
    {
        if (sound is null || !sound.CanPlay() || sound.GetAudioClip() is not { } clip) return;
        lastOwnSound = Clock.Frame;
        var source = TakeSource(menuSfxMixerGroup, priority: 0, sound);
        source.PlayOneShot(clip);
        StartRoutine(WaitForEndOfAudioSource(source, sound));
    }

    /// <summary>Plays on until <see cref="StopLoop"/>.</summary>
    public void PlayMenuSoundLoop(MenuSound? sound)
    {
        if (sound is null || !sound.CanPlay() || sound.GetAudioClip() is not { } clip) return;
        loopDictionary[sound] = true;
        var source = TakeSource(menuSfxMixerGroup, priority: 0, sound);
        (source.IsLooping, source.Clip) = (true, clip);
        source.Play();
        StartRoutine(WaitForEndOfAudioSourceLoop(source, sound));
    }

    public void StopLoop(MenuSound sound) => loopDictionary.Remove(sound);

    public void PlayBattleSound(BattleAudio? battleAudio)
    {
        if (battleAudio?.clip is null)
        {
            Log.Warning("A sound not set try to be player");
            return;
        }
        if (!battleAudio.CanPlay() || IsTwiceInOneFrame(battleAudio) || battleAudio.GetAudioClip() is not { } clip) return;
        lastOwnSound = Clock.Frame;
        var source = TakeSource(battleSfxMixerGroup, battleAudioPriorities.ElementAtOrDefault((int)battleAudio.priority), battleAudio);
        source.Clip = clip;
        source.Play();
        battleSoundsPlaying.Add(source);
        StartRoutine(WaitForEndOfAudioSource(source, battleAudio));
    }

    /// <summary>The limits are asked when the time has come.</summary>
    public void PlayBattleSound(BattleAudio? battleAudio, float delay)
    {
        if (battleAudio?.clip is null) Log.Warning("A sound not set try to be played");
        else After(delay, () => PlayBattleSound(battleAudio));
    }

    /// <summary>Two toys that are hit in one frame sound like one blow that is too loud.</summary>
    bool IsTwiceInOneFrame(BattleAudio sound)
    {
        if (sound.soundConditionType == BaseSound.SoundConditionType.NONE || sound.clip is not { } clip) return false;
        if (lastBattleFrames.TryGetValue(clip.id, out var frame) && frame == Clock.Frame) return true;
        lastBattleFrames[clip.id] = Clock.Frame;
        return false;
    }

    void CreatePlayers()
    {
        for (var i = 0; i < audioPlayerCacheSize; i++) Rest(CreatePlayer());
        jingleSource = CreateSource("jinglePlayer", jingleMixerGroup, priority: 0);
        firstInit = false;
    }

    AudioSource CreatePlayer() => CreateSource("sound", menuSfxMixerGroup, priority: 0);

    AudioSource TakeSource(SoundGroup? group, int priority, BaseSound sound)
    {
        if (!availableSources.TryDequeue(out var source)) source = CreatePlayer();
        source.Object.IsActive = true;
        (source.Group, source.Priority, source.Pitch, source.Volume) = (group, priority, sound.GetRandomPitch(), sound.GetRandomVolume());
        return source;
    }

    IEnumerator WaitForEndOfAudioSource(AudioSource source, MenuSound sound)
    {
        sound.PlaySound();
        while (source.IsPlaying) yield return null;
        End(source, sound);
    }

    IEnumerator WaitForEndOfAudioSourceLoop(AudioSource source, MenuSound sound)
    {
        sound.PlaySound();
        while (loopDictionary.GetValueOrDefault(sound)) yield return null;
        End(source, sound);
    }

    void End(AudioSource source, MenuSound sound)
    {
        battleSoundsPlaying.Remove(source);
        sound.StopSound();
        (source.IsLooping, source.Clip) = (false, null);
        if (availableSources.Count < audioPlayerCacheSize) Rest(source);
        else source.Object.Destroy();
    }

    void Rest(AudioSource source)
    {
        source.Object.IsActive = false;
        availableSources.Enqueue(source);
    }
}
