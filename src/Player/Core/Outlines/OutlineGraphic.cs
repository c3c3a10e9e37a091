using SkiaSharp;

namespace TinAndThread;

/// <summary>A picture with a coloured line around its shape.</summary>
public abstract class OutlineGraphic : Component
{
    public abstract SKColor OutlineColor { get; set; }

    /// <summary>1 shows the colour as it is, less is greyer, more is stronger.</summary>
    public abstract float OutlineSaturation { get; set; }

    internal static SKColor Saturate(SKColor colour, float saturation)
    {
        var grey = 0.30f * colour.Red + 0.59f * colour.Green + 0.11f * colour.Blue;
        return new SKColor(Channel(colour.Red), Channel(colour.Green), Channel(colour.Blue), colour.Alpha);

        byte Channel(byte value) => (byte)Math.Clamp(MathF.Round(grey + (value - grey) * saturation), 0, 255);
    }
}
