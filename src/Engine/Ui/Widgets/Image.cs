using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ImageFit { Stretch, Contain, Cover }

/// <summary>Part of a picture that is shown when it is less than full.</summary>
public enum FillFrom { Left, Right, Top, Bottom, Clock }

/// <summary>Shows a picture, a stretchable piece of the kit or, with neither, a plain colour.</summary>
public class Image : Graphic
{
    const int OutlineSteps = 12;

    SKPath? sector;
    Material? outline;
    (float Fill, Vector2 Size) sectorOf;

    public Picture? Picture { get; set; }
    public Piece? Piece { get; set; }

    /// <summary>A picture that is no art of the game, such as one that was downloaded.</summary>
    public SKImage? Pixels { get; set; }
    public ImageFit Fit { get; set; } = ImageFit.Contain;

    /// <summary>Of the corners of a plain colour.</summary>
    public float Radius { get; set; }

    /// <summary>How much of it is shown, 0 to 1: the rest is cut off, never squeezed.</summary>
    public float Fill { get; set; } = 1;
    public FillFrom FillFrom { get; set; }
    public bool IsMirrored { get; set; }

    /// <summary>A line around the picture's own shape, as for the rarity of an item; none while the width is 0.</summary>
    public SKColor OutlineColour { get; set; } = SKColors.White;
    public float OutlineWidth { get; set; }

    /// <summary>Takes fingers only where the picture is not transparent.</summary>
    public bool TakesShapeOnly { get; set; }

    /// <summary>Tint, grey, flash and opacity. Starts as one that all share: give it an own one to change it.</summary>
    public Material Material { get; set; } = Material.Plain;

    /// <summary>Its own material, made when it is first asked for.</summary>
    public Material OwnMaterial => Material == Material.Plain ? Material = new Material() : Material;

    /// <summary>The colour where there is no picture, else a tint.</summary>
    public override SKColor Colour { get => Material.Tint; set => OwnMaterial.Tint = value; }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (Fill <= 0) return;
        var saved = Fill < 1 || IsMirrored ? canvas.Save() : -1;
        if (Fill < 1) ClipToFill(canvas);
        if (IsMirrored) canvas.Scale(-1, 1, Rect.Width / 2, 0);
        if (Piece is not null) DrawPiece(canvas, Piece);
        else if (Picture is not null) DrawPicture(canvas, Picture);
        else if (Pixels is not null) canvas.DrawImage(Pixels, Target(new SKSize(Pixels.Width, Pixels.Height)), Sampling.For(Pixels.Width, Rect.Width), Material.Paint);
        else canvas.DrawRoundRect(Rect.Area, Radius, Radius, Material.Paint);
        if (saved >= 0) canvas.RestoreToCount(saved);
    }

    public override bool Contains(Vector2 local)
    {
        if (!base.Contains(local)) return false;
        if (!TakesShapeOnly || Picture is not { } shown) return true;
        var target = Target(shown.Size);
        const int detail = 64;
        var (x, y) = ((int)((local.X - target.Left) / target.Width * detail), (int)((local.Y - target.Top) / target.Height * detail));
        if (x is < 0 or >= detail || y is < 0 or >= detail) return false;
        using var pixels = shown.Raster(detail, detail).PeekPixels();
        return pixels.GetPixelColor(x, y).Alpha > 25;
    }

    void DrawPicture(SKCanvas canvas, Picture shown)
    {
        var target = Target(shown.Size);
        if (OutlineWidth > 0)
        {
            (outline ??= new Material { Flash = 1 }).FlashColour = OutlineColour;
            for (var i = 0; i < OutlineSteps; i++)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / OutlineSteps);
                var place = target;
                place.Offset(cosine * OutlineWidth, sine * OutlineWidth);
                shown.Draw(canvas, place, outline);
            }
        }
        if (!DrawExactly(canvas, shown, target)) shown.Draw(canvas, target, Material);
    }

    bool DrawExactly(SKCanvas canvas, Picture shown, SKRect target)
    {
        var scale = Canvas.PixelsPerUnit;
        if (!Canvases.Current.IsSettled || MathF.Abs(canvas.TotalMatrix.ScaleX - scale) > 0.001f * scale) return false;
        int width = (int)MathF.Round(target.Width * scale), height = (int)MathF.Round(target.Height * scale);
        return width > 0 && height > 0 && TryBlit(canvas, shown.Raster(width, height), target);
    }

    private protected virtual bool TryBlit(SKCanvas canvas, SKImage raster, SKRect target) => Blit.TryDraw(canvas, raster, target, Material.Paint);

    void DrawPiece(SKCanvas canvas, Piece shown)
    {
        var bleed = shown.Bleed;
        var area = new SKRect(-bleed.Left, -bleed.Top, Rect.Width + bleed.Right, Rect.Height + bleed.Bottom);
        var scale = Canvas.PixelsPerUnit;
        int width = (int)MathF.Round(area.Width * scale), height = (int)MathF.Round(area.Height * scale);
        if (width <= 0 || height <= 0) return;
        var raster = PieceRasters.Current.Get(shown, width, height, scale);
        if (!Blit.TryDraw(canvas, raster, area, Material.Paint)) canvas.DrawImage(raster, area, Sampling.Smooth, Material.Paint);
    }

    SKRect Target(SKSize size)
    {
        if (Fit == ImageFit.Stretch) return Rect.Area;
        float across = Rect.Width / size.Width, down = Rect.Height / size.Height;
        var scale = Fit == ImageFit.Contain ? MathF.Min(across, down) : MathF.Max(across, down);
        float width = size.Width * scale, height = size.Height * scale;
        return SKRect.Create((Rect.Width - width) / 2, (Rect.Height - height) / 2, width, height);
    }

    void ClipToFill(SKCanvas canvas)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        const float room = 100;
        switch (FillFrom)
        {
            case FillFrom.Left: canvas.ClipRect(new SKRect(-room, -room, width * Fill, height + room)); break;
            case FillFrom.Right: canvas.ClipRect(new SKRect(width * (1 - Fill), -room, width + room, height + room)); break;
            case FillFrom.Top: canvas.ClipRect(new SKRect(-room, -room, width + room, height * Fill)); break;
            case FillFrom.Bottom: canvas.ClipRect(new SKRect(-room, height * (1 - Fill), width + room, height + room)); break;
            default: canvas.ClipPath(Sector(), SKClipOperation.Intersect, antialias: true); break;
        }
    }

    SKPath Sector()
    {
        if (sector is not null && sectorOf == (Fill, Rect.Size)) return sector;
        sector?.Dispose();
        sectorOf = (Fill, Rect.Size);
        var reach = Rect.Width + Rect.Height;
        var (x, y) = (Rect.Width / 2, Rect.Height / 2);
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, y);
        builder.ArcTo(new SKRect(x - reach, y - reach, x + reach, y + reach), -90, 360 * Fill, false);
        builder.Close();
        return sector = builder.Detach();
    }
}
