using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>Speaks now and then, within the limits of all battle sounds.</summary>
public sealed class RandomVoicePlayer : Component
{
    public SoundReference[] voiceClips = [];
    public float minDelay;
    public float maxDelay;
    public BattleAudio battleAudio = new();

    AudioSource? audioSource;

    protected override void OnCreated() => audioSource = Get<AudioSource>() ?? Object.Add<AudioSource>();
    protected override void OnStarted() => StartRoutine(Speak());

    IEnumerator Speak()
    {
        while (voiceClips.Length > 0)
        {
            yield return Wait.Seconds(new MinMaxRange(minDelay, maxDelay).GetRandomFloat());
            battleAudio.ForceAudioClip(voiceClips[RandomHelper.GetNext(voiceClips.Length)]);
            SoundManager.GetInstance()?.PlayBattleSound(battleAudio);
            // Without any delay it would never let the frame end.
            if (maxDelay <= 0) yield return null;
        }
    }
}
