using System.Numerics;

namespace TinAndThread;

/// <summary>How large the things are that stand about, by the name of their drawing: width, height and depth.</summary>
public static class ShooterBoxes
{
    static readonly Dictionary<string, Vector3> sizes = new()
    {
        ["matchbox"] = new(2.2f, 0.62f, 0.9f), ["butter"] = new(1.5f, 0.62f, 0.8f), ["book"] = new(2.6f, 0.66f, 1.5f), ["book-red"] = new(2.4f, 0.62f, 1.4f),
        ["book-blue"] = new(2.5f, 0.7f, 1.6f), ["plank"] = new(3, 0.6f, 0.8f), ["cube"] = new(0.6f, 0.56f, 0.6f),
        ["sugar"] = new(1.5f, 1.9f, 1), ["tea"] = new(1.6f, 1.4f, 1.1f), ["wall"] = new(2, 1, 0.6f),
    };

    /// <summary>Toy blocks are 1 in all directions.</summary>
    public static Vector3 SizeOf(string art) => sizes.GetValueOrDefault(art, Vector3.One);
}
