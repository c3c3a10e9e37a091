using System.Numerics;

namespace TinAndThread;

/// <summary>Puts parts of the HUD where things of the scene are seen. They stand in a sheet over the whole window, at its upper left corner.</summary>
public static class HudPlacement
{
    const float Noticeable = 0.05f;

    /// <param name="room">What the part needs round its pivot to stay inside the picture; without it, it may leave with what it follows.</param>
    /// <param name="lift">How far it floats over that place.</param>
    public static void Follow(this RectTransform rect, Camera? camera, Vector2 scenePoint, Edges? room = null, float lift = 0)
    {
        if (camera is null) return;
        var place = camera.ToScreen(scenePoint) / Canvas.PixelsPerUnit;
        if (room is { } needed && rect.Parent is RectTransform { Width: > 0 } sheet)
            place = Vector2.Clamp(place, new(needed.Left, needed.Top), sheet.Size - new Vector2(needed.Right, needed.Bottom));
        place.Y -= lift;
        if (Vector2.DistanceSquared(place, rect.Position) > Noticeable) rect.Position = place;
    }

    /// <summary>Makes a part ready to follow: its pivot is the point that does.</summary>
    public static T Floating<T>(this T part, float pivotX = 0.5f, float pivotY = 0.5f) where T : Component
    {
        part.At(Align.TopLeft);
        ((RectTransform)part.Transform).Pivot = new Vector2(pivotX, pivotY);
        return part;
    }
}
