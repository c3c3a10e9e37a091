namespace TinAndThread;

public sealed class UnitStateDying : StateMachineState
{
    bool animationRunning;

    public override void OnEnter()
    {
        base.OnEnter();
        if (unit.GetDyingFeedbacks() is not { Count: > 0 } players) return;
        animationRunning = true;
        unit.ResetToOriginalVisual(false);
        SetCurrentFeedback(players, () => animationRunning = false);
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }
}
