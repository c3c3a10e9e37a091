namespace TinAndThread;

/// <summary>Every screen: a menu that fills the window, or a popup above it.</summary>
public abstract class NavigationLayer : UiBehaviour
{
    protected NavigationLayerData data = null!;
    double changedAt;

    /// <summary>The entry that the screen was opened with; it carries the screen's arguments.</summary>
    public NavigationLayerData Data => data;

    /// <summary>The second click of a double click neither buys nor closes what the first one has brought.</summary>
    protected bool IsSettled => HasStood(SettlingTime);
    protected virtual float SettlingTime => 0.35f;

    protected bool HasStood(float seconds) => Clock.UnscaledTime - changedAt > seconds;

    /// <summary>From now on something else lies under the finger.</summary>
    protected void Unsettle() => changedAt = Clock.UnscaledTime;

    public virtual void Init(NavigationLayerData navigationData) => data = navigationData;

    /// <summary>Takes the screen off its stack at once, because the navigation goes elsewhere.</summary>
    public abstract void TryForceDelete(bool autoFadeOut);

    protected static void Notify(string loca, params string[] inputs) => PopupManager.NotifyUserLoca(loca, inputs);
}
