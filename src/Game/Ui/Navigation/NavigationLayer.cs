namespace TinAndThread;

/// <summary>Every screen: a menu that fills the window, or a popup above it.</summary>
public abstract class NavigationLayer : UiBehaviour
{
    protected NavigationLayerData data = null!;

    /// <summary>The entry that the screen was opened with; it carries the screen's arguments.</summary>
    public NavigationLayerData Data => data;

    public virtual void Init(NavigationLayerData navigationData) => data = navigationData;

    /// <summary>Takes the screen off its stack at once, because the navigation goes elsewhere.</summary>
    public abstract void TryForceDelete(bool autoFadeOut);

    protected static void Notify(string loca, params string[] inputs) => PopupManager.NotifyUserLoca(loca, inputs);
}
