using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object is: x to the right, y down, z into the picture (drawn earlier when larger).
/// Rotation is in degrees, clockwise.
/// </summary>
public class Transform
{
    float x, y, rotation, scaleX = 1, scaleY = 1;
    Matrix3x2 local = Matrix3x2.Identity, world = Matrix3x2.Identity;
    bool localChanged, worldChanged = true;

    public SceneObject Object { get; internal set; } = null!;

    public float X { get => x; set => Set(ref x, value); }
    public float Y { get => y; set => Set(ref y, value); }
    public float Z { get; set; }
    public float Rotation { get => rotation; set => Set(ref rotation, value); }
    public float ScaleX { get => scaleX; set => Set(ref scaleX, value); }
    public float ScaleY { get => scaleY; set => Set(ref scaleY, value); }

    public Vector2 Position { get => new(x, y); set { X = value.X; Y = value.Y; } }
    public Vector2 Scale { get => new(scaleX, scaleY); set { ScaleX = value.X; ScaleY = value.Y; } }

    public Transform? Parent => Object.Parent?.Transform;

    public Matrix3x2 Local
    {
        get
        {
            if (!localChanged) return local;
            localChanged = false;
            return local = ComputeLocal();
        }
    }

    /// <summary>From this object's own coordinates to those of its scene.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (!worldChanged) return world;
            worldChanged = false;
            return world = Parent is { } parent ? Local * parent.World : Local;
        }
    }

    public virtual Vector2 WorldPosition
    {
        get => Vector2.Transform(default, World);
        set => Position = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    /// <summary>Depth with that of all parents.</summary>
    public float WorldZ => Z + (Parent?.WorldZ ?? 0);

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, World);
    public Vector2 ToLocal(Vector2 point) => Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(point, inverse) : default;

    protected virtual Matrix3x2 ComputeLocal() =>
        Matrix3x2.CreateScale(scaleX, scaleY)
        * Matrix3x2.CreateRotation(rotation * MathF.PI / 180)
        * Matrix3x2.CreateTranslation(x, y);

    /// <summary>To be called when anything that the matrix depends on has changed.</summary>
    protected internal void Changed()
    {
        localChanged = true;
        WorldChanged();
    }

    /// <summary>The object stands below another parent, or in another place among its siblings.</summary>
    protected internal virtual void OnParentChanged() { }

    /// <summary>A child came, went, changed its place in the order or was switched on or off.</summary>
    protected internal virtual void OnChildrenChanged() { }

    internal void WorldChanged()
    {
        if (worldChanged) return;
        worldChanged = true;
        if (Object is null) return;
        // By number: it happens for every figure in every frame, and an enumerator would be garbage each time.
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].Transform.WorldChanged();
    }

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}
