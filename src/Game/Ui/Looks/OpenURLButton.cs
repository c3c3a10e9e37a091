namespace TinAndThread;

/// <summary>Shows a page of the web outside of the game.</summary>
public sealed class OpenURLButton : Component
{
    public void OpenURL(string url) => Links.Open(url);
}
