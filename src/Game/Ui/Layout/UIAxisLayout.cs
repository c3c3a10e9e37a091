/*
 * Stacks children along one axis and takes its measure from the other, StretchAxis, of which gaps,
 * padding and fitted lengths are fractions. CalculateLayoutInputHorizontal has to come first, as
 * it sorts the children into controllers and fitInParent, which the later passes read.
 * CalcAlongAxis then reports sizes, and SetChildrenAlongAxis places the children, through
 * AlignChildren along the stack. With expandOpposite, Expand sets the lengths before they are
 * aligned.
 */
namespace TinAndThread;

/// <summary>A child whose size along the stack is a fraction of the layout's inner size across it.</summary>
public sealed class UIFitInElement : Component
{
    public bool active = true;
    public float ratio = 1;

    public bool Active => active;
    public float Ratio => ratio;
}

/// <summary>A stack across the axis from which the layout takes its size.</summary>
public sealed class UIAxisLayout : UILayout
{
    /// <summary>
    /// The order counts, because GetAlignmentPos multiplies the free room by half the member's
    /// number: with 200 free, the stack begins 0, 100 or 200 after the padding.
    /// </summary>
    public enum Alignment { BASIC, MIDDLE, OPPOSITE }

    public Alignment alignment;

    /// <summary>The children share the room that is left.</summary>
    public bool expandOpposite;

    /// <summary>Children that set their own size.</summary>
    readonly HashSet<RectTransform> controllers = [];
    readonly Dictionary<RectTransform, float> fitInParent = [];

    float Inner => Measure * (1 - padding.GetCombined(StretchAxis));
    float Gap => spacing * Measure;
    float TotalSpace => Members.Count < 2 ? 0 : Gap * (Members.Count - 1);

    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        controllers.Clear();
        fitInParent.Clear();
        foreach (var child in Members)
        {
            if (child.Object.Get<ILayoutSelfController>() is not null) controllers.Add(child);
            else if (child.Object.Get<UIFitInElement>() is { active: true } fitted) fitInParent[child] = fitted.ratio;
        }
        CalcAlongAxis(0);
    }

    public override void CalculateLayoutInputVertical() => CalcAlongAxis(1);
    public override void SetLayoutHorizontal() => SetChildrenAlongAxis(0);
    public override void SetLayoutVertical() => SetChildrenAlongAxis(1);

    void CalcAlongAxis(int axis)
    {
        // Across the stack no size is asked for, only flexibility, since Measure is that very size
        // and has to come from outside.
        if (axis == StretchAxis || Members.Count == 0)
        {
            SetTotals(axis, 0, 0, 1);
            return;
        }
        var min = padding.GetCombined(axis) * Measure + TotalSpace;
        var preferred = min;
        foreach (var child in Members)
        {
            if (controllers.Contains(child) || !expandOpposite && fitInParent.ContainsKey(child))
            {
                var own = fitInParent.TryGetValue(child, out var ratio) ? ratio * Inner : child.Size[axis];
                (min, preferred) = (min + own, preferred + own);
                continue;
            }
            min += Layout.MinSize(child, axis);
            preferred = Layout.PreferredSize(child, axis);
        }
        SetTotals(axis, min, MathF.Max(min, preferred), -1);
    }

    void SetChildrenAlongAxis(int axis)
    {
        if (Members.Count == 0) return;
        if (axis != StretchAxis)
        {
            AlignChildren(axis);
            return;
        }
        // Fitted children are left out while expanding: Expand sets their size on this axis from
        // their ratio, and Inner would overwrite it.
        foreach (var child in Members)
            if (!expandOpposite || !fitInParent.ContainsKey(child)) child.Place(axis, padding.GetOffset(axis) * Measure, Inner);
    }

    void AlignChildren(int axis)
    {
        if (expandOpposite) Expand(axis);
        else
            foreach (var (child, ratio) in fitInParent) child.Place(axis, 0, ratio * Inner);
        // Lengths must be set by now, as the sum and the positions read them; the zero positions
        // given before are replaced below.
        var used = TotalSpace + Members.Sum(child => child.Size[axis]);
        var position = GetAlignmentPos(axis, used);
        foreach (var child in Members)
        {
            child.Place(axis, position, child.Size[axis]);
            position += Gap + child.Size[axis];
        }
    }

    /// <summary>Where a stack of this length begins.</summary>
    float GetAlignmentPos(int axis, float usedSize) =>
        padding.GetOffset(axis) * Measure + (Rect.Size[axis] - padding.GetCombined(axis) * Measure - usedSize) * (int)alignment * 0.5f;

    void Expand(int axis)
    {
        // At least 1, so that a stack of controllers alone doesn't divide by zero.
        var left = Math.Max(1, Members.Count - controllers.Count);
        var share = (Rect.Size[axis] - GetTotalPreferredSize(axis)) / left;
        foreach (var child in Members)
        {
            if (controllers.Contains(child)) continue;
            left--;
            var size = Layout.MinSize(child, axis) + share;
            if (fitInParent.TryGetValue(child, out var ratio))
            {
                // With a share of 30, a minimum of 20 and a most of 40, the child gives up 10; two
                // children still to come get 35 each instead of 30. Earlier children gain nothing,
                // so order matters.
                var most = Inner * ratio;
                // What it cannot take goes to those that still come.
                if (size > most && left > 0) share += (size - most) / left;
                size = MathF.Min(size, most);
                child.Place(StretchAxis, padding.GetOffset(StretchAxis) * Measure, MathF.Min(ratio > 0 ? size / ratio : Inner, Inner));
            }
            child.Place(axis, 0, size);
        }
    }
}
