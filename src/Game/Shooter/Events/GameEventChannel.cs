namespace TinAndThread;

/// <summary>Messages of the shooter mode, told by their type to whoever listens.</summary>
public static class GameEventChannel
{
    static readonly GameLocal<Dictionary<Type, Delegate>> listeners = new(() => []);

    public static void Listen<T>(Action<T> listener) =>
        listeners.Value[typeof(T)] = Delegate.Combine(listeners.Value.GetValueOrDefault(typeof(T)), listener);

    public static void Forget<T>(Action<T> listener)
    {
        if (Delegate.Remove(listeners.Value.GetValueOrDefault(typeof(T)), listener) is { } left) listeners.Value[typeof(T)] = left;
        else listeners.Value.Remove(typeof(T));
    }

    public static void Raise<T>(T message) => (listeners.Value.GetValueOrDefault(typeof(T)) as Action<T>)?.Invoke(message);
}

/// <summary>An event that only has a name.</summary>
public readonly record struct NamedGameEvent(string eventName);
