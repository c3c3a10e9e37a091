using SkiaSharp;

namespace Engine;

/// <summary>Keeps pictures in a fifth of the usual time, in files a third larger.</summary>
static class QuickPng
{
    static readonly SKPngEncoderOptions options = new(SKPngEncoderFilterFlags.Sub, 2);

    /// <summary>None for a picture that the graphics card holds.</summary>
    public static SKData? Of(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        return pixels?.Encode(options);
    }
}
