namespace TinAndThread;

/// <summary>Lets a developer raise ten events of a shooter level with the number keys.</summary>
public sealed class TenShooterGameEvents : Component
{
    public string[] eventNames = [.. Enumerable.Range(0, 10).Select(i => $"Event{i}")];

    protected override void OnFrame()
    {
        for (var i = 0; i < Math.Min(10, eventNames.Length); i++)
        {
            if (!World.Current.Input.IsPressed(Key.D0 + i)) continue;
            Log.Info($"Triggering event: {eventNames[i]}");
            GameEventChannel.Raise(new NamedGameEvent(eventNames[i]));
        }
    }
}
