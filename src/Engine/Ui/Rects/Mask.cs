using SkiaSharp;

namespace Engine;

/// <summary>Hides what its children draw outside its rectangle, and takes no touches there.</summary>
public sealed class Mask : UiBehaviour
{
    SKPath? path;

    /// <summary>Radius of the corners.</summary>
    public float Radius { get; set; }

    /// <summary>Another shape than the rectangle, in its own coordinates; made anew when the size changes.</summary>
    public Func<SKRect, SKPath>? Shape { get; set; }
    public Edges Margin { get; set; }

    public SKRect Area => new(Margin.Left, Margin.Top, Rect.Width - Margin.Right, Rect.Height - Margin.Bottom);

    protected override void OnAttached() => Rect.Mask = this;

    protected internal override void OnResized()
    {
        path?.Dispose();
        path = null;
    }

    internal void Apply(SKCanvas canvas)
    {
        if (Shape is null && Radius <= 0) canvas.ClipRect(Area);
        else canvas.ClipPath(path ??= Shape?.Invoke(Area) ?? Round(Area), SKClipOperation.Intersect, antialias: true);
    }

    SKPath Round(SKRect area)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(area, Radius, Radius);
        return builder.Detach();
    }
}
