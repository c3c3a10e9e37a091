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
            unit.SendTriggerToAnimator(isStrong ? Big : Small);
            listener = unit.GetUnitAnimationEventListener();
            if (listener is not null) listener.OnAnimationEndEventReceived += OnAnimationEnd;
            animationRunning = true;
            var players = unit.GetHitFeedbacks(damageInfo.skillType);
            var longest = players.Count > 0 ? players.Max(player => player.TotalDuration) : 0;
            feedbacksDuration = longest > 0 ? longest + Patience : 0;
            SetCurrentFeedback(players, EndAnimation);
            unit.PlayHurtSound();
        }
        unit.AddGenericHitFx(isStrong);
    }

    /// <summary>Another hit, while this one is still shown.</summary>
    public void addDamage(UnitDamageInfo next)
    {
        var wasStrong = isStrong;
        isStrong = animationRunning ? isStrong || IsStrong(next) : IsStrong(next);
        if (!unit.unitIsFreeze && (!animationRunning || isStrong && !wasStrong))
        {
            unit.SendTriggerToAnimator(isStrong ? Big : Small);
            animationRunning = true;
        }
        unit.AddGenericHitFx(IsStrong(next));
        unit.PlayHurtSound();
    }

    public override void Update()
    {
        if (animationRunning && feedbacksDuration > 0 && (feedbacksDuration -= World.Current.Clock.Delta) <= 0) EndAnimation();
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
