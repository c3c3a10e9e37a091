using System.Numerics;

namespace TinAndThread;

/// <summary>Something that follows the camera only in part.</summary>
public sealed class ParallaxLayer
{
    public required Transform layer;

    /// <summary>The part of the camera's way that the layer goes against it; 0 stays where it is.</summary>
    public Vector2 displacementCoeff = Vector2.One;

    /// <summary>Growth for each unit that the camera moves; exactly 1 keeps the size.</summary>
    public Vector2 scaleCoeff = Vector2.One;
    public Vector2 startPosition, startScale, parallaxDisplacement;

    public bool Moves => displacementCoeff.LengthSquared() >= 1e-10f;
    public bool Scales => (scaleCoeff - Vector2.One).LengthSquared() >= 1e-10f;

    public void Begin() => (startPosition, startScale) = (layer.WorldPosition, layer.Scale);
}
