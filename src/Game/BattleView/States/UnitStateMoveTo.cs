using System.Numerics;

namespace TinAndThread;

/// <param name="speed">Units of the scene in a second.</param>
/// <param name="direction">-1 lets the unit look the other way while it moves.</param>
public sealed class UnitStateMoveToParameters(Unit unit, StateMachineStateParameters.StateFeedbackUpdater updater, Vector3 targetPoint, float speed, float direction = 1)
    : StateMachineStateParameters(unit, updater)
{
    public readonly Vector3 targetPoint = targetPoint;
    public readonly float speed = speed, direction = direction;
}

/// <summary>The unit goes somewhere: before its target, or back to its place.</summary>
public sealed class UnitStateMoveTo : StateMachineState, IUltimateSkillCinematicListener
{
    /// <summary>From this speed on the unit is there at once.</summary>
    public const float INSTANT_SPEED_VALUE = 10000;

    const float CloseEnough = 0.01f;

    Vector3 sourcePoint, targetPoint;
    float speed, direction, smoothTime, curTime;
    bool feedbackEndIsPlayed, isMirrored;

    bool IsInstant => speed >= INSTANT_SPEED_VALUE;

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        var move = (UnitStateMoveToParameters)parameters;
        (sourcePoint, targetPoint, speed, direction) = (unit.Position, move.targetPoint, move.speed, move.direction);
        smoothTime = speed > 0 ? Vector3.Distance(sourcePoint, targetPoint) / speed : 0;
    }

    public override void OnEnter()
    {
        stateRunning = true;
        unit.Cinematic?.AddUltimateSkillCinematicListener(this);
        if (IsInstant)
        {
            Arrive();
            OnExit();
            return;
        }
        Mirror();
        unit.SendFloatParameterToAnimator("Speed", 1);
        if (useFeedbacks) PrepareFeedback();
    }

    public override void OnPrepareEnd()
    {
        prepareIsPlaying = false;
        SetCurrentFeedback(unitStateFeedbacks?.currentState, null);
    }

    public override void Update()
    {
        if (feedbackEndIsPlayed || prepareIsPlaying || !MoveOneStep()) return;
        if (!useFeedbacks) FinishState();
        else
        {
            feedbackEndIsPlayed = true;
            SetCurrentFeedback(unitStateFeedbacks!.endState, FinishState);
        }
    }

    public override void OnExit()
    {
        unit.Cinematic?.RemoveUltimateSkillCinematicListener(this);
        if (isMirrored) Mirror();
        base.OnExit();
    }

    public override void FinishState()
    {
        base.FinishState();
        feedbackEndIsPlayed = false;
    }

    public void OnUltimateSkillCinematicStart(float fadeAnimDuration) { }
    public void OnUltimateSkillCinematicEndAnimationStart(float fadeAnimDuration) => Shift(UltimateSkillCinematicController.Z_SHIFT);
    public void OnUltimateSkillCinematicEnd() => Shift(-UltimateSkillCinematicController.Z_SHIFT);

    bool MoveOneStep()
    {
        curTime += World.Current.Clock.Delta;
        unit.Position = Vector3.Lerp(sourcePoint, targetPoint, smoothTime > 0 ? Math.Clamp(curTime / smoothTime, 0, 1) : 1);
        if (Vector3.Distance(unit.Position, targetPoint) >= CloseEnough) return false;
        Arrive();
        return true;
    }

    void Arrive()
    {
        unit.SendFloatParameterToAnimator("Speed", 0);
        unit.Position = targetPoint;
    }

    void Mirror()
    {
        if (direction >= 0 || unit.GetUnitGraphObject() is not { } graph) return;
        graph.Transform.ScaleX *= direction;
        unit.FixNegativeBBox();
        isMirrored = !isMirrored;
    }

    void Shift(float depth)
    {
        sourcePoint.Z += depth;
        targetPoint.Z += depth;
    }
}
