using System.Collections;

namespace TinAndThread;

/// <summary>Starts the online services of an edition that has some. When that fails it may be tried again.</summary>
public sealed class InitializeEngineServices : Component
{
    sealed class Progress
    {
        public bool Initialized, Initializing;
        public Action? OnInitialized;
    }

    static readonly GameLocal<Progress> progress = new(() => new Progress());

    public string environment = "development";

    /// <summary>Connects to the services of the named environment. Playing alone needs none.</summary>
    public Func<string, Task> connect = static _ => Task.CompletedTask;

    public static bool Initialized => progress.Value.Initialized;

    /// <summary>Raised once, when the services run.</summary>
    public static event Action OnInitialized
    {
        add => progress.Value.OnInitialized += value;
        remove => progress.Value.OnInitialized -= value;
    }

    public void Init(string server)
    {
        if (progress.Value is { Initialized: true } or { Initializing: true }) return;
        progress.Value.Initializing = true;
        if (server == "prod") environment = "production";
        StartRoutine(Connect());
    }

    IEnumerator Connect()
    {
        var connecting = Start();
        try
        {
            yield return Wait.Until(() => connecting.IsCompleted);
        }
        finally
        {
            progress.Value.Initializing = false;
        }
        if (connecting.IsCompletedSuccessfully)
        {
            progress.Value.Initialized = true;
            progress.Value.OnInitialized?.Invoke();
        }
        else Log.Error($"The online services did not start: {connecting.Exception?.GetBaseException().Message}");

        async Task Start() => await connect(environment);
    }
}
