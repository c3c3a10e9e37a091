namespace Engine;

/// <summary>A place in the game that sounds: one clip that it plays, stops and loops, and any number of one-shots over it.</summary>
public class AudioSource : Component
{
    Voice? voice;

    public SoundClip? Clip { get; set; }
    public SoundGroup? Group { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Balance { get; set; }

    /// <summary>When too much sounds at once, the highest numbers fall silent first.</summary>
    public int Priority { get; set; } = 128;
    public bool IsLooping { get; set; }
    public bool PlaysOnStart { get; set; }

    /// <summary>Sounding, one-shots included, on every device and on none.</summary>
    public bool IsPlaying => World.Current.Sound.IsPlaying(this);

    /// <summary>Where in its clip it is, in seconds; 0 when it does not play.</summary>
    public float Time => voice is { IsDone: false } ? (float)voice.Position : 0;

    /// <summary>From the beginning or a later second, also when it plays already. Sources started in one frame stay in step.</summary>
    public void Play(float from = 0)
    {
        voice?.Stop();
        voice = Clip is not null && IsRunning ? World.Current.Sound.Start(this, Clip, 1, isOneShot: false) : null;
        if (voice is not null && from < Clip!.Duration) voice.Position = from;
    }

    public void PlayOneShot(SoundClip clip, float volume = 1)
    {
        if (IsRunning) World.Current.Sound.Start(this, clip, volume, isOneShot: true);
    }

    public void Stop()
    {
        voice = null;
        World.Current.Sound.Stop(this);
    }

    protected override void OnStarted()
    {
        if (PlaysOnStart) Play();
    }

    protected override void OnDisabled() => Stop();
}
