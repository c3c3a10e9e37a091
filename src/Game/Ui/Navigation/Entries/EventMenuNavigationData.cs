namespace TinAndThread;

/// <summary>A screen of an event.</summary>
public sealed class EventMenuNavigationData(ScreenType screenType, EventData eventData, bool justStarted) : NavigationLayerData(SceneType.MENU, screenType)
{
    public EventData eventData = eventData;

    /// <summary>The event was entered just now and begins with its dialog.</summary>
    public bool justStarted = justStarted;
}
