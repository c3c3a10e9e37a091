using System.Numerics;

namespace TinAndThread;

/// <summary>A grid whose last line, when it is short, is aligned by itself.</summary>
public sealed class CenteredGridLayout : GridLayout
{
    public override void SetLayoutVertical()
    {
        base.SetLayoutVertical();
        if (Members.Count == 0) return;
        var axis = StartAxis;
        var line = Members[^1].Position[1 - axis];
        var last = Members.Where(child => MathF.Abs(child.Position[1 - axis] - line) < 0.5f).ToList();
        var start = Start(axis, Length(axis, last.Count));
        var now = last.Min(child => child.Position[axis] - child.Pivot[axis] * child.Size[axis]);
        foreach (var child in last)
        {
            var place = child.Position;
            place[axis] += start - now;
            child.Position = place;
        }
    }
}

/// <summary>Switches a grid between looks that its template prepared.</summary>
public sealed class GridLayoutModifier : Component
{
    public required GridLayout grid;
    public List<Edges> paddingList = [];
    public List<Vector2> spacingList = [], cellSizeList = [];

    public void SetPadding(int id) => grid.Padding = paddingList[id];
    public void SetSpacing(int id) => grid.Spacing = spacingList[id];
    public void SetCellSize(int id) => grid.CellSize = cellSizeList[id];
}

/// <summary>Writes as large as its rectangle is high.</summary>
public sealed class HeightAutoSized : UiBehaviour
{
    /// <summary>Is made anew when the size changed.</summary>
    public RectTransform? layout;
    public float ratio = 0.7333f;
    public required Label text;
    float lastHeight;

    protected override void OnFrame()
    {
        if (Rect.Height == lastHeight) return;
        lastHeight = Rect.Height;
        text.Style = text.Style.Sized(lastHeight * ratio);
        if (layout is not null) Layout.RebuildNow(layout);
    }
}
