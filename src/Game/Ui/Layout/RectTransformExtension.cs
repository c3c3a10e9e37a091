using System.Numerics;

namespace TinAndThread;

/// <summary>Places rectangles by fractions of their parents. Axis 0 = across, 1 = down.</summary>
public static class RectTransformExtension
{
    /// <summary>Fills the anchor box exactly.</summary>
    public static void Place(RectTransform rect, Vector2 anchorMin, Vector2 anchorMax)
    {
        rect.SetAnchors(anchorMin, anchorMax);
        rect.SetOffsets(default, default);
    }

    /// <summary>Along one axis only.</summary>
    public static void Place(RectTransform rect, int axis, Vector2 anchor)
    {
        Move(rect, axis, anchor);
        rect.SetOffsets(SetAxis(rect.OffsetMin, axis, 0), SetAxis(rect.OffsetMax, axis, 0));
    }

    /// <summary>Changes the anchors of one axis and leaves the distances to them.</summary>
    public static void Move(RectTransform rect, int axis, Vector2 anchor) =>
        rect.SetAnchors(SetAxis(rect.AnchorMin, axis, anchor.X), SetAxis(rect.AnchorMax, axis, anchor.Y));

    public static Vector2 SetAxis(Vector2 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }
}
