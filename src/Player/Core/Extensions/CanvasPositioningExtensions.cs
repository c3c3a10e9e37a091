using System.Numerics;

namespace TinAndThread;

public static class CanvasPositioningExtensions
{
    /// <summary>Where a place of the scene lies on a canvas, from the middle of the canvas and in its units.</summary>
    public static Vector2 ScreenPosition(this Camera camera, RectTransform canvasTransform, Vector2 position)
    {
        var screen = World.Current.Screen;
        return (camera.ToScreen(position) / new Vector2(screen.Width, screen.Height) - new Vector2(0.5f)) * canvasTransform.Size;
    }
}
