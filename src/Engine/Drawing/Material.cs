using SkiaSharp;

namespace Engine;

/// <summary>How something is coloured when it is drawn. Its properties become one colour filter, made anew only when they change.</summary>
public sealed class Material
{
    public static readonly Material Plain = new();

    readonly SKPaint paint = new() { IsAntialias = true };
    SKColor tint = SKColors.White, flashColour = new(0xfffffdf0);
    float grey, flash, opacity = 1;
    bool isChanged = true;
    SKColor outline;
    SKPaint? outlinePaint;

    /// <summary>Multiplies the colours; white changes nothing.</summary>
    public SKColor Tint { get => tint; set => Set(ref tint, value); }

    /// <summary>0 = in colour, 1 = without.</summary>
    public float Grey { get => grey; set => Set(ref grey, value); }

    /// <summary>How far everything is drawn towards <see cref="FlashColour"/>.</summary>
    public float Flash { get => flash; set => Set(ref flash, value); }
    public SKColor FlashColour { get => flashColour; set => Set(ref flashColour, value); }
    public float Opacity { get => opacity; set => Set(ref opacity, value); }

    /// <summary>A line round the whole shape, as for a chosen figure; none when transparent.</summary>
    public SKColor Outline { get => outline; set => Set(ref outline, value); }
    public float OutlineWidth { get; set; } = 6;
    public bool HasOutline => outline.Alpha > 0 && OutlineWidth > 0;

    /// <summary>Draws any shape as a plain area in the colour of the outline.</summary>
    internal SKPaint OutlinePaint
    {
        get
        {
            if (outlinePaint is not null && outlinePaint.Color == outline) return outlinePaint;
            outlinePaint?.Dispose();
            return outlinePaint = new SKPaint { Color = outline, ColorFilter = SKColorFilter.CreateBlendMode(outline, SKBlendMode.SrcIn) };
        }
    }

    /// <summary>Ready to draw with; belongs to the material.</summary>
    public SKPaint Paint
    {
        get
        {
            if (isChanged) Refresh();
            return paint;
        }
    }

    void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value)) return;
        if (this == Plain) throw new InvalidOperationException("The plain material is shared by all and cannot change.");
        field = value;
        isChanged = true;
    }

    void Refresh()
    {
        isChanged = false;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Clamp(opacity, 0, 1)));
        paint.ColorFilter?.Dispose();
        paint.ColorFilter = ColourFilter.Make(tint, grey, flashColour, flash);
    }
}
