namespace TinAndThread;

public class BattleAudio : MenuSound
{
    public SoundManager.AudioPriority priority;

    public BattleAudio() { }

    public BattleAudio(MinMaxRange pitchRandomizer, MinMaxRange volumeRandomizer, SoundConditionType soundConditionType, int maxLocalSound,
        int maxGlobalSound, float timeToResetSound, float currentTimeUsed, int currentUsedSound, float lastTime, SoundReference? clip)
        : base(pitchRandomizer, volumeRandomizer, soundConditionType, maxLocalSound, maxGlobalSound, timeToResetSound, currentTimeUsed, currentUsedSound, lastTime, clip) { }

    public void ForceAudioClip(SoundReference? clip) => this.clip = clip;
}
