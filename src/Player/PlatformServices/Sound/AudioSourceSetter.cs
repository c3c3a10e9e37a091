namespace TinAndThread;

/// <summary>Lets a scene's own source follow the player's volumes.</summary>
public sealed class AudioSourceSetter : Component
{
    public AudioSource? audioSourceToSet;
    public SoundManager.SoundType soundType;

    public AudioSource? Source => audioSourceToSet;
    public SoundManager.SoundType SoundType => soundType;

    protected override void OnCreated() => audioSourceToSet ??= Get<AudioSource>();
    protected override void OnStarted() => SoundManager.GetInstance()?.SetAudioSource(this);
}
