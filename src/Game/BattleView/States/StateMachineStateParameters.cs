namespace TinAndThread;

/// <summary>What a request hands to the new state. The feedback set is read again whenever the unit changes its look.</summary>
public class StateMachineStateParameters : IDisposable
{
    public delegate UnitStateMultipleFeedbacks? StateFeedbackUpdater();

    readonly StateFeedbackUpdater? updater;

    public StateMachineStateParameters(Unit unit, StateFeedbackUpdater? updater = null)
    {
        (this.unit, this.updater) = (unit, updater);
        if (updater is null) return;
        unitStateFeedbacks = updater();
        unit.OnCurrentVisualConfigChange += OnVisualConfigChange;
    }

    public readonly Unit unit;
    public UnitStateMultipleFeedbacks? unitStateFeedbacks;
    public event Action? onFeedbackChange;

    public void OnVisualConfigChange()
    {
        if (updater is null) return;
        unitStateFeedbacks = updater();
        onFeedbackChange?.Invoke();
    }

    public void Dispose()
    {
        unit.OnCurrentVisualConfigChange -= OnVisualConfigChange;
        onFeedbackChange = null;
    }
}
