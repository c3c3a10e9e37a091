using SkiaSharp;

namespace Engine;

/// <summary>How pixels are mixed when a picture is copied in another size.</summary>
static class Sampling
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    public static readonly SKSamplingOptions Shrinking = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKSamplingOptions For(float pixels, float shown) => pixels > shown * 1.7f ? Shrinking : Smooth;
}
