using System.Numerics;

namespace Engine;

/// <summary>Keeps its rectangle inside the part of the window that no notch or rounded corner covers.</summary>
public sealed class SafeArea : UiBehaviour
{
    protected override void OnCreated()
    {
        World.Current.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroyed() => World.Current.Screen.Resized -= Fit;

    void Fit()
    {
        var screen = World.Current.Screen;
        var size = new Vector2(screen.Width, screen.Height);
        Rect.SetAnchors(new Vector2(screen.SafeArea.Left, screen.SafeArea.Top) / size, new Vector2(screen.SafeArea.Right, screen.SafeArea.Bottom) / size);
        Rect.SetOffsets(default, default);
    }
}
