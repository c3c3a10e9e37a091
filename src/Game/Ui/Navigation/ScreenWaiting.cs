namespace TinAndThread;

/// <summary>For tests and the gallery, which play the game without a window.</summary>
public static class ScreenWaiting
{
    /// <summary>Steps the game until a screen is open and nothing is drawn before it any more.</summary>
    public static void AwaitScreen(this HeadlessHost host) => host.Until(static () => SceneFieldManager.IsAtRest, "the next screen", 1200);
}
