using System.Numerics;

namespace Engine;

/// <summary>Dragging as events.</summary>
public sealed class DragArea : UiBehaviour, IDragged
{
    public event Action<Finger>? Began;
    public event Action<Finger>? Dragged;
    public event Action<Finger>? Dropped;

    /// <summary>Which movements it takes; all without it.</summary>
    public Func<Vector2, bool>? Wants { get; set; }

    bool IDragged.WantsDrag(Vector2 moved) => Wants?.Invoke(moved) ?? true;
    void IDragged.OnDragBegan(Finger finger) => Began?.Invoke(finger);
    void IDragged.OnDragged(Finger finger) => Dragged?.Invoke(finger);
    void IDragged.OnDragEnded(Finger finger) => Dropped?.Invoke(finger);
}

/// <summary>Takes fingers without showing anything: blocks what lies behind, or makes a larger target.</summary>
public sealed class TouchArea : Graphic
{
    public TouchArea() => TakesFingers = true;

    protected internal override void Draw(SkiaSharp.SKCanvas canvas) { }
}
