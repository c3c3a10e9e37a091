using System.Numerics;

namespace TinAndThread;

public static class TransformExtensions
{
    /// <summary>A direct child goes before any deeper one; then the first match, branch by branch.</summary>
    public static Transform? FindChildRecursively(this Transform? parent, string name)
    {
        if (parent is null) return null;
        var children = parent.Object.Children;
        return children.FirstOrDefault(child => child.Name == name)?.Transform
            ?? children.Select(child => child.Transform.FindChildRecursively(name)).FirstOrDefault(found => found is not null);
    }

    public static void OffsetPosition(this Transform t, Vector3 offset)
    {
        t.Position += new Vector2(offset.X, offset.Y);
        t.Z += offset.Z;
    }

    public static void Scale(this Transform t, float factor) => t.Scale *= factor;
}
