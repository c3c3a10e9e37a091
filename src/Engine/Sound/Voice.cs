namespace Engine;

/// <summary>One clip that sounds now. Its place in the clip follows the game's clock, heard or not.</summary>
sealed class Voice(AudioSource source, SoundClip clip, float volume, bool isOneShot)
{
    public AudioSource Source => source;
    public SoundClip Clip => clip;
    public bool IsDone { get; private set; }

    /// <summary>Ended before its time: the device must be told.</summary>
    public bool IsStopped { get; private set; }
    public bool IsHeard { get; set; }

    /// <summary>In seconds from the clip's beginning.</summary>
    public double Position { get; set; }

    public float Gain => volume * source.Volume * (source.Group?.TotalGain ?? 1);
    public float Pitch => source.Pitch * (source.Group?.TotalPitch ?? 1);
    public bool IsLooping => !isOneShot && source.IsLooping;

    /// <summary>What the device was told last; 0 while it does not play this voice.</summary>
    public int DeviceId { get; set; }
    public VoiceState Told { get; set; }
    public VoiceState State => new(Gain, Pitch, source.Balance, IsLooping);

    public void Stop() => IsDone = IsStopped = true;

    public void Advance(double seconds)
    {
        Position += seconds * Pitch;
        if (Position < clip.Duration) return;
        if (IsLooping && clip.Duration > 0) Position %= clip.Duration;
        else IsDone = true;
    }
}

readonly record struct VoiceState(float Gain, float Pitch, float Balance, bool IsLooping);
