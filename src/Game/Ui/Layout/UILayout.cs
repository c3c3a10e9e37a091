using System.Collections;

namespace TinAndThread;

/// <summary>
/// A layout whose padding and spacing are fractions of its own size along one axis, so that it keeps its proportions on every screen.
/// That size comes from its parent.
/// </summary>
public abstract class UILayout : LayoutGroup
{
    public enum Axis { Horizontal, Vertical }

    public Axis stretch;
    public UIRectOffset padding = new();

    /// <summary>Between neighbours.</summary>
    public float spacing;

    public Axis Stretch => stretch;
    public float Left { set => SetPadding(0, value); }
    public float Right { set => SetPadding(1, value); }
    public float Top { set => SetPadding(2, value); }
    public float Bottom { set => SetPadding(3, value); }
    public float Spacing { set => SetProperty(ref spacing, value); }

    /// <summary>Half of it on each side.</summary>
    public float Horizontal { set => SetProperty(ref padding, new UIRectOffset(value / 2, value / 2, padding.top, padding.bottom)); }
    public float Vertical { set => SetProperty(ref padding, new UIRectOffset(padding.left, padding.right, value / 2, value / 2)); }

    public float GetTotalMinSize(int axis) => axis == 0 ? minWidth : minHeight;
    public float GetTotalPreferredSize(int axis) => axis == 0 ? preferredWidth : preferredHeight;
    public float GetTotalFlexibleSize(int axis) => axis == 0 ? flexibleWidth : flexibleHeight;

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

    protected new void SetProperty<T>(ref T current, T value)
    {
        if (EqualityComparer<T>.Default.Equals(current, value)) return;
        current = value;
        SetDirty();
    }

    protected override void OnEnabled() => SetDirty();
    protected override void OnChildrenChanged() => SetDirty();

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
