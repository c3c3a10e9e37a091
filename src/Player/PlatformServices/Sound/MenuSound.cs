namespace TinAndThread;

public class MenuSound : BaseSound
{
    public SoundReference? clip;
    public float lastTime;

    public MenuSound() { }

    public MenuSound(MinMaxRange pitchRandomizer, MinMaxRange volumeRandomizer, SoundConditionType soundConditionType, int maxLocalSound,
        int maxGlobalSound, float timeToResetSound, float currentTimeUsed, int currentUsedSound, float lastTime, SoundReference? clip)
    {
        (this.pitchRandomizer, this.volumeRandomizer, this.soundConditionType) = (pitchRandomizer, volumeRandomizer, soundConditionType);
        (this.maxLocalSound, this.maxGlobalSound, this.timeToResetSound) = (maxLocalSound, maxGlobalSound, timeToResetSound);
        (this.currentTimeUsed, this.currentUsedSound, this.lastTime, this.clip) = (currentTimeUsed, currentUsedSound, lastTime, clip);
    }

    public SoundClip? GetAudioClip() => SoundAssets.Next(clip);

    /// <summary>Whether the limits allow one more play now.</summary>
    public bool CanPlay()
    {
        if (clip is null) return false;
        if (soundConditionType == SoundConditionType.NONE) return true;
        var now = (float)World.Current.Clock.Time;
        UpdateSound(now - lastTime);
        lastTime = now;
        if (!globalUsed.Value.TryGetValue(clip.id, out var everywhere)) return true;
        return soundConditionType switch
        {
            SoundConditionType.LOCAL => IsSet(maxLocalSound > 0, "local") is false || currentUsedSound < maxLocalSound,
            SoundConditionType.GLOBAL => IsSet(maxGlobalSound > 0, "global") is false || everywhere < maxGlobalSound,
            _ => IsSet(maxLocalSound > 0 && maxGlobalSound > 0, "both") is false || currentUsedSound < maxLocalSound && everywhere < maxGlobalSound,
        };
    }

    public void PlaySound()
    {
        currentUsedSound++;
        if (clip is not null) globalUsed.Value[clip.id] = globalUsed.Value.GetValueOrDefault(clip.id) + 1;
    }

    public void StopSound()
    {
        if (clip is not null) globalUsed.Value[clip.id] = Math.Max(0, globalUsed.Value.GetValueOrDefault(clip.id) - 1);
        if (--currentUsedSound >= 1) return;
        currentUsedSound = 0;
        currentTimeUsed = 0;
    }

    public void UpdateSound(float deltaTime)
    {
        currentTimeUsed += deltaTime;
        if (timeToResetSound <= 0) Log.Error($"{clip} is set with a timeToUsedNew under 0");
        else currentTimeUsed %= timeToResetSound;
    }

    bool IsSet(bool isRight, string mode)
    {
        if (!isRight) Log.Error($"The value of {clip} is set in {mode} mode but the value is wrong");
        return isRight;
    }
}
