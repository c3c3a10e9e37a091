using SkiaSharp;

namespace Engine;

/// <summary>
/// Something painted in one size, for all who draw it. Nobody disposes of it: whoever still shows it keeps it, and the collector takes the rest.
/// </summary>
sealed class SharedPixels(SKImage image)
{
    public SKImage Image { get; } = image;
    public int Width { get; } = image.Width;
    public int Height { get; } = image.Height;

    /// <summary>In milliseconds, as <see cref="Pictures.Now"/>.</summary>
    public long MadeAt { get; } = Pictures.Now;
    public long UsedAt { get; private set; } = Pictures.Now;

    public SKImage Use()
    {
        UsedAt = Pictures.Now;
        return Image;
    }
}
