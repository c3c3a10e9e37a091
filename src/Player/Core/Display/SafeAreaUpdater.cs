using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Tells the interface which part of the screen nothing covers, as fractions of it, and when that changes.</summary>
public sealed class SafeAreaUpdater : Component
{
    static readonly GameLocal<State> state = new(() => new State());
    (int Width, int Height, SKRect Area) last;

    /// <summary>The corner next to 0,0: the upper left one.</summary>
    public static Vector2 AnchorMin => state.Value.Min;
    public static Vector2 AnchorMax => state.Value.Max;

    static ScreenInfo Screen => World.Current.Screen;

    protected override void OnStarted()
    {
        Compute();
        this.Hears([Notification.Type.APPLICATION_RESUME], OnFrame);
    }

    protected override void OnFrame()
    {
        if (last != (Screen.Width, Screen.Height, Screen.SafeArea)) Compute();
    }

    void Compute()
    {
        last = (Screen.Width, Screen.Height, Screen.SafeArea);
        var size = new Vector2(Screen.Width, Screen.Height);
        state.Value.Min = new Vector2(Screen.SafeArea.Left, Screen.SafeArea.Top) / size;
        state.Value.Max = new Vector2(Screen.SafeArea.Right, Screen.SafeArea.Bottom) / size;
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.SAFE_AREA_CHANGED), forced: true);
    }

    sealed class State
    {
        public Vector2 Min, Max = Vector2.One;
    }
}
