namespace TinAndThread;

/// <summary>Padding as fractions of a layout's own size.</summary>
public sealed class UIRectOffset(float left, float right, float top, float bottom)
{
    readonly float[] rect = [left, right, top, bottom];

    public UIRectOffset() : this(0, 0, 0, 0) { }
    public UIRectOffset(float horizontal, float vertical) : this(horizontal, horizontal, vertical, vertical) { }

    public float left => rect[0];
    public float right => rect[1];
    public float top => rect[2];
    public float bottom => rect[3];
    public float horizontal => left + right;
    public float vertical => top + bottom;

    /// <summary>Left or top, by axis.</summary>
    public float GetOffset(int axis) => rect[2 * axis];
    public float GetOppositeOffset(int axis) => rect[2 * axis + 1];
    public float GetCombined(int axis) => GetOffset(axis) + GetOppositeOffset(axis);

    internal UIRectOffset With(int index, float value)
    {
        var changed = new UIRectOffset(left, right, top, bottom);
        changed.rect[index] = value;
        return changed;
    }
}
