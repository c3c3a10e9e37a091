/*
 * Keeps rows only for entries in or near the visible part of the surrounding scroll view. Update
 * works out that range on each scroll and late frame, Take moves rows that left it from shown to
 * spare, and Put places and binds a spare or new row. The length given to the layout counts all
 * entries, so the content is as long as if every row existed. Without a scroll view among its
 * parents at creation, it shows nothing.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// A long list in a scroll view: only the rows that can be seen exist, and they are used again for others. All have one size.
/// </summary>
public sealed class RowList : UiBehaviour, ILayoutElement
{
    readonly Dictionary<int, SceneObject> shown = [];
    readonly Stack<SceneObject> spare = new();
    readonly List<int> gone = [];
    ScrollView? view;
    int count, first = -1, last = -1;

    public required Func<SceneObject> MakeRow { get; init; }

    /// <summary>Fills a row for an entry. Called again for every entry that the row shows later.</summary>
    public required Action<SceneObject, int> Bind { get; init; }
    public required Vector2 RowSize { get; init; }
    public Vector2 Spacing { get; init; }
    public Edges Padding { get; init; }

    /// <summary>Entries side by side; for lists that scroll sideways, entries one above the other.</summary>
    public int Lanes { get; init; } = 1;
    public bool IsSideways { get; init; }
    public int ShownCount => shown.Count;

    public int Count
    {
        get => count;
        set
        {
            count = value;
            // Before the list belongs to an object the count is only stored; OnStarted brings the
            // first rows.
            if (Object is null) return;
            Layout.Mark(Rect);
            Refresh();
        }
    }

    int Axis => IsSideways ? 0 : 1;
    float Step => RowSize[Axis] + Spacing[Axis];
    int Lines => (count + Lanes - 1) / Lanes;

    /// <summary>Fills all visible rows anew.</summary>
    public void Refresh()
    {
        // No range begins at -1, so Update cannot take the range for unchanged and return early.
        first = last = -1;
        foreach (var index in shown.Keys.ToArray()) Take(index);
        Update();
    }

    /// <summary>Where an entry stands in the list.</summary>
    public Vector2 PlaceOf(int index)
    {
        var (line, lane) = (index / Lanes, index % Lanes);
        var step = RowSize + Spacing;
        return new Vector2(Padding.Left, Padding.Top) + (IsSideways ? new Vector2(line, lane) : new Vector2(lane, line)) * step;
    }

    protected override void OnCreated()
    {
        view = Object.GetInParents<ScrollView>();
        if (view is not null) view.Scrolled += Update;
    }

    protected override void OnStarted() => Update();
    protected override void OnLateFrame() => Update();

    void Update()
    {
        if (view is null || !IsRunning) return;
        var start = view.Rect.ToWorld(default);
        var from = Rect.ToLocal(start)[Axis] - Padding.Near(Axis);
        // One more line is kept on both sides. With one lane, rows of 50, spacing 10, a view of
        // 200 and from at 130, begin is 2 - 1 = 1 and end is 6 + 1 = 7, so entries 1 to 6 have
        // rows.
        var begin = Math.Max(0, (int)MathF.Floor((from - Spacing[Axis]) / Step) - 1) * Lanes;
        var end = Math.Min(count, ((int)MathF.Ceiling((from + view.Rect.Size[Axis]) / Step) + 1) * Lanes);
        if (begin == first && end == last) return;
        (first, last) = (begin, end);
        foreach (var index in shown.Keys)
            if (index < begin || index >= end) gone.Add(index);
        foreach (var index in gone) Take(index);
        gone.Clear();
        for (var i = begin; i < end; i++)
            if (!shown.ContainsKey(i)) Put(i);
    }

    void Put(int index)
    {
        // A used row still looks as its last entry left it, so Bind must set all that differs
        // between entries.
        var row = spare.TryPop(out var used) ? used : Object.Add(MakeRow());
        var rect = (RectTransform)row.Transform;
        var place = PlaceOf(index);
        rect.Place(0, place.X, RowSize.X);
        rect.Place(1, place.Y, RowSize.Y);
        row.IsActive = true;
        shown[index] = row;
        Bind(row, index);
    }

    void Take(int index)
    {
        if (!shown.Remove(index, out var row)) return;
        row.IsActive = false;
        spare.Push(row);
    }

    float Length(int axis)
    {
        var cells = axis == Axis ? Lines : Math.Min(Lanes, count);
        // Spacing lies only between cells: 5 rows of 50 with spacing 10 take 5 * 60 - 10 = 290.
        // With no entries Max leaves just the padding.
        return Padding.Both(axis) + Math.Max(0, cells * (RowSize[axis] + Spacing[axis]) - Spacing[axis]);
    }

    void ILayoutElement.CalculateLayoutInputHorizontal() { }
    void ILayoutElement.CalculateLayoutInputVertical() { }
    float ILayoutElement.minWidth => Length(0);
    float ILayoutElement.preferredWidth => Length(0);
    float ILayoutElement.flexibleWidth => -1;
    float ILayoutElement.minHeight => Length(1);
    float ILayoutElement.preferredHeight => Length(1);
    float ILayoutElement.flexibleHeight => -1;
    int ILayoutElement.layoutPriority => 0;
}
