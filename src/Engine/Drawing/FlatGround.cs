using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Several layers of a painted place as one picture of the size of the screen.</summary>
sealed class FlatGround : IDisposable
{
    readonly SKImage image;
    readonly int left, top;

    /// <param name="margin">Pixels beyond each edge.</param>
    /// <param name="view">From the place to the screen.</param>
    public FlatGround(SKSizeI screen, int margin, Matrix3x2 view, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(screen.Width + 2 * margin, screen.Height + 2 * margin, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear();
        surface.Canvas.SetMatrix((view * Matrix3x2.CreateTranslation(margin, margin)).ToSkia());
        draw(surface.Canvas);
        // The sky over a near layer is empty, and every pixel costs.
        var first = FirstRow(surface);
        (left, top) = (-margin, first - margin);
        image = surface.Snapshot(new SKRectI(0, first, screen.Width + 2 * margin, screen.Height + 2 * margin));
    }

    /// <param name="leaning">Pixels that it has moved since.</param>
    /// <param name="view">What else the camera does to the screen.</param>
    public void Draw(SKCanvas canvas, Vector2 leaning, Matrix3x2 view)
    {
        canvas.SetMatrix((Matrix3x2.CreateTranslation(left + leaning.X, top + leaning.Y) * view).ToSkia());
        canvas.DrawImage(image, 0, 0, Sampling.Smooth);
    }

    public void Dispose() => image.Dispose();

    static int FirstRow(SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        var found = pixels.GetPixelSpan<uint>().IndexOfAnyExcept(0u);
        return Math.Max(0, found) / pixels.Width;
    }
}
