using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A rectangle of an interface. Its anchors span a box inside the parent (0,0 = upper left, 1,1 = lower right); the
/// rectangle is that box plus <see cref="SizeDelta"/>, with its pivot moved by X and Y. Its own coordinates begin at its upper left corner.
/// </summary>
public class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta, shift, size, ownSize = default;
    bool isWidthPlaced, isHeightPlaced;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point that position, rotation and scale refer to, as a fraction of the size.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>How much larger than its anchor box it is; the size itself when the anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (value.X != sizeDelta.X) isWidthPlaced = false;
            if (value.Y != sizeDelta.Y) isHeightPlaced = false;
            Set(ref sizeDelta, value);
        }
    }

    /// <summary>Moves the picture only, for motion that no layout should notice or undo.</summary>
    public Vector2 Shift { get => shift; set => Set(ref shift, value); }

    /// <summary>From the upper left of the anchor box to the upper left corner.</summary>
    public Vector2 OffsetMin
    {
        get => Position - pivot * sizeDelta;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the lower right of the anchor box to the lower right corner; negative = inside.</summary>
    public Vector2 OffsetMax
    {
        get => Position + (Vector2.One - pivot) * sizeDelta;
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The size as it is. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    public float Width { get => size.X; set => Size = size with { X = value }; }
    public float Height { get => size.Y; set => Size = size with { Y = value }; }
    public SKRect Area => new(0, 0, size.X, size.Y);

    /// <summary>The place of the pivot in pixels of the window.</summary>
    public override Vector2 WorldPosition
    {
        get => ToWorld(pivot * size);
        set => Position = (Parent?.ToLocal(value) ?? value) - AnchorPoint;
    }

    internal Vector2 ParentSize => Parent is RectTransform parent ? parent.size : default;
    Vector2 AnchorPoint => ParentSize * (anchorMin + (anchorMax - anchorMin) * pivot);

    internal Canvas? Canvas { get; set; }
    internal CanvasGroup? Group { get; set; }
    internal Mask? Mask { get; set; }
    internal Graphic? Graphic { get; set; }
    internal bool IsMarkedForLayout { get; set; }

    /// <summary>So far outside a scroll view that it need not be drawn.</summary>
    internal bool IsOutOfView { get; set; }

    public bool Contains(Vector2 local) => local.X >= 0 && local.Y >= 0 && local.X < size.X && local.Y < size.Y;

    /// <summary>Fills its anchor box, at a distance from the edges.</summary>
    public RectTransform Fill(Edges margin = default)
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        SetOffsets(new Vector2(margin.Left, margin.Top), -new Vector2(margin.Right, margin.Bottom));
        return this;
    }

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        if (anchorMin == min && anchorMax == max) return;
        (anchorMin, anchorMax) = (min, max);
        Refresh();
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        Position = min + pivot * (max - min);
        SizeDelta = max - min;
    }

    /// <summary>The size that it has apart from what layouts made of it, or it could never become smaller again.</summary>
    internal float OwnSize(int axis) => (axis == 0 ? isWidthPlaced : isHeightPlaced) ? ownSize[axis] : size[axis];

    /// <summary>Puts one axis (0 = across, 1 = down) at a distance from the parent's left or upper edge, as layouts do.</summary>
    public void Place(int axis, float position, float length)
    {
        ownSize[axis] = OwnSize(axis);
        if (axis == 0) isWidthPlaced = true;
        else isHeightPlaced = true;
        var (min, max, delta, place) = (anchorMin, anchorMax, sizeDelta, Position);
        min[axis] = max[axis] = 0;
        delta[axis] = length;
        place[axis] = position + length * pivot[axis];
        Position = place;
        if (min == anchorMin && max == anchorMax && delta == sizeDelta) return;
        (anchorMin, anchorMax, sizeDelta) = (min, max, delta);
        Refresh();
    }

    protected internal override void OnParentChanged()
    {
        Refresh();
        if (Object.IsLive) Canvases.Current.Sort();
    }

    protected internal override void OnChildrenChanged()
    {
        foreach (var component in Object.Components)
            if (component is UiBehaviour behaviour) behaviour.OnChildrenChanged();
    }

    protected override Matrix3x2 ComputeLocal()
    {
        var place = AnchorPoint + Position + shift;
        if (Rotation == 0 && ScaleX == 1 && ScaleY == 1) return Matrix3x2.CreateTranslation(place - pivot * size);
        return Matrix3x2.CreateTranslation(-pivot * size)
            * Matrix3x2.CreateScale(ScaleX, ScaleY)
            * Matrix3x2.CreateRotation(Rotation * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(place);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Refresh();
    }

    void Refresh()
    {
        Changed();
        var now = ParentSize * (anchorMax - anchorMin) + sizeDelta;
        if (now == size) return;
        size = now;
        if (Object is null) return;
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].Transform is RectTransform child) child.Refresh();
        for (var i = 0; i < Object.Components.Count; i++)
            if (Object.Components[i] is UiBehaviour behaviour) behaviour.OnResized();
    }
}
