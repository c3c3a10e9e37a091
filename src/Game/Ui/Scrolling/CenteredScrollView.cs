using System.Numerics;

namespace TinAndThread;

/// <summary>The bar of a view whose content stands in the middle as long as it fits.</summary>
public sealed class CenteredScrollView : ScrollBar
{
    public required ScrollView scroll;
    public Axis axis = Axis.VERTICAL;

    /// <summary>Of the content while it scrolls.</summary>
    public Vector2 notCenteredAnchor;
    public float notCenteredPivot;

    /// <summary>For a list that is read across.</summary>
    public static CenteredScrollView Across(ScrollView view)
    {
        var handle = Ui.Piece(Kit.ScrollHandle).Fill(2);
        return Ui.Make(new CenteredScrollView { View = view, scroll = view, axis = Axis.HORIZONTAL, Handle = handle, IsAcross = true },
            [handle], new Image { Piece = Kit.ScrollTrack, TakesFingers = true, Reach = 16 }).Height(18);
    }

    public void Replace(float pivot, Vector2 anchor)
    {
        var (content, along) = (scroll.Content, (int)axis);
        var length = content.Size[along];
        content.Pivot = Set(content.Pivot, along, pivot);
        RectTransformExtension.Move(content, along, anchor);
        content.Position = Set(content.Position, along, 0);
        content.Size = Set(content.Size, along, length);
    }

    public static Vector2 Set(Vector2 vector, int axis, float value) => RectTransformExtension.SetAxis(vector, axis, value);

    protected override void OnStarted()
    {
        Layout.RebuildNow(scroll.Content);
        OnNeedChanged(scroll.Farthest[(int)axis] > 0);
    }

    protected override void OnNeedChanged(bool isNeeded)
    {
        if (isNeeded) Replace(notCenteredPivot, notCenteredAnchor);
        else Replace(0.5f, new Vector2(0.5f));
    }
}
