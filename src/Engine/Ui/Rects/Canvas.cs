using System.Numerics;

namespace Engine;

/// <summary>
/// A sheet that is drawn as a whole, over all cameras: by sorting layer, then by order, then as it stands in the scene. A canvas without another
/// one above it covers the window in reference units: at least 1920 x 1080, more where the window is wider or taller.
/// </summary>
public sealed class Canvas : UiBehaviour
{
    public static readonly Vector2 ReferenceSize = new(1920, 1080);

    string sortingLayer = "Default";
    int order;

    public string SortingLayer { get => sortingLayer; set { sortingLayer = value; Canvases.Current.Sort(); } }
    public int Order { get => order; set { order = value; Canvases.Current.Sort(); } }

    /// <summary>Not faded or blocked by the groups around it; for a control that is lifted above a blocked screen.</summary>
    public bool IgnoresGroups { get; set; }

    public bool IsNested => Object.Parent?.GetInParents<Canvas>() is not null;

    /// <summary>Pixels of the window for one reference unit.</summary>
    public static float PixelsPerUnit
    {
        get
        {
            var screen = World.Current.Screen;
            return MathF.Min(screen.Width / ReferenceSize.X, screen.Height / ReferenceSize.Y);
        }
    }

    protected override void OnAttached() => Rect.Canvas = this;
    protected override void OnCreated() => Cover();
    protected override void OnEnabled() => Canvases.Current.Add(this);
    protected override void OnDisabled() => Canvases.Current.Remove(this);

    internal void Cover()
    {
        if (IsNested) return;
        var scale = PixelsPerUnit;
        var screen = World.Current.Screen;
        Rect.SetAnchors(default, default);
        Rect.Pivot = default;
        Rect.Position = default;
        Rect.Scale = new Vector2(scale);
        Rect.SizeDelta = new Vector2(screen.Width, screen.Height) / scale;
    }
}
