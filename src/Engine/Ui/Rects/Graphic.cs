using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What an interface rectangle shows. Draws in the rectangle's own coordinates.</summary>
public abstract class Graphic : UiBehaviour
{
    /// <summary>The colour of a text or a plain rectangle, the tint of a picture.</summary>
    public virtual SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Fingers on it reach its controls and nothing behind it.</summary>
    public bool TakesFingers { get; set; }

    /// <summary>Fingers so far outside of it still count, so that small things can be hit.</summary>
    public Edges Reach { get; set; }

    public virtual bool Contains(Vector2 local) =>
        local.X >= -Reach.Left && local.Y >= -Reach.Top && local.X < Rect.Width + Reach.Right && local.Y < Rect.Height + Reach.Bottom;

    protected internal abstract void Draw(SKCanvas canvas);

    protected override void OnAttached() => Rect.Graphic = this;
}
