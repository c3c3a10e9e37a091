namespace Engine;

/// <summary>
/// Says how large its rectangle wants to be. A negative size means that it has no opinion; of several elements on one
/// rectangle the one with the highest priority is heard.
/// </summary>
public interface ILayoutElement
{
    /// <summary>Called for children before their parents, widths of all before the heights.</summary>
    void CalculateLayoutInputHorizontal();
    void CalculateLayoutInputVertical();

    float minWidth { get; }
    float preferredWidth { get; }

    /// <summary>The share of the free space that it takes beside others.</summary>
    float flexibleWidth { get; }
    float minHeight { get; }
    float preferredHeight { get; }
    float flexibleHeight { get; }
    int layoutPriority { get; }
}

/// <summary>Sets rectangles; called for parents before their children, widths of all before the heights.</summary>
public interface ILayoutController
{
    void SetLayoutHorizontal();
    void SetLayoutVertical();
}

/// <summary>Sets the rectangles of its children.</summary>
public interface ILayoutGroup : ILayoutController;

/// <summary>Sets its own rectangle.</summary>
public interface ILayoutSelfController : ILayoutController;

/// <summary>A child with it may stay out of its parent's layout.</summary>
public interface ILayoutIgnorer
{
    bool ignoreLayout { get; }
}
