using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>
/// A layout whose padding and spacing are fractions of its own size along one axis, so that it keeps its proportions on every screen.
/// That size comes from its parent.
/// </summary>
public abstract class UILayout : UiBehaviour, ILayoutElement, ILayoutGroup
{
    public enum Axis { Horizontal, Vertical }

    public Axis stretch;
    public UIRectOffset padding = new();

    /// <summary>Between neighbours.</summary>
    public float spacing;
    Vector2 totalMin = default, totalPreferred = default, totalFlexible = default;

    public Axis Stretch => stretch;
    public float Left { set => SetPadding(0, value); }
    public float Right { set => SetPadding(1, value); }
    public float Top { set => SetPadding(2, value); }
    public float Bottom { set => SetPadding(3, value); }
    public float Spacing { set => SetProperty(ref spacing, value); }

    /// <summary>Half of it on each side.</summary>
    public float Horizontal { set => SetProperty(ref padding, new UIRectOffset(value / 2, value / 2, padding.top, padding.bottom)); }
    public float Vertical { set => SetProperty(ref padding, new UIRectOffset(padding.left, padding.right, value / 2, value / 2)); }

    public float minWidth => totalMin.X;
    public float minHeight => totalMin.Y;
    public float preferredWidth => totalPreferred.X;
    public float preferredHeight => totalPreferred.Y;
    public float flexibleWidth => totalFlexible.X;
    public float flexibleHeight => totalFlexible.Y;
    public virtual int layoutPriority => 0;

    public float GetTotalMinSize(int axis) => totalMin[axis];
    public float GetTotalPreferredSize(int axis) => totalPreferred[axis];
    public float GetTotalFlexibleSize(int axis) => totalFlexible[axis];

    public abstract void CalculateLayoutInputHorizontal();
    public abstract void CalculateLayoutInputVertical();
    public abstract void SetLayoutHorizontal();
    public abstract void SetLayoutVertical();

    /// <summary>Has it laid out anew; in the midst of a layout, with the next one.</summary>
    public virtual void SetDirty()
    {
        if (Object is null || !IsRunning) return;
        if (Layout.IsRebuilding) StartRoutine(DelayedSetDirty());
        else Layout.Mark(Rect);
    }

    protected int StretchAxis => (int)stretch;

    /// <summary>The size that all fractions refer to.</summary>
    protected float Measure => Rect.Size[StretchAxis];

    protected bool isRootLayoutGroup => Object.Parent?.Get<ILayoutGroup>() is null;

    /// <summary>The children that take part.</summary>
    protected IEnumerable<RectTransform> Gather() => Object.Children.Where(child => child.IsActive && child.Get<ILayoutIgnorer>()?.ignoreLayout != true)
        .Select(child => child.Transform).OfType<RectTransform>();

    protected void SetLayoutInputForAxis(float totalMin, float totalPreferred, float totalFlexible, int axis) =>
        (this.totalMin[axis], this.totalPreferred[axis], this.totalFlexible[axis]) = (totalMin, totalPreferred, totalFlexible);

    protected void SetProperty<T>(ref T current, T value)
    {
        if (EqualityComparer<T>.Default.Equals(current, value)) return;
        current = value;
        SetDirty();
    }

    protected override void OnEnabled() => SetDirty();
    protected override void OnDisabled() => Layout.Mark(Rect);
    protected override void OnChildrenChanged() => SetDirty();

    protected override void OnResized()
    {
        if (isRootLayoutGroup) SetDirty();
    }

    void SetPadding(int index, float value)
    {
        if (padding.With(index, value) is var changed && (changed.left, changed.right, changed.top, changed.bottom) != (padding.left, padding.right, padding.top, padding.bottom))
            SetProperty(ref padding, changed);
    }

    IEnumerator DelayedSetDirty()
    {
        yield return null;
        Layout.Mark(Rect);
    }
}
