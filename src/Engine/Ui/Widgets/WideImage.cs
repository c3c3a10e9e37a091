using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture wider than the window. It goes to the graphics card strip by strip, as each comes into sight, so that no frame waits for
/// all of it, and leaves with its owner.
/// </summary>
public sealed class WideImage : Image
{
    const int StripWidth = 128;

    SKImage[] strips = [];
    SKImage? cut;

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    private protected override bool TryBlit(SKCanvas canvas, SKImage raster, SKRect target)
    {
        if (cut != raster) Cut(raster);
        var strip = target.Width / raster.Width * StripWidth;
        for (var i = 0; i < strips.Length; i++)
            if (!Blit.TryDraw(canvas, strips[i], SKRect.Create(target.Left + i * strip, target.Top, target.Width * strips[i].Width / raster.Width, target.Height), Material.Paint)) return false;
        return true;
    }

    void Release()
    {
        Array.ForEach(strips, static strip => strip.Dispose());
        (strips, cut) = ([], null);
    }

    /// <summary>They share the pixels of the whole.</summary>
    void Cut(SKImage raster)
    {
        Release();
        strips = new SKImage[(raster.Width + StripWidth - 1) / StripWidth];
        using var pixels = raster.PeekPixels();
        for (var i = 0; i < strips.Length; i++)
        {
            using var part = pixels.ExtractSubset(SKRectI.Create(i * StripWidth, 0, Math.Min(StripWidth, raster.Width - i * StripWidth), raster.Height));
            strips[i] = SKImage.FromPixels(part, (_, _) => GC.KeepAlive(raster));
        }
        cut = raster;
    }
}
