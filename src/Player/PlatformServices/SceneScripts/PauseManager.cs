namespace TinAndThread;

/// <summary>The key P stops the game's time and lets it go on at its usual speed.</summary>
public sealed class PauseManager : Component
{
    public bool isPaused;

    protected override void OnFrame()
    {
        if (!World.Current.Input.IsPressed(Key.P)) return;
        isPaused = !isPaused;
        Clock.Scale = isPaused ? 0 : 1;
        Log.Info($"Paused: {isPaused}");
    }
}
