/*
 * Holds sizes that are given rather than measured and hands them to the layout code through
 * ILayoutElement, along with a flag that takes the object out of its parent's layout. A size goes
 * through Set, which marks the rectangle for a new layout only when the value differs; IsIgnored
 * marks on each assignment, as do enabling and disabling.
 */
namespace Engine;

/// <summary>Overrides what a rectangle asks of its layout; a negative value leaves it to the others on it.</summary>
public sealed class LayoutElement : UiBehaviour, ILayoutElement, ILayoutIgnorer
{
    /// <summary>
    /// Minimum, preferred and flexible width in slots 0 to 2, the same for the height in 3 to 5.
    /// </summary>
    readonly float[] values = [-1, -1, -1, -1, -1, -1];
    bool isIgnored;

    public float MinWidth { get => values[0]; set => Set(0, value); }
    public float PreferredWidth { get => values[1]; set => Set(1, value); }
    public float FlexibleWidth { get => values[2]; set => Set(2, value); }
    public float MinHeight { get => values[3]; set => Set(3, value); }
    public float PreferredHeight { get => values[4]; set => Set(4, value); }
    public float FlexibleHeight { get => values[5]; set => Set(5, value); }

    /// <summary>Stands where its anchors say, whatever layout its parent has.</summary>
    public bool IsIgnored { get => isIgnored; set { isIgnored = value; Mark(); } }
    public int Priority { get; set; } = 1;

    float ILayoutElement.minWidth => MinWidth;
    float ILayoutElement.preferredWidth => PreferredWidth;
    float ILayoutElement.flexibleWidth => FlexibleWidth;
    float ILayoutElement.minHeight => MinHeight;
    float ILayoutElement.preferredHeight => PreferredHeight;
    float ILayoutElement.flexibleHeight => FlexibleHeight;
    int ILayoutElement.layoutPriority => Priority;
    bool ILayoutIgnorer.ignoreLayout => isIgnored;

    void ILayoutElement.CalculateLayoutInputHorizontal() { }
    void ILayoutElement.CalculateLayoutInputVertical() { }

    protected override void OnEnabled() => Mark();
    protected override void OnDisabled() => Mark();

    void Set(int slot, float value)
    {
        if (values[slot] == value) return;
        values[slot] = value;
        Mark();
    }

    void Mark()
    {
        // Values can be set before there is an object; they are kept, and OnEnabled marks later.
        if (Object is not null) Layout.Mark(Rect);
    }
}
