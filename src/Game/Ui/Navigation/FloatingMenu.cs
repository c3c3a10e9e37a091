using System.Numerics;

namespace TinAndThread;

/// <summary>A small menu beside the finger; it opens towards the middle of the screen.</summary>
public sealed class FloatingMenu : Component
{
    public required RectTransform container;
    Action? closeCallback;

    public void Open(Vector2 point, Vector2 targetPosition, Action? closeCallback)
    {
        this.closeCallback = closeCallback;
        var screen = World.Current.Screen;
        container.Pivot = new Vector2(point.X > screen.Width / 2f ? 1 : 0, point.Y > screen.Height / 2f ? 1 : 0);
        container.WorldPosition = targetPosition;
        Object.IsActive = true;
    }

    public void Close()
    {
        Object.IsActive = false;
        closeCallback?.Invoke();
    }
}
