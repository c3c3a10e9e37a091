/*
 * Moves a unit to a point at a given speed. Init works out the duration from the flat distance,
 * and Update calls MoveOneStep until the unit is there, unless a feedback is holding it. Depth is
 * kept apart as an amount still to go. At the instant speed or above, OnEnter arrives and exits
 * without any step.
 */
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
public sealed class UnitStateMoveTo : StateMachineState
{
    /// <summary>From this speed on the unit is there at once.</summary>
    public const float INSTANT_SPEED_VALUE = 10000;

    const float CloseEnough = 0.01f;

    Vector2 sourcePoint, targetPoint;
    float speed, direction, smoothTime, curTime;

    /// <summary>Still to go towards the viewer. A cut-in may bring the whole unit nearer meanwhile.</summary>
    float depthLeft;
    bool isMirrored;

    bool IsInstant => speed >= INSTANT_SPEED_VALUE;

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        var move = (UnitStateMoveToParameters)parameters;
        (speed, direction) = (move.speed, move.direction);
        (sourcePoint, targetPoint) = (Flat(unit.Position), Flat(move.targetPoint));
        depthLeft = move.targetPoint.Z - unit.Position.Z;
        // A distance of 10 at speed 5 takes 2 seconds; depth does not count. A speed of 0 or less
        // gives 0, so Share is 1 and the first step arrives.
        smoothTime = speed > 0 ? Vector2.Distance(sourcePoint, targetPoint) / speed : 0;
    }

    public override void OnEnter()
    {
        // base.OnEnter is not called in this state, so the flag is set here.
        stateRunning = true;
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
        // While a prepare or end feedback plays, curTime stands still too, so the unit does not
        // jump ahead afterwards.
        if (!feedbackEndIsPlaying && !prepareIsPlaying && MoveOneStep()) base.OnExit();
    }

    public override void OnExit()
    {
        if (isMirrored) Mirror();
        base.OnExit();
    }

    bool MoveOneStep()
    {
        var before = Share;
        curTime += World.Current.Clock.Delta;
        // Takes the share of the remaining depth that fits this step. Of 8 in all, 4 are left at
        // half way; going on to 0.75 takes 0.25 / 0.5 of them, so 2. The check for 1 avoids a
        // division by zero.
        var step = before >= 1 ? depthLeft : depthLeft * (Share - before) / (1 - before);
        MoveTo(Vector2.Lerp(sourcePoint, targetPoint, Share), step);
        if (Vector2.Distance(Flat(unit.Position), targetPoint) >= CloseEnough) return false;
        Arrive();
        return true;
    }

    void Arrive()
    {
        unit.SendFloatParameterToAnimator("Speed", 0);
        // Lands exactly on the target and uses up the remaining depth, whatever the last step left
        // over.
        MoveTo(targetPoint, depthLeft);
    }

    float Share => smoothTime > 0 ? Math.Clamp(curTime / smoothTime, 0, 1) : 1;

    void MoveTo(Vector2 place, float nearer)
    {
        // X and Y are set, but Z is only added to, so a shift in depth made by others meanwhile is
        // kept.
        unit.Position = new Vector3(place, unit.Position.Z + nearer);
        depthLeft -= nearer;
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    void Mirror()
    {
        if (direction >= 0 || unit.GetUnitGraphObject() is not { } graph) return;
        // With -1 a second call undoes the first: a scale of 0.8 becomes -0.8, then 0.8 again.
        // isMirrored tells OnExit whether that is due.
        graph.Transform.ScaleX *= direction;
        unit.FixNegativeBBox();
        isMirrored = !isMirrored;
    }
}
