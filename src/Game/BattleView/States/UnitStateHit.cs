namespace TinAndThread;

public sealed class UnitStateHitParameters(Unit unit, UnitDamageInfo damageInfo) : StateMachineStateParameters(unit)
{
    public readonly UnitDamageInfo damageInfo = damageInfo;
}

/// <summary>The unit takes a hit, and those that follow at once.</summary>
public sealed class UnitStateHit : StateMachineState
{
    /// <summary>Seconds after the longest feedback when a hit ends in any case.</summary>
    const float Patience = 2;

    const string Small = "HitSmall", Big = "HitBig";

    UnitAnimationEventListener? listener;
    UnitDamageInfo damageInfo = null!;
    bool animationRunning, isStrong;
    float feedbacksDuration;

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        damageInfo = ((UnitStateHitParameters)parameters).damageInfo;
        isStrong = IsStrong(damageInfo);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (!unit.unitIsFreeze)
        {
            listener = unit.GetUnitAnimationEventListener();
            if (listener is not null) listener.OnAnimationEndEventReceived += OnAnimationEnd;
            Flinch();
            unit.PlayHurtSound();
        }
        unit.AddGenericHitFx(isStrong);
    }

    /// <summary>Ends with the animation or with the feedbacks; a look that has neither is done at once.</summary>
    void Flinch()
    {
        unit.SendTriggerToAnimator(isStrong ? Big : Small);
        animationRunning = true;
        var players = unit.GetHitFeedbacks(damageInfo.skillType);
        var longest = players.Count > 0 ? players.Max(player => player.TotalDuration) : 0;
        feedbacksDuration = longest > 0 ? longest + Patience : 0;
        SetCurrentFeedback(players, EndAnimation);
    }

    /// <summary>Another hit, while this one is still shown.</summary>
    public void addDamage(UnitDamageInfo next)
    {
        var wasStrong = isStrong;
        isStrong = animationRunning ? isStrong || IsStrong(next) : IsStrong(next);
        if (!unit.unitIsFreeze)
        {
            if (!animationRunning) Flinch();
            else if (isStrong && !wasStrong) unit.SendTriggerToAnimator(Big);
        }
        unit.AddGenericHitFx(IsStrong(next));
        unit.PlayHurtSound();
    }

    public override void Update()
    {
        // Who freezes in the middle of it stands still, and so would the battle.
        if (animationRunning && (unit.unitIsFreeze || feedbacksDuration > 0 && (feedbacksDuration -= World.Current.Clock.Delta) <= 0)) EndAnimation();
        if (!animationRunning) FinishState();
    }

    public override void OnLeaveState()
    {
        base.OnLeaveState();
        FinishState();
    }

    public override void OnExit()
    {
        if (listener is not null) listener.OnAnimationEndEventReceived -= OnAnimationEnd;
        base.OnExit();
    }

    void OnAnimationEnd(AnimatorState state)
    {
        if (state.Name is Small or Big) animationRunning = false;
    }

    void EndAnimation()
    {
        animationRunning = false;
        SetCurrentFeedback(null, null);
    }

    static bool IsStrong(UnitDamageInfo info) => info.strength == UnitDamageInfo.DamageStrength.STRONG;
}
