namespace TinAndThread;

/// <summary>Plays one animation of the look and is over with it, or with its feedbacks.</summary>
public abstract class UnitStatePlayTriggeredAnimation : StateMachineState
{
    /// <summary>An animation's clip, what starts it, and the state of the animator that plays it.</summary>
    protected sealed record AnimationConfig(string Name, string Trigger, string State);

    UnitAnimationEventListener? listener;

    protected bool animationRunning;

    protected abstract string GetTriggerName();
    protected abstract string GetAnimationState();

    public override void OnEnter()
    {
        base.OnEnter();
        listener = unit.GetUnitAnimationEventListener();
        if (!stateRunning || listener is null) return;
        listener.OnAnimationEndEventReceived += OnAnimationEnd;
        // A look without this animation has nothing to wait for.
        animationRunning = unit.SendTriggerToAnimator(GetTriggerName());
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }

    public override void OnExit()
    {
        if (listener is not null) listener.OnAnimationEndEventReceived -= OnAnimationEnd;
        base.OnExit();
    }

    void OnAnimationEnd(AnimatorState state)
    {
        var awaited = GetAnimationState();
        if (awaited == "" || state.Name == awaited || awaited.EndsWith("." + state.Name)) animationRunning = false;
    }
}
