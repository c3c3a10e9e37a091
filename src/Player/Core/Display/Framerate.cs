namespace TinAndThread;

/// <summary>Measures how many frames a second the game shows, window after window.</summary>
public sealed class Framerate : Component
{
    static readonly GameLocal<State> state = new(() => new State());

    /// <summary>Length of a measuring window in seconds.</summary>
    public float range = 1;

    /// <summary>Frames outside of these durations are stalls or noise and don't count.</summary>
    public float minFrameTimeTreshold, maxFrameTimeTreshold = 0.5f;

    double lastFrame;

    /// <summary>At the end of each window.</summary>
    public static event Action? OnFPSUpdate
    {
        add => state.Value.Updated += value;
        remove => state.Value.Updated -= value;
    }

    public static float Range => state.Value.Range;
    public static float FPS => Ratio(state.Value.Frames, state.Value.Time);

    /// <summary>Milliseconds a frame.</summary>
    public static float FPSTime => Ratio(state.Value.Time, state.Value.Frames) * 1000;
    public static float AverageFPS => Ratio(state.Value.Sum, state.Value.Windows);

    protected override void OnCreated() => (state.Value.Range, state.Value.Time, state.Value.Frames) = (range, 0, 0);

    protected override void OnEnabled() => lastFrame = Clock.RealTime;

    protected override void OnFrame()
    {
        var now = state.Value;
        var duration = (float)(Clock.RealTime - lastFrame);
        lastFrame = Clock.RealTime;
        if (duration > minFrameTimeTreshold && duration < maxFrameTimeTreshold)
        {
            now.Frames++;
            now.Time += duration;
        }
        if (now.Time <= range) return;
        now.Sum += FPS;
        now.Windows++;
        now.Updated?.Invoke();
        now.Time %= range;
        now.Frames = 0;
    }

    /// <summary>Before anything was measured: 0.</summary>
    static float Ratio(float value, float by) => by == 0 ? 0 : value / by;

    sealed class State
    {
        public float Range = 1, Time, Sum;
        public int Frames, Windows;
        public Action? Updated;
    }
}
