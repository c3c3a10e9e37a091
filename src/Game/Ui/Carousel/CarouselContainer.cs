using System.Numerics;

namespace TinAndThread;

/// <summary>By their numbers, the first two are axes of vectors.</summary>
public enum Axis { HORIZONTAL, VERTICAL, BOTH }

/// <summary>The strip on which the pages of a carousel lie side by side.</summary>
public sealed class CarouselContainer : Component
{
    /// <summary>Room on each side of a page, as a fraction of the view.</summary>
    public float space = 0.05f;
    public Axis axis;

    /// <summary>Pages follow to the left, or upwards.</summary>
    public bool inversed;
    public required RectTransform container;

    /// <summary>Pages fill the strip across its direction too.</summary>
    public bool expandOpposite;
    readonly List<RectTransform> items = [];

    public Axis Axis => axis;
    public bool Inversed => inversed;
    public RectTransform Container => container;
    public int Count => items.Count;
    public Canvas? Canvas => Object.GetInParents<Canvas>();

    public void Reset() => Replace([.. container.Object.Children.Select(child => child.Transform as RectTransform)]);

    public void Replace(IEnumerable<RectTransform?> children)
    {
        var pages = children.OfType<RectTransform>().ToList();
        items.Clear();
        items.AddRange(pages);
        var (along, direction) = ((int)axis, inversed ? -1 : 1);
        for (var i = 0; i < items.Count; i++)
        {
            var span = new Vector2(direction * i + space, direction * i + 1 - space);
            RectTransformExtension.Place(items[i], along, span);
            if (expandOpposite) RectTransformExtension.Place(items[i], 1 - along, Vector2.UnitY);
        }
    }

    public void MoveTo(float pos) => RectTransformExtension.Move(container, (int)axis, new Vector2(pos, pos + 1));

    /// <summary>In pixels of the window.</summary>
    public Vector2 GetScreenSize() => Vector2.Abs(container.ToWorld(container.Size) - container.ToWorld(default));
}
