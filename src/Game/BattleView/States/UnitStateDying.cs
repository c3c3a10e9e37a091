namespace TinAndThread;

public sealed class UnitStateDying : StateMachineState
{
    bool animationRunning;

    /// <summary>Before it falls the unit is itself again: a change of look ends what a unit is doing.</summary>
    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        unit.ResetToOriginalVisual(false);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (unit.GetDyingFeedbacks() is not { Count: > 0 } players) return;
        animationRunning = true;
        SetCurrentFeedback(players, () => animationRunning = false);
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }
}
