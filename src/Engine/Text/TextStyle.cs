using SkiaSharp;

namespace Engine;

/// <summary>How a text looks, sizes in reference units.</summary>
public sealed record TextStyle(float Size, int Weight = Fonts.ExtraBold)
{
    public SKColor Colour { get; init; } = new(0xfffff3dc);

    /// <summary>Width of the outline around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>How far the hard shadow lies below.</summary>
    public float Drop { get; init; }
    public SKColor OutlineColour { get; init; } = new(0xff2a1f3d);
    public bool IsItalic { get; init; }

    /// <summary>Distance of the lines, as a factor.</summary>
    public float LineSpacing { get; init; } = 1.04f;
}
