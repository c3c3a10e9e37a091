/*
 * Listens to SceneFieldManager from start to destruction and passes each visit to TrackingManager,
 * as a popup or as a screen.
 */
namespace TinAndThread;

/// <summary>Notes which screens the player opens.</summary>
public sealed class ScreenTracking : Component
{
    protected override void OnStarted()
    {
        if (SceneFieldManager.GetInstance() is { } screens) screens.ScreenVisited += Note;
    }

    protected override void OnDestroyed()
    {
        // Note is static, so a handler left behind would go on noting, and the next component
        // would double each visit.
        if (SceneFieldManager.GetInstance() is { } screens) screens.ScreenVisited -= Note;
    }

    static void Note(ScreenVisit visit)
    {
        if (visit.IsPopup) TrackingManager.TrackPopup(visit.Screen, TrackingManager.UiActionType.OPEN, visit.History);
        else TrackingManager.TrackScreenVisit(visit.Screen, TrackingManager.UiActionType.OPEN, visit.History);
    }
}
