using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What an interface rectangle shows. Draws in the rectangle's own coordinates.</summary>
public abstract class Graphic : UiBehaviour
{
    /// <summary>Fingers on it reach its controls and nothing behind it.</summary>
    public bool TakesFingers { get; set; }

    public virtual bool Contains(Vector2 local) => Rect.Contains(local);

    protected internal abstract void Draw(SKCanvas canvas);

    protected override void OnAttached() => Rect.Graphic = this;
}
