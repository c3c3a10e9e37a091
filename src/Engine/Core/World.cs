using SkiaSharp;

namespace Engine;

/// <summary>The fixed order of one frame.</summary>
public enum FramePhase { Input, Starts, Steps, Routines, Motion, LateSteps, Layout }

/// <summary>
/// One running game: its clock, scenes, assets and everything that lives in them.
/// Hosts step it and let it draw; a test may run many side by side.
/// </summary>
public sealed partial class World
{
    [ThreadStatic] static World? current;

    readonly List<Action>[] phases = [.. Enum.GetValues<FramePhase>().Select(_ => new List<Action>())];
    readonly SortedList<int, Action<SKCanvas>> layers = [];
    readonly Lifecycle lifecycle;
    object?[] locals = new object?[64];

    public World(Clock? clock = null, Preferences? preferences = null)
    {
        Clock = clock ?? new Clock();
        Preferences = preferences ?? new Preferences();
        lifecycle = new Lifecycle(this);
        current = this;
        Input = new Input(this);
        Scenes = new Scenes(this);
        Assets = new Assets(this);
        Every(FramePhase.Starts, lifecycle.Starts);
        Every(FramePhase.Steps, lifecycle.Steps);
        Every(FramePhase.Routines, lifecycle.Routines);
        Every(FramePhase.LateSteps, lifecycle.LateSteps);
    }

    /// <summary>The game that runs on this thread.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No game runs on this thread.");
    public static bool IsRunning => current is not null;

    public Clock Clock { get; }
    public Preferences Preferences { get; }
    public Log Log { get; } = new();
    public Input Input { get; }
    public Scenes Scenes { get; }
    public Assets Assets { get; }
    public Content Content { get; } = new();
    public ScreenInfo Screen { get; } = new();

    /// <summary>True while the window is hidden: the host does not step the game.</summary>
    public bool IsPaused { get; private set; }
    public bool HasQuit { get; private set; }
    public event Action<bool>? PauseChanged;
    public event Action? Quitting;

    /// <summary>Whoever keeps what can be loaded again should let it go.</summary>
    public event Action? MemoryRanLow;

    /// <summary>Whoever keeps something of earlier frames gives it back, between two frames that nobody sees.</summary>
    public event Action? Tidying;

    /// <summary>Again and again while the window is hidden and no frames run.</summary>
    public event Action? Idling;

    /// <summary>Shows a title and a text outside of the window; none where nothing can.</summary>
    public Action<string, string>? ShowNotice { get; set; }

    /// <summary>Puts a text where other programs can paste it; none where nothing can.</summary>
    public Action<string>? CopyText { get; set; }

    /// <summary>Makes this the game of the calling thread, for hosts that run several.</summary>
    public void Enter() => current = this;

    /// <summary>Runs a system in its phase of each frame, in order of registration.</summary>
    public void Every(FramePhase phase, Action step) => phases[(int)phase].Add(step);

    /// <summary>Draws in ascending order; cameras draw at 0, interface canvases at 100.</summary>
    public void Drawing(int order, Action<SKCanvas> draw) => layers.Add(order, draw);

    public void Step(double seconds)
    {
        Enter();
        Clock.Step(seconds);
        foreach (var phase in phases)
            for (var i = 0; i < phase.Count; i++)
                Guard(phase[i], "frame");
        lifecycle.Destroys();
    }

    public void Draw(SKCanvas canvas)
    {
        Enter();
        for (var i = 0; i < layers.Count; i++) layers.Values[i](canvas);
    }

    public void Pause(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        foreach (var listener in Delegate.EnumerateInvocationList(PauseChanged)) Guard(() => listener(paused), "pause");
        if (paused) Preferences.Flush();
    }

    public void Idle() => Tell(Idling, "idle");

    public void ReportLowMemory()
    {
        Tell(MemoryRanLow, "memory");
        Pictures.ForgetUnseen();
    }

    /// <summary>Bytes that the game holds, pictures among them.</summary>
    public static long MemoryUse => Environment.WorkingSet;

    /// <summary>Gives the memory of places that have been left back to the system. Takes a moment, so only while the screen is dark.</summary>
    public void Tidy()
    {
        // Without a window there are no such frames.
        if (Tidying is null) return;
        Tell(Tidying, "tidying");
        // The pixels of pictures go when the collector has found their small objects.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        SystemMemory.ReturnFree();
    }

    public void Quit()
    {
        if (HasQuit) return;
        HasQuit = true;
        Tell(Quitting, "quit");
        Preferences.Flush();
    }

    internal Lifecycle Life => lifecycle;

    internal void Write(LogLevel level, string text) => Log.Write(level, text, Clock.Frame);

    /// <summary>A fault in one object must not stop the frame of all others.</summary>
    internal void Guard(Action action, object where)
    {
        try { action(); }
        catch (Exception fault) { Write(LogLevel.Error, $"{where}: {fault}"); }
    }

    /// <summary>Everybody hears of it, whoever fails.</summary>
    void Tell(Action? listeners, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(listener, what);
    }

    internal object? Local(int slot) => slot < locals.Length ? locals[slot] : null;

    internal void SetLocal(int slot, object? value)
    {
        if (slot >= locals.Length) Array.Resize(ref locals, Math.Max(slot + 1, locals.Length * 2));
        locals[slot] = value;
    }
}
