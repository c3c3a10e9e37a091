using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>A vector picture. It is turned into pixels once per size and then only copied.</summary>
public sealed class Picture
{
    /// <summary>A picture that grows or shrinks on the screen uses a near size up to these limits instead of a new one each frame.</summary>
    const float LargestStretch = 1.06f, LargestShrink = 1.6f;

    static readonly SKPaint plain = new() { Color = new SKColor(0x8a, 0x7f, 0x78), IsAntialias = true };

    readonly Lock making = new();
    string source;
    volatile SharedPixels[] rasters = [];
    volatile bool isDamaged;

    public Picture(string id, string svg)
    {
        Id = id;
        Read(svg);
        Pictures.Note(this);
    }

    public string Id { get; }

    /// <summary>The part of the drawing's own coordinates that the picture shows.</summary>
    public SKRect ViewBox { get; private set; }
    public SKSize Size => ViewBox.Size;

    public void Draw(SKCanvas canvas, SKRect target, Material? material = null)
    {
        var scale = PixelScale(canvas.TotalMatrix);
        var raster = Fitting(target.Width * scale.X, target.Height * scale.Y);
        canvas.DrawImage(raster, target, Sampling.For(raster.Width, target.Width * scale.X), (material ?? Material.Plain).Paint);
    }

    /// <summary>Draws it in its own coordinates, so that its 0,0 lies on that of the canvas.</summary>
    public void Draw(SKCanvas canvas, Material? material = null) => Draw(canvas, ViewBox, material);

    /// <summary>
    /// Draws it in its own coordinates out of one raster, however much it turns and changes its size.
    /// The largest size in pixels per unit decides how fine that raster is.
    /// </summary>
    public void DrawMoving(SKCanvas canvas, float largestScale, SKPaint paint) => canvas.DrawImage(Moving(largestScale), ViewBox, Sampling.Shrinking, paint);

    /// <summary>The raster for that. It may be made ahead, on any thread.</summary>
    internal SKImage Moving(float largestScale)
    {
        var scale = MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(largestScale, 0.05f, 8)) * 2 - 0.3f) / 2);
        return Raster(Pixels(ViewBox.Width * scale), Pixels(ViewBox.Height * scale));
    }

    /// <summary>The picture at exactly this size in pixels.</summary>
    public SKImage Raster(int width, int height)
    {
        if (Find(width, height) is { } known) return known.Use();
        lock (making)
        {
            if (Find(width, height) is { } meanwhile) return meanwhile.Use();
            var made = new SharedPixels(Make(width, height));
            rasters = [.. rasters, made];
            return made.Image;
        }
    }

    /// <summary>Becomes another drawing, also for all who hold it.</summary>
    internal void Change(string svg)
    {
        if (svg == source) return;
        lock (making)
        {
            (isDamaged, rasters) = (false, []);
            Read(svg);
        }
    }

    internal void Forget(Predicate<SharedPixels> isOver)
    {
        lock (making)
            if (Array.Exists(rasters, isOver)) rasters = Array.FindAll(rasters, raster => !isOver(raster));
    }

    SharedPixels? Find(int width, int height)
    {
        foreach (var raster in rasters)
            if (raster.Width == width && raster.Height == height) return raster;
        return null;
    }

    SKImage Fitting(float width, float height)
    {
        SharedPixels? best = null;
        var isGrowing = false;
        foreach (var raster in rasters)
        {
            float across = width / raster.Width, down = height / raster.Height;
            if (MathF.Abs(across / down - 1) > 0.05f) continue;
            isGrowing = true;
            if (across <= LargestStretch && across >= 1 / LargestShrink && (best is null || raster.Width < best.Width)) best = raster;
        }
        if (best is not null) return best.Use();
        var reserve = isGrowing ? 1.25f : 1;
        return Raster(Pixels(width * reserve), Pixels(height * reserve));
    }

    [MemberNotNull(nameof(source))]
    void Read(string svg)
    {
        source = svg;
        try { ViewBox = ReadViewBox(svg); }
        catch (Exception fault)
        {
            NoteDamage(fault);
            ViewBox = SKRect.Create(100, 100);
        }
    }

    /// <summary>A drawing that cannot be read is a plain shape.</summary>
    SKImage Make(int width, int height)
    {
        try { if (!isDamaged) return RasterCache.GetOrMake(source, width, height, Paint); }
        catch (Exception fault) when (fault is not OutOfMemoryException) { NoteDamage(fault); }
        return RasterCache.Make(width, height, static (canvas, width, height) => canvas.DrawRoundRect(0, 0, width, height, width / 8f, height / 8f, plain));
    }

    void NoteDamage(Exception fault)
    {
        isDamaged = true;
        Log.Error($"Picture {Id} cannot be read: {fault.Message}");
    }

    void Paint(SKCanvas canvas, int width, int height)
    {
        using var svg = new SKSvg();
        var drawing = svg.FromSvg(SeeThrough.WithoutLayers(source)) ?? throw new InvalidDataException($"Picture {Id} cannot be read.");
        var bounds = drawing.CullRect;
        canvas.Scale(width / bounds.Width, height / bounds.Height);
        canvas.DrawPicture(drawing, -bounds.Left, -bounds.Top);
    }

    static int Pixels(float length) => Math.Clamp((int)MathF.Ceiling(length - 0.01f), 1, 8192);

    static Vector2 PixelScale(in SKMatrix matrix) => new(
        MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY),
        MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));

    static SKRect ReadViewBox(string svg)
    {
        using var reader = XmlReader.Create(new StringReader(svg), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        if (reader.GetAttribute("viewBox") is { } box)
        {
            var numbers = box.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            return SKRect.Create(Number(numbers[0]), Number(numbers[1]), Number(numbers[2]), Number(numbers[3]));
        }
        return SKRect.Create(Number(reader.GetAttribute("width")), Number(reader.GetAttribute("height")));
    }

    static float Number(string? text) => float.Parse((text ?? "100").Replace("px", ""), CultureInfo.InvariantCulture);
}
