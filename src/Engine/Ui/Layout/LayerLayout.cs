/*
 * Gives its children the same rectangle, its own less the padding. Both axes run through the same
 * two methods: Calculate gathers the wishes before a size is set, Place hands out the size that
 * resulted.
 */
namespace Engine;

/// <summary>Children one over the other, each as large as the whole inside. It wants the room of its largest child.</summary>
public sealed class LayerLayout : LayoutGroup
{
    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        Calculate(0);
    }

    public override void CalculateLayoutInputVertical() => Calculate(1);
    public override void SetLayoutHorizontal() => Place(0);
    public override void SetLayoutVertical() => Place(1);

    /// <summary>
    /// Each wish is the largest on its own, so they may come from different children: minimums of
    /// 20 and 50 with a padding of 10 on both sides give 70.
    /// </summary>
    void Calculate(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Members)
        {
            var wish = Wish(child, axis);
            min = MathF.Max(min, wish.Min);
            preferred = MathF.Max(preferred, wish.Preferred);
            flexible = MathF.Max(flexible, wish.Flexible);
        }
        SetTotals(axis, min + Padding.Both(axis), preferred + Padding.Both(axis), flexible);
    }

    void Place(int axis)
    {
        foreach (var child in Members) child.Place(axis, Padding.Near(axis), Rect.Size[axis] - Padding.Both(axis));
    }
}
