namespace TinAndThread;

/// <summary>Notes that the game was opened.</summary>
public sealed class AttributionObjectScript : Component
{
    protected override void OnStarted() => TrackingManager.AppOpenEvent();
}
