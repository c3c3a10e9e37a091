using System.Numerics;

namespace Engine;

/// <summary>Says how a part stands in its parent. Each gives the part back, so that it can be said in place.</summary>
public static class Placing
{
    public static T Size<T>(this T part, float width, float height) where T : Component => part.Width(width).Height(height);

    public static T Width<T>(this T part, float width) where T : Component
    {
        var element = Element(part);
        (element.MinWidth, element.PreferredWidth, element.FlexibleWidth) = (width, width, 0);
        Rect(part).Width = width;
        return part;
    }

    public static T Height<T>(this T part, float height) where T : Component
    {
        var element = Element(part);
        (element.MinHeight, element.PreferredHeight, element.FlexibleHeight) = (height, height, 0);
        Rect(part).Height = height;
        return part;
    }

    /// <summary>Takes the width that others leave.</summary>
    public static T Wide<T>(this T part, float share = 1) where T : Component
    {
        Element(part).FlexibleWidth = share;
        return part;
    }

    /// <summary>Takes the height that others leave.</summary>
    public static T Tall<T>(this T part, float share = 1) where T : Component
    {
        Element(part).FlexibleHeight = share;
        return part;
    }

    /// <summary>As wide as all others that share, whatever is in it.</summary>
    public static T Share<T>(this T part, float share = 1) where T : Component
    {
        var element = Element(part);
        (element.MinWidth, element.PreferredWidth, element.FlexibleWidth) = (0, 0, share);
        return part;
    }

    /// <summary>Stands at a corner, an edge or the middle of its parent, outside of the parent's layout, as large as it wants to be.</summary>
    public static T At<T>(this T part, Align align, float x = 0, float y = 0) where T : Component
    {
        Element(part).IsIgnored = true;
        var rect = Rect(part);
        var size = rect.Size;
        rect.Pivot = align.Fraction();
        rect.SetAnchors(rect.Pivot, rect.Pivot);
        rect.SizeDelta = size;
        rect.Position = new Vector2(x, y);
        if (part.Get<FitToContent>() is null) part.Object.Add(new FitToContent());
        return part;
    }

    /// <summary>Lies along one edge of its parent from end to end, as thick as it wants to be.</summary>
    public static T Along<T>(this T part, Align edge, Edges margin = default) where T : Component
    {
        Element(part).IsIgnored = true;
        var (rect, place) = (Rect(part), edge.Fraction());
        var isFlat = edge is Align.Top or Align.Bottom;
        var own = rect.Size;
        rect.Pivot = place;
        rect.SetAnchors(isFlat ? place with { X = 0 } : place with { Y = 0 }, isFlat ? place with { X = 1 } : place with { Y = 1 });
        rect.SizeDelta = isFlat ? new Vector2(-margin.Across, own.Y) : new Vector2(own.X, -margin.Down);
        rect.Position = new Vector2(margin.Left * (1 - place.X) - margin.Right * place.X, margin.Top * (1 - place.Y) - margin.Bottom * place.Y);
        part.Object.Add(new FitToContent(!isFlat, isFlat));
        return part;
    }

    /// <summary>Fills its parent whatever layout that has.</summary>
    public static T Fill<T>(this T part, Edges margin = default) where T : Component
    {
        Element(part).IsIgnored = true;
        Rect(part).Fill(margin);
        return part;
    }

    /// <summary>Room between a layout's edges and its children.</summary>
    public static T Pad<T>(this T layout, Edges padding) where T : LayoutGroup
    {
        layout.Padding = padding;
        return layout;
    }

    public static T Pad<T>(this T layout, float left, float top, float right, float bottom) where T : LayoutGroup => layout.Pad(new Edges(left, top, right, bottom));

    /// <summary>In a frame of empty room.</summary>
    public static LayerLayout In(this Component part, Edges room) => Ui.Layers(part.Object).Pad(room);

    public static Label Aligned(this Label label, Align align)
    {
        label.Align = align;
        return label;
    }

    /// <summary>Where the children of a layout stand when there is room left.</summary>
    public static T Aligned<T>(this T layout, Align align) where T : LayoutGroup
    {
        layout.Align = align;
        return layout;
    }

    /// <summary>Makes the children of a row as high, or those of a column as wide, as it is.</summary>
    public static StackLayout Stretched(this StackLayout layout, bool stretches = true)
    {
        layout.Stretches = stretches;
        return layout;
    }

    public static Label Shrinks(this Label label, float smallest = 20)
    {
        label.SmallestSize = smallest;
        return label;
    }

    public static T Clipped<T>(this T part, float radius = 0) where T : Component
    {
        part.Object.Add(new Mask { Radius = radius });
        return part;
    }

    /// <summary>Puts a further component on the part, and gives that one back.</summary>
    public static T With<T>(this Component part, T component) where T : Component => part.Object.Add(component);

    /// <summary>The group that fades or blocks a part with all that is in it.</summary>
    public static CanvasGroup Group(this Component part) => part.Get<CanvasGroup>() ?? part.Object.Add(new CanvasGroup());

    public static T Named<T>(this T part, string name) where T : Component
    {
        part.Object.Name = name;
        return part;
    }

    /// <summary>
    /// Draws a part above a blocked screen, where it stands, until <see cref="Lower"/>: for tutorials that allow one control.
    /// </summary>
    public static void Lift(this Component part, string sortingLayer, int order = 0)
    {
        var canvas = part.Get<Canvas>() ?? part.Object.Add(new Canvas());
        (canvas.SortingLayer, canvas.Order, canvas.IgnoresGroups, canvas.IsEnabled) = (sortingLayer, order, true, true);
    }

    public static void Lower(this Component part)
    {
        if (part.Get<Canvas>() is { } canvas) canvas.IsEnabled = false;
    }

    static RectTransform Rect(Component part) => (RectTransform)part.Transform;
    static LayoutElement Element(Component part) => part.Get<LayoutElement>() ?? part.Object.Add(new LayoutElement());
}
