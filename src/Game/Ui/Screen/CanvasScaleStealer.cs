using System.Numerics;

namespace TinAndThread;

/// <summary>Makes a sheet in the scene as large as what the camera shows.</summary>
public sealed class CanvasScaleStealer : UiBehaviour
{
    public required RectTransform sourceCanvas;
    float previousScale;
    Vector2 previousRect, baseSize;

    protected override void OnStarted()
    {
        baseSize = Rect.Size;
        UpdateScale();
    }

    protected override void OnLateFrame() => UpdateScale();

    /// <summary>Halfway between fitting the width and fitting the height.</summary>
    public void UpdateScale()
    {
        if (Camera.Main is not { } camera) return;
        var shown = new Vector2(camera.Area.Width, camera.Area.Height) / camera.PixelsPerUnit;
        var scale = (shown.X / baseSize.X + shown.Y / baseSize.Y) / 2;
        if (scale != previousScale) Rect.Scale = new Vector2(previousScale = scale);
        if (Vector2.DistanceSquared(sourceCanvas.Size, previousRect) < 1e-10f) return;
        Rect.Size = previousRect = sourceCanvas.Size;
    }
}
