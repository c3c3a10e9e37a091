namespace TinAndThread;

/// <summary>An effect that brings its sound.</summary>
public sealed class BattleSoundAutoPlayer : Component
{
    public BattleAudio? sound;
    public float delay;

    float curTimer;

    protected override void OnStarted()
    {
        if (delay > 0) curTimer = delay;
        else Play();
    }

    protected override void OnFrame()
    {
        if (curTimer <= 0) return;
        curTimer -= Clock.Delta;
        if (curTimer <= 0) Play();
    }

    void Play() => SoundManager.GetInstance()?.PlayBattleSound(sound);
}
