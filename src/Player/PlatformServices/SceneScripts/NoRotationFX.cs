namespace TinAndThread;

/// <summary>Stays upright however its parents turn.</summary>
public sealed class NoRotationFX : Component
{
    protected override void OnStarted() => StandUp();
    protected override void OnFrame() => StandUp();

    void StandUp()
    {
        var (turned, side) = Transform.Parent is { } parent ? Turn(parent) : (0, 1);
        Transform.Rotation = -turned * side;
    }

    /// <summary>How far something is turned in the scene, and whether it is mirrored: then its children turn the other way.</summary>
    static (float Turned, float Side) Turn(Transform transform)
    {
        var (turned, side) = transform.Parent is { } parent ? Turn(parent) : (0, 1);
        return (turned + side * transform.Rotation, side * MathF.Sign(transform.ScaleX * transform.ScaleY));
    }
}
