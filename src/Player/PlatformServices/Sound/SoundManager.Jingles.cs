using System.Collections;

namespace TinAndThread;

public sealed partial class SoundManager
{
    public float preJingleFadeoutTime = 0.2f;
    public float postJingleFadeoutTime = 1;

    AudioSource? jingleSource;
    Routine? jingle;
    bool jingleRunning;

    /// <summary>The music makes room until it is over. A second jingle takes the place of the first.</summary>
    public void PlayJingle(MenuSound? sound)
    {
        if (sound?.GetAudioClip() is not { } clip || jingleSource is null) return;
        (jingleSource.Clip, jingleSource.Pitch, jingleSource.Volume) = (clip, sound.GetRandomPitch(), sound.GetRandomVolume());
        jingleSource.Play();
        lastOwnSound = Clock.Frame;
        if (jingleRunning) return;
        jingleRunning = true;
        jingle = StartRoutine(PlayJingleInternal(jingleSource));
    }

    public void StopJingle()
    {
        if (!jingleRunning) return;
        jingleSource?.Stop();
        jingle?.Stop();
        EndJingle();
    }

    IEnumerator PlayJingleInternal(AudioSource source)
    {
        audioMixer?.TransitionTo(fadeoutSnapshotName, preJingleFadeoutTime);
        yield return Wait.RealSeconds(musicFadeoutTime);
        while (source.IsPlaying) yield return null;
        EndJingle();
    }

    void EndJingle()
    {
        jingleRunning = false;
        ApplyCurrentMusicSnapshot(postJingleFadeoutTime);
    }
}
