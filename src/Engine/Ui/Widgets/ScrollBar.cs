/*
 * Shows a scroll view's position as a handle and writes it back when dragged. The position itself
 * is kept only in the view: OnLateFrame reads it anew and sets the handle's anchors, while a drag
 * changes View.Position through Value and leaves the handle to the next late frame.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows where a scroll view stands, and moves it when dragged. Hides while everything fits.</summary>
public class ScrollBar : Control, IDragged
{
    const float ShortestHandle = 64;

    bool isNeeded = true;

    public required ScrollView View { get; init; }
    public required Image Handle { get; init; }
    public bool IsAcross { get; init; }

    /// <summary>0 = the beginning of the content, 1 = its end.</summary>
    public float Value
    {
        get => Farthest > 0 ? View.Position[Axis] / Farthest : 0;
        set
        {
            var position = View.Position;
            position[Axis] = Math.Clamp(value, 0, 1) * Farthest;
            View.Position = position;
        }
    }

    public override bool TakesFocus => false;

    /// <summary>Called when the content outgrows its view or fits again.</summary>
    protected virtual void OnNeedChanged(bool isNeeded) { }

    int Axis => IsAcross ? 0 : 1;
    float Farthest => View.Farthest[Axis];

    protected override void OnLateFrame()
    {
        if (isNeeded != Farthest > 0.5f)
        {
            isNeeded = !isNeeded;
            this.Group().Opacity = isNeeded ? 1 : 0;
            OnNeedChanged(isNeeded);
        }
        if (!isNeeded) return;
        // A view of 200 on a content of 2000 gives 0.1, but on a bar of 200 the shortest handle is
        // 64 / 200 = 0.32. At Value 0.5 it spans 0.34 to 0.66; past an elastic end the clamps
        // shorten it.
        var shown = MathF.Max(View.Rect.Size[Axis] / View.Content.Size[Axis], ShortestHandle / MathF.Max(1, Rect.Size[Axis]));
        var start = Value * (1 - shown);
        var (from, to) = IsAcross
            ? (new Vector2(Math.Clamp(start, 0, 1), 0), new Vector2(Math.Clamp(start + shown, 0, 1), 1))
            : (new Vector2(0, Math.Clamp(start, 0, 1)), new Vector2(1, Math.Clamp(start + shown, 0, 1)));
        Handle.Rect.SetAnchors(from, to);
    }

    bool IDragged.WantsDrag(Vector2 moved) => isNeeded;
    void IDragged.OnDragBegan(Finger finger) { }
    void IDragged.OnDragEnded(Finger finger) { }

    void IDragged.OnDragged(Finger finger)
    {
        var moved = Rect.ToLocal(finger.Position) - Rect.ToLocal(finger.Position - finger.Delta);
        // With a view of 200, a content of 800 and a bar of 200, way is 150, so a drag of 75 adds
        // 0.5.
        var way = Rect.Size[Axis] * (1 - View.Rect.Size[Axis] / View.Content.Size[Axis]);
        if (way > 0) Value += moved[Axis] / way;
    }
}
