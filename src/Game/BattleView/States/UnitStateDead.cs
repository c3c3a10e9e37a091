namespace TinAndThread;

/// <summary>The unit lies there until it has hit points again.</summary>
public sealed class UnitStateDead : StateMachineState
{
    bool isLeaving;

    public override void PrepareFeedback()
    {
        prepareIsPlaying = true;
        SetCurrentFeedback(unitStateFeedbacks?.prepareState, null);
    }

    public override void OnLeaveState()
    {
        base.OnLeaveState();
        if (!unit.IsVisuallyDead()) FinishState();
    }

    public override void OnBackToState()
    {
        base.OnBackToState();
        if (!unit.IsVisuallyDead()) FinishState();
    }

    /// <summary>A unit that has hit points again gets up, also when the blow that fells it anew is already decided: that blow waits until it stands. Nobody waits for one that was brought back and has fallen again before it stood.</summary>
    public override void Update()
    {
        if (unit.IsVisuallyDead()) BattleRunner.instance?.RemoveUnitToResurrect(unit);
        else unit.GoToResurrectState();
        if (isLeaving || unit.canBeSkeleton || !unit.IsVisuallyDead() || unit.slotSelecter?.unitSlot?.unit is not null) return;
        // For the rules the place is free.
        isLeaving = true;
        BattleRunner.instance?.AddUnitToBeDestroyed(unit);
    }
}
