using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Something that cameras show: drawn by sorting layer, then order, then depth.</summary>
public abstract class Renderer : Component
{
    public string SortingLayer { get; set; } = "Default";

    /// <summary>Within the layer; higher ones are drawn over lower ones.</summary>
    public int Order { get; set; }
    public Material Material { get; set; } = Material.Plain;

    /// <summary>Larger is farther away and drawn earlier.</summary>
    public virtual float Depth => Transform.WorldZ;

    /// <summary>What it covers in its own coordinates, for picking.</summary>
    public virtual SKRect Bounds => SKRect.Empty;

    /// <summary>From its own coordinates to those of the scene.</summary>
    public virtual Matrix3x2 Placement => Transform.World;

    /// <summary>Draws in its own coordinates.</summary>
    public abstract void Draw(SKCanvas canvas);

    public bool Contains(Vector2 scenePoint)
    {
        if (!Matrix3x2.Invert(Placement, out var inverse)) return false;
        var own = Vector2.Transform(scenePoint, inverse);
        return Bounds.Contains(own.X, own.Y);
    }

    /// <summary>Overriding methods call this one. What stands on an interface canvas is drawn there.</summary>
    protected override void OnEnabled()
    {
        if (Object.GetInParents<Canvas>() is null) Stage.Current.Add(this);
    }

    protected override void OnDisabled() => Stage.Current.Remove(this);
}
