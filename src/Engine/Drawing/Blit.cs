using SkiaSharp;

namespace Engine;

/// <summary>Copies pictures pixel by pixel where they stand still and upright: sharper than mixing pixels, and several times as fast.</summary>
static class Blit
{
    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    /// <summary>False when the raster has not the size in which it would be seen; nothing is drawn then.</summary>
    public static bool TryDraw(SKCanvas canvas, SKImage raster, SKRect target, SKPaint paint)
    {
        var matrix = canvas.TotalMatrix;
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX <= 0 || matrix.ScaleY <= 0) return false;
        if (MathF.Abs(target.Width * matrix.ScaleX - raster.Width) >= 1 || MathF.Abs(target.Height * matrix.ScaleY - raster.Height) >= 1) return false;
        canvas.SetMatrix(SKMatrix.Identity);
        canvas.DrawImage(raster, MathF.Round(target.Left * matrix.ScaleX + matrix.TransX), MathF.Round(target.Top * matrix.ScaleY + matrix.TransY), exact, paint);
        canvas.SetMatrix(matrix);
        return true;
    }
}
