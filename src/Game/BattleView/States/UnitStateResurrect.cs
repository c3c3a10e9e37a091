/*
 * Makes a unit and its look active and visible again, then plays the resurrect feedbacks, whose
 * callback lets the next Update finish the state.
 */
namespace TinAndThread;

public sealed class UnitStateResurrect : StateMachineState
{
    bool animationRunning;

    public override void OnEnter()
    {
        base.OnEnter();
        unit.Object.IsActive = true;
        if (unit.GetVisualConfig() is { } look) look.Object.IsActive = true;
        // Of a foe nothing was left to see.
        unit.ShowUnit();
        animationRunning = true;
        SetCurrentFeedback(unit.GetResurrectAnim(), () => animationRunning = false);
    }

    public override void Update()
    {
        if (!animationRunning) FinishState();
    }
}
