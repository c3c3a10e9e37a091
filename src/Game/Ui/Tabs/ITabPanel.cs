namespace TinAndThread;

/// <summary>The page that a tab opens.</summary>
public interface ITabPanel
{
    /// <summary>Where it is scrolled to; 1 is the top.</summary>
    float ScrollValue { get; }
    void Open(float scrollValue);
    void Close();
}
