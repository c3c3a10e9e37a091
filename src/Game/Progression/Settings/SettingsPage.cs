namespace TinAndThread;

/// <summary>A page of the settings: all of it fits on the panel.</summary>
public class SettingsPage : UiBehaviour, ITabPanel
{
    public float ScrollValue => 1;
    public void Open(float scrollValue) => Object.IsActive = true;
    public void Close() => Object.IsActive = false;
}
