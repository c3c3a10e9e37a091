namespace TinAndThread;

public sealed class UnitStateResurrect : StateMachineState
{
    bool animationRunning;

    public override void OnEnter()
    {
        base.OnEnter();
        unit.Object.IsActive = true;
        if (unit.GetVisualConfig() is { } look) look.Object.IsActive = true;
        animationRunning = true;
        SetCurrentFeedback(unit.GetResurrectAnim(), OnResurrectAnimationDone);
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }

    void OnResurrectAnimationDone()
    {
        unit.ShowUnit();
        animationRunning = false;
    }
}
