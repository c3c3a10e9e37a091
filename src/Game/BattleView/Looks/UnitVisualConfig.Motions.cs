namespace TinAndThread;

/// <summary>What the battle asks of an animator, for looks that have one and for figures with their motions.</summary>
public sealed partial class UnitVisualConfig
{
    static readonly Dictionary<string, string> motions = new()
    {
        ["HitSmall"] = "hurt-small", ["HitBig"] = "hurt-big", ["Dodge"] = "dodge", ["Die"] = "fall", ["Resurrect"] = "getup", ["Victory"] = "cheer",
        ["Step"] = "step", ["StepBack"] = "recoil", ["Boost"] = "boost", ["Gather"] = "gather", ["Frozen"] = "frozen", ["Dizzy"] = "dizzy", ["Appear"] = "appear",
        ["Enter"] = "enter", ["Emerge"] = "emerge", ["Crash"] = "crash", ["Topple"] = "topple", ["Wait"] = "hidden",
        ["CustomAnim1"] = "boost", ["CustomAnim2"] = "cheer", ["CustomAnim3"] = "dizzy", ["CustomAnim4"] = "habit-tap", ["CustomAnim5"] = "habit-stretch",
    };

    readonly Dictionary<string, float> parameters = [];
    AnimatorState? running;

    /// <summary>Answers whether the look has something to show for it.</summary>
    public bool SendTriggerToAnimator(string name)
    {
        if (skeleton is not null) return motions.TryGetValue(name, out var motion) && Play(name, motion);
        if (animator?.Knows(name) != true) return false;
        animator.SetTrigger(name);
        return true;
    }

    public void SendTriggerResetToAnimator(string name) => animator?.ResetTrigger(name);
    public void SendFloatParameterToAnimator(string name, float value) => Set(name, value);
    public void SendIntParameterToAnimator(string name, int value) => Set(name, value);
    public void SendBoolParameterToAnimator(string name, bool value) => Set(name, value ? 1 : 0);

    public void SendSpeedToAnimator(float speed)
    {
        if (animator is not null) animator.Speed = speed;
        if (skeleton is null) return;
        skeleton.Pace = speed;
        if (running?.Name != "Frozen") return;
        running = null;
        skeleton.Settle();
        SendTriggerToAnimator("Boost");
    }

    /// <summary>As soon as that state is reached; a figure turns stiff at once.</summary>
    public void ChangeSpeedAtThisState(string stateName, float speed)
    {
        if (skeleton is not null)
        {
            if (speed == 0 && running?.Name != "Frozen") SendTriggerToAnimator("Frozen");
        }
        else if (animator is not null) StartRoutine(WaitForState());

        System.Collections.IEnumerator WaitForState()
        {
            yield return Wait.Until(() => animator.State?.Name == stateName);
            animator.Speed = speed;
        }
    }

    public bool IsCurrentAnimationFinished() => skeleton is not { Motion.IsPlaying: true };
    public float getCurrentAnimationSpeed() => animator?.Speed ?? skeleton?.Pace ?? 1;
    public static string GetCustomAnimationName(UnitCustomAnimation customAnimation) => Unit.GetCustomAnimationName(customAnimation);

    public Clip? GetAnimationClip(string animationName) =>
        animationOverrides?.GetValueOrDefault(animationName) ?? animator?.Clips.FirstOrDefault(clip => clip.Name == animationName);

    void Set(string name, float value)
    {
        parameters[name] = value;
        animator?.Set(name, value);
        if (name is "Incapacitated" or "Idles") ShowCondition();
    }

    /// <summary>Who still has its turn before it is on its toes; who can do nothing sways. Whatever else it does, its face tells how it feels.</summary>
    internal void ShowCondition()
    {
        if (skeleton is not { } figure) return;
        var isHelpless = parameters.GetValueOrDefault("Incapacitated") > 0;
        figure.Waiting = isHelpless ? "wait-dizzy" : parameters.GetValueOrDefault("Idles") > 0 ? "wait-ready" : "";
        figure.Mood = isHelpless ? "hurt" : owner.OrNull()?.IsWorried == true ? Unit.Worried : "";
    }

    bool Play(string name, string motion)
    {
        EndMotion();
        // What leads on from the last motion must not let go of it first.
        if (name is not ("Resurrect" or "StepBack")) skeleton!.Settle();
        SkillPlay.Move(skeleton!, motion);
        running = new AnimatorState(name, skeleton!.Motion.Clip);
        unitAnimationEventListener?.OnAnimationStart(running);
        return true;
    }

    void EndMotion()
    {
        if (running is not { } ended) return;
        running = null;
        unitAnimationEventListener?.OnAnimationEnd(ended);
    }

    void OnMotionEnded(Clip clip)
    {
        if (running is not { Name: not "Frozen" } ended || ended.Clip != clip) return;
        EndMotion();
        // After its entrance or a step aside, who is frozen stands still again. Joy at a victory thaws it.
        if (ended.Name is not ("Wait" or "Victory") && owner.OrNull() is { unitIsFreeze: true } frozen && !frozen.IsVisuallyDead()) SendTriggerToAnimator("Frozen");
    }

    protected override void OnCreated()
    {
        skeletonTransform ??= skeleton?.Transform;
        if (skeleton is null) return;
        skeleton.Motion.Ended += OnMotionEnded;
        skeleton.Motion.Happened += static happened =>
        {
            if (happened.Name == "sound") ClipSounds.Play(happened.Detail);
        };
    }
}
