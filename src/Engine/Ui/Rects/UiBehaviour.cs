namespace Engine;

/// <summary>A component on a rectangle, told when the rectangle or its children change.</summary>
public abstract class UiBehaviour : Component
{
    public RectTransform Rect => (RectTransform)Transform;

    protected internal virtual void OnResized() { }
    protected internal virtual void OnChildrenChanged() { }
}
