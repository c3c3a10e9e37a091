/*
 * Lays out its members in two steps for each axis: Calculate adds up what they wish for and stores
 * the totals, then Place reads the size the rectangle got and shares it out. Along the stack the
 * wishes are summed, across it the largest counts. The horizontal calculation has to run first,
 * since it gathers the Members that the other passes go through.
 */
namespace Engine;

/// <summary>Children one after the other, in a row or a column. Free space goes to those that are flexible.</summary>
public sealed class StackLayout : LayoutGroup
{
    readonly bool isColumn;
    float spacing;
    bool stretches;

    /// <summary>
    /// Set before there is an object, so Align marks no layout here. A column stretches its
    /// children at first, a row doesn't.
    /// </summary>
    public StackLayout(bool isColumn) => (this.isColumn, stretches, Align) = (isColumn, isColumn, isColumn ? Align.Top : Align.Left);

    public float Spacing { get => spacing; set => SetProperty(ref spacing, value); }

    /// <summary>Makes all children as wide as the column or as high as the row.</summary>
    public bool Stretches { get => stretches; set => SetProperty(ref stretches, value); }

    int Along => isColumn ? 1 : 0;

    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        Calculate(0);
    }

    public override void CalculateLayoutInputVertical() => Calculate(1);
    public override void SetLayoutHorizontal() => Place(0);
    public override void SetLayoutVertical() => Place(1);

    void Calculate(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Members)
        {
            var wish = Wish(child, axis);
            if (axis == Along)
            {
                min += wish.Min;
                preferred += wish.Preferred;
                flexible += wish.Flexible;
            }
            else
            {
                min = MathF.Max(min, wish.Min);
                preferred = MathF.Max(preferred, wish.Preferred);
                flexible = MathF.Max(flexible, wish.Flexible);
            }
        }
        // Three children with a spacing of 10 and a padding of 5 on both sides add 2 * 10 + 10 =
        // 30 along the stack, but only 10 across it.
        var extra = Padding.Both(axis) + (axis == Along ? Gaps : 0);
        SetTotals(axis, min + extra, preferred + extra, flexible);
    }

    float Gaps => spacing * Math.Max(0, Members.Count - 1);

    void Place(int axis)
    {
        if (axis == Along) PlaceAlong(axis);
        else PlaceAcross(axis);
    }

    void PlaceAcross(int axis)
    {
        var room = Rect.Size[axis] - Padding.Both(axis);
        foreach (var child in Members)
        {
            var wish = Wish(child, axis);
            // The upper bound is never below the minimum, as Math.Clamp throws when its bounds are
            // crossed. In a room of 100, a child with minimum 120 gets 120 and sticks out.
            var length = stretches || wish.Flexible > 0 ? room : Math.Clamp(room, wish.Min, MathF.Max(wish.Min, wish.Preferred));
            child.Place(axis, Start(axis, length), length);
        }
    }

    void PlaceAlong(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Members)
        {
            var wish = Wish(child, axis);
            min += wish.Min;
            preferred += wish.Preferred;
            flexible += wish.Flexible;
        }
        var room = Rect.Size[axis] - Padding.Both(axis) - Gaps;
        // What is left beyond the preferred sizes, for each unit of flexibility: room 300,
        // preferred 200 and flexible 1 + 3 give 25, so the children grow by 25 and 75.
        var share = flexible > 0 ? MathF.Max(0, room - preferred) / flexible : 0;
        // How far children get from minimum to preferred: room 150, minimum 100 and preferred 200
        // in total give 0.5. When both totals are equal it is 1, which avoids dividing by zero.
        var squeeze = preferred > min ? Math.Clamp((room - min) / (preferred - min), 0, 1) : 1;
        // Flexible children fill all the room, so nothing is left to align and the first one
        // begins right after the padding.
        var place = Start(axis, flexible > 0 && room > preferred ? room + Gaps : min + (preferred - min) * squeeze + Gaps);
        foreach (var child in Members)
        {
            var wish = Wish(child, axis);
            var length = wish.Min + (wish.Preferred - wish.Min) * squeeze + wish.Flexible * share;
            child.Place(axis, place, length);
            place += length + spacing;
        }
    }
}
