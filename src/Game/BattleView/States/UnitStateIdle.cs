namespace TinAndThread;

/// <summary>Lies below all other states for the whole life of a unit.</summary>
public sealed class UnitStateIdle : StateMachineState
{
    public override void OnPrepareEnd()
    {
        prepareIsPlaying = false;
        SetCurrentFeedback(unitStateFeedbacks?.currentState, null);
    }

    public override void OnLeaveState()
    {
        base.OnLeaveState();
        if (useFeedbacks) SetCurrentFeedback(unitStateFeedbacks!.endState, null);
    }

    public override void OnBackToState()
    {
        base.OnBackToState();
        // Who has had its turn is grey while it stands there.
        unit.RefreshHasPlayedGrayState(false);
        if (useFeedbacks) PrepareFeedback();
    }

    public override void OnExit() => Log.Warning($"Unit {unit.Object?.Name} is leaving its idle state. Should not happen");
}
