using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// A block of sand as it is seen. After a cut only what lies round it is painted anew: all of it in each frame would cost as much as everything
/// else on the table.
/// </summary>
sealed class SandPixels : IDisposable
{
    /// <summary>Edges and shadows stand out of the outline by less than this.</summary>
    const float Overhang = 0.15f;

    readonly SKRect area;
    SKSurface? surface;
    SKImage? image;
    SKRect changed;
    float scale;

    /// <summary>In units, as all that follows.</summary>
    public SandPixels(SKRect block) => area = SKRect.Inflate(block, Overhang, Overhang);

    public void Change(SKRect part)
    {
        part.Inflate(Overhang, Overhang);
        changed = changed.IsEmpty ? part : SKRect.Union(changed, part);
    }

    /// <param name="detail">Pixels for each unit while the table rests.</param>
    public void Draw(SKCanvas canvas, SKPath outline, float detail)
    {
        if (detail != scale) Begin(detail);
        if (!changed.IsEmpty) Paint(outline);
        canvas.Save();
        canvas.Translate(area.Left, area.Bottom);
        canvas.Scale(1 / scale, -1 / scale);
        // Pixel on pixel it stays sharp; while the table comes up it has another size.
        var matrix = canvas.TotalMatrix;
        var rests = MathF.Abs(matrix.ScaleX - 1) < 0.001f;
        if (rests) canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY)));
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(rests ? SKFilterMode.Nearest : SKFilterMode.Linear));
        canvas.Restore();
    }

    /// <summary>Its memory is large, and the collector doesn't see it.</summary>
    public void Dispose()
    {
        image?.Dispose();
        surface?.Dispose();
        (image, surface, scale) = (null, null, 0);
    }

    void Begin(float detail)
    {
        Dispose();
        (scale, changed) = (detail, area);
        surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(area.Width * scale), (int)MathF.Ceiling(area.Height * scale)));
    }

    void Paint(SKPath outline)
    {
        image?.Dispose();
        var canvas = surface!.Canvas;
        canvas.Save();
        canvas.Scale(scale, -scale);
        canvas.Translate(-area.Left, -area.Bottom);
        canvas.ClipRect(changed);
        canvas.Clear();
        SandPaint.Sand(canvas, outline);
        canvas.Restore();
        (image, changed) = (surface.Snapshot(), default);
    }
}
