namespace TinAndThread;

/// <summary>Tells when the animator of its object enters, plays and leaves the states with a tag.</summary>
public sealed class AnimationStateBehaviour(int tag) : Component
{
    public event Action<AnimatorState, int>? OnStateEnterCallback, OnStateUpdateCallback, OnStateExitCallback;

    public int Tag => tag;

    protected override void OnCreated()
    {
        if (Get<Animator>() is not { } animator) return;
        animator.Entered += state => Tell(OnStateEnterCallback, state);
        animator.Stepped += state => Tell(OnStateUpdateCallback, state);
        animator.Exited += state => Tell(OnStateExitCallback, state);
    }

    void Tell(Action<AnimatorState, int>? listeners, AnimatorState state)
    {
        if (state.Tag == tag) listeners?.Invoke(state, tag);
    }
}
