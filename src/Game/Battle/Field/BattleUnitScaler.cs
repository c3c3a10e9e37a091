/*
 * Scales each registered transform by its depth between a far and a near marker. AddElement starts
 * an element with factor one, and OnFrame then runs ApplyScales, which multiplies in only the
 * change since the last pass. RemoveElement divides the last factor out again. The dictionary of
 * factors ties these steps together, so it must match what has really been multiplied into each
 * scale.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Makes units smaller the further back they stand. What else changes their size is kept.</summary>
public sealed class BattleUnitScaler : Component
{
    public enum Axis { X, Y, Z }

    public Axis axis = Axis.Y;

    /// <summary>Markers: their scale is that of a unit which stands there.</summary>
    public SceneObject? farPoint, nearPoint;
    public Parallax? parallax;

    /// <summary>Units move with the layers.</summary>
    public bool useParallaxOnunit;
    public Vector2 nearParallaxValue, farParallaxValue;
    public SceneObject? parallaxFarPoint, parallaxNearPoint;

    /// <summary>
    /// The factor now contained in each element's scale; one means that none has been applied.
    /// </summary>
    readonly Dictionary<Transform, Vector2> scaledElements = [];
    Transform[] keys = [];
    bool scaledElementsDirty = true;

    public bool IsUsingParallax() => useParallaxOnunit;
    public Vector2 GetNearParallaxVector() => nearParallaxValue;
    public Vector2 GetFarParallaxVector() => farParallaxValue;
    public Parallax? GetParallax() => parallax;

    public void AddElement(Transform element)
    {
        // A second call changes nothing, otherwise the stored factor would be lost and applied
        // twice.
        if (!scaledElements.TryAdd(element, Vector2.One)) return;
        scaledElementsDirty = true;
        parallax?.AddElement(element, CalculateParallax(element), default);
    }

    public void RemoveElement(Transform element)
    {
        if (!scaledElements.Remove(element, out var factor)) return;
        scaledElementsDirty = true;
        element.Scale /= factor;
        parallax?.RemoveElement(element);
    }

    /// <summary>The size that the element has now is its own.</summary>
    public void ResetElement(Transform element) => scaledElements[element] = Vector2.One;

    /// <summary>How much a thing that stands there moves with the camera; without markers not at all.</summary>
    public Vector2 CalculateParallax(Transform element)
    {
        if (parallaxNearPoint is null || parallaxFarPoint is null) return default;
        var (near, far) = (Depth(parallaxNearPoint.Transform), Depth(parallaxFarPoint.Transform));
        // Counts from near (0) to far (1), the reverse of ApplyScales.
        return Vector2.Lerp(nearParallaxValue, farParallaxValue, near == far ? 0 : Math.Clamp((Depth(element) - near) / (far - near), 0, 1));
    }

    public void ApplyScales()
    {
        if (farPoint is null || nearPoint is null) return;
        if (scaledElementsDirty)
        {
            keys = [.. scaledElements.Keys];
            scaledElementsDirty = false;
        }
        var (near, far) = (Depth(nearPoint.Transform), Depth(farPoint.Transform));
        // Markers at one depth give no range to divide by, so sizes stay as they are.
        if (near == far) return;
        foreach (var element in keys)
        {
            if (element.Object.IsDestroyed) continue;
            var own = Depth(element) - (useParallaxOnunit && parallax is not null ? Along(parallax.GetDisplacementPosition(element)) : 0);
            // With markers at 640 (0.66) and 880 (0.86), a unit at 760 is halfway and gets 0.76;
            // beyond the markers the factor stays at the nearer end.
            var factor = Vector2.Lerp(farPoint.Transform.Scale, nearPoint.Transform.Scale, Math.Clamp((own - far) / (near - far), 0, 1));
            var since = scaledElements[element];
            if (factor == since) continue;
            // Going from 0.76 to 0.86 turns a scale of 1.52 into 1.72, so the unit's own 2
            // survives.
            element.Scale *= factor / since;
            scaledElements[element] = factor;
        }
    }

    protected override void OnCreated()
    {
        if (farPoint is not null) farPoint.IsActive = false;
        if (nearPoint is not null) nearPoint.IsActive = false;
    }

    protected override void OnFrame() => ApplyScales();

    float Depth(Transform place) => axis == Axis.Z ? place.WorldZ : Along(place.WorldPosition);
    /// <summary>
    /// Z gives 0 here, so parallax displacement does not alter depth on that axis.
    /// </summary>
    float Along(Vector2 value) => axis switch { Axis.X => value.X, Axis.Y => value.Y, _ => 0 };
}
