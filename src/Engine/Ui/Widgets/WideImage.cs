using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture wider than the window. It goes to the graphics card strip by strip, as each comes into sight, so that no frame waits for
/// all of it, and leaves with its owner.
/// </summary>
public sealed class WideImage : Image
{
    const int StripWidth = 128;

    /// <summary>Each without the empty rows above and below it.</summary>
    (SKImage Image, int Top)[] strips = [];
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
        var row = target.Height / raster.Height;
        for (var i = 0; i < strips.Length; i++)
        {
            var (image, top) = strips[i];
            if (!Blit.TryDraw(canvas, image, SKRect.Create(target.Left + i * strip, target.Top + top * row, target.Width * image.Width / raster.Width, image.Height * row), Material.Paint)) return false;
        }
        return true;
    }

    void Release()
    {
        Array.ForEach(strips, static strip => strip.Image.Dispose());
        (strips, cut) = ([], null);
    }

    /// <summary>They share the pixels of the whole.</summary>
    void Cut(SKImage raster)
    {
        Release();
        using var pixels = raster.PeekPixels();
        var made = new List<(SKImage, int)>();
        for (var left = 0; left < raster.Width; left += StripWidth)
        {
            var width = Math.Min(StripWidth, raster.Width - left);
            var (top, bottom) = Rows(pixels, left, width);
            using var part = pixels.ExtractSubset(SKRectI.Create(left, top, width, bottom - top));
            made.Add((SKImage.FromPixels(part, (_, _) => GC.KeepAlive(raster)), top));
        }
        (strips, cut) = ([.. made], raster);
    }

    /// <summary>From the first row with something in it to the last.</summary>
    static (int Top, int Bottom) Rows(SKPixmap pixels, int left, int width)
    {
        int top = 0, bottom = pixels.Height;
        while (top < bottom - 1 && IsEmpty(top)) top++;
        while (bottom > top + 1 && IsEmpty(bottom - 1)) bottom--;
        return (top, bottom);

        bool IsEmpty(int row) => !pixels.GetPixelSpan<uint>(left, row)[..width].ContainsAnyExcept(0u);
    }
}
