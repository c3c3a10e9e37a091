namespace TinAndThread;

/// <summary>The death of a unit on its own, for whatever has no look to die in.</summary>
public sealed class DeathAnim : Component
{
    public Animator? animator;
    public BattleAudio skeletonSound = new();

    Action? next;

    public event Action? OnDyingAnimationDone, OnDeadAnimationDone, OnResurrectAnimationDone;

    public void PlayDyingAnim() => Play("Die", () =>
    {
        next = () => OnDeadAnimationDone?.Invoke();
        OnDyingAnimationDone?.Invoke();
    });

    public void PlayResurrectAnim() => Play("Resurrect", () => OnResurrectAnimationDone?.Invoke());

    protected override void OnStarted()
    {
        animator ??= Get<Animator>();
        if (animator is not null) animator.Exited += OnStateExit;
        PlayDyingAnim();
        if (skeletonSound.clip is not null) SoundManager.GetInstance()?.PlayBattleSound(skeletonSound);
    }

    protected override void OnDestroyed()
    {
        if (animator is not null) animator.Exited -= OnStateExit;
    }

    void Play(string trigger, Action done)
    {
        next = done;
        animator?.SetTrigger(trigger);
    }

    void OnStateExit(AnimatorState state)
    {
        var done = next;
        next = null;
        done?.Invoke();
    }
}
