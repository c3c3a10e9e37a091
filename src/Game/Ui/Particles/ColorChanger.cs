/*
 * Tints effects by class: ColorChangerMain hands the class to each changer in its list, which
 * looks it up in its own table and colours its particle system or its renderer's material. A class
 * that a table lacks changes nothing, so the colours of the class before stay.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>Takes the colour of a class.</summary>
public abstract class ColorChanger : Component
{
    public abstract void SetParticleColor(ClassEnum classEnum);
}

public sealed class ParticleColorChanger : ColorChanger
{
    /// <summary>The colours of a particle at its birth and at its end.</summary>
    public sealed record ParticleSetter(ClassEnum classEnum, SKColor startedColors, SKColor colorOverTime);

    public required ParticleSystem particle;
    public ParticleSetter[] particleSetters = [];

    public override void SetParticleColor(ClassEnum classEnum)
    {
        // Where a class is listed twice, the first entry counts.
        if (particleSetters.FirstOrDefault(setter => setter.classEnum == classEnum) is { } found)
            (particle.StartColour, particle.EndColour) = (found.startedColors, found.colorOverTime);
    }
}

public sealed class SpriteColorChanger : ColorChanger
{
    public sealed record SpriteSetter(ClassEnum classEnum, SKColor spriteColor);

    public required Renderer spriteRenderer;
    public SpriteSetter[] spriteSetters = [];

    public override void SetParticleColor(ClassEnum classEnum)
    {
        if (spriteSetters.FirstOrDefault(setter => setter.classEnum == classEnum) is not { } found) return;
        // Material.Plain is shared, and a tint on it would show wherever else it is used, so the
        // renderer gets its own first. Any other material is tinted in place.
        if (spriteRenderer.Material == Material.Plain) spriteRenderer.Material = new Material();
        spriteRenderer.Material.Tint = found.spriteColor;
    }
}

public sealed class ColorChangerMain : Component
{
    public ColorChanger[] colorChangers = [];

    public void SetColorOfChangers(ClassEnum classEnum)
    {
        foreach (var changer in colorChangers) changer.SetParticleColor(classEnum);
    }
}
