using System.Numerics;

namespace Engine;

/// <summary>The common part of layouts that place their children: open for further ones.</summary>
public abstract class LayoutGroup : UiBehaviour, ILayoutElement, ILayoutGroup
{
    Edges padding;
    Align align;
    Vector2 totalMin = default, totalPreferred = default, totalFlexible = default;

    public Edges Padding { get => padding; set => SetProperty(ref padding, value); }

    /// <summary>Where the children stand when there is room left.</summary>
    public Align Align { get => align; set => SetProperty(ref align, value); }

    /// <summary>The children that take part, gathered anew for each layout.</summary>
    protected List<RectTransform> Members { get; } = [];

    public float minWidth => totalMin.X;
    public float preferredWidth => totalPreferred.X;
    public float flexibleWidth => totalFlexible.X;
    public float minHeight => totalMin.Y;
    public float preferredHeight => totalPreferred.Y;
    public float flexibleHeight => totalFlexible.Y;
    public virtual int layoutPriority => 0;

    public virtual void CalculateLayoutInputHorizontal()
    {
        Members.Clear();
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (child.IsActive && child.Transform is RectTransform rect && !Layout.IsLeftOut(child)) Members.Add(rect);
        }
    }

    public abstract void CalculateLayoutInputVertical();
    public abstract void SetLayoutHorizontal();
    public abstract void SetLayoutVertical();

    protected void SetTotals(int axis, float min, float preferred, float flexible) =>
        (totalMin[axis], totalPreferred[axis], totalFlexible[axis]) = (min, preferred, flexible);

    /// <summary>Where content of this length begins on an axis.</summary>
    protected float Start(int axis, float needed) =>
        Padding.Near(axis) + (Rect.Size[axis] - Padding.Both(axis) - needed) * Align.Fraction()[axis];

    /// <summary>The size a child asks for: what its elements say, else the size it was given.</summary>
    protected static (float Min, float Preferred, float Flexible) Wish(RectTransform child, int axis)
    {
        var flexible = Layout.FlexibleSize(child, axis);
        if (Layout.HasWish(child, axis)) return (Layout.MinSize(child, axis), Layout.PreferredSize(child, axis), flexible);
        var own = flexible > 0 ? 0 : child.OwnSize(axis);
        return (own, own, flexible);
    }

    protected void SetProperty<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object is not null) Layout.Mark(Rect);
    }

    protected override void OnEnabled() => Layout.Mark(Rect);
    protected override void OnDisabled() => Layout.Mark(Rect);
    protected internal override void OnChildrenChanged() => Layout.Mark(Rect);

    protected internal override void OnResized()
    {
        if (!(Object.Parent is { } parent && Layout.HasGroup(parent))) Layout.Mark(Rect);
    }
}
