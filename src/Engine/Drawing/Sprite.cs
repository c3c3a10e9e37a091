/*
 * Draws a picture scaled to the wanted size, over shifted copies of itself when the material has
 * an outline. Bounds serves both picking and drawing, so both follow Size. Animation channels read
 * the material as it is, but write through Own.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Shows one picture with its own 0,0 at the place of its object.</summary>
public sealed class Sprite : Renderer, IChannelOwner
{
    public Sprite(Picture? picture = null) => Picture = picture;
    public Sprite(string pictureId) : this(Pictures.Get(pictureId)) { }

    public Picture? Picture { get; set; }

    /// <summary>Shown in this size; that of the drawing when none is set.</summary>
    public SKSize? Size { get; set; }

    public override SKRect Bounds
    {
        get
        {
            if (Picture is null) return SKRect.Empty;
            var box = Picture.ViewBox;
            if (Size is not { } size) return box;
            // Edges are multiplied, not moved, so 0,0 stays in place: a box from -10 to 30 shown
            // 80 wide gets 2 and spans -20 to 60.
            float across = size.Width / box.Width, down = size.Height / box.Height;
            return new SKRect(box.Left * across, box.Top * down, box.Right * across, box.Bottom * down);
        }
    }

    public override void Draw(SKCanvas canvas)
    {
        if (Picture is null) return;
        // Goes first, as the picture has to cover the middle of its copies.
        if (Material.HasOutline) DrawOutline(canvas, Picture);
        Picture.Draw(canvas, Bounds, Material);
    }

    void DrawOutline(SKCanvas canvas, Picture picture)
    {
        const int sides = 8;
        var raster = picture.Raster((int)MathF.Ceiling(Bounds.Width), (int)MathF.Ceiling(Bounds.Height));
        for (var i = 0; i < sides; i++)
        {
            // Steps of 45 degrees: with a width of 2, copy 0 is shifted by (2, 0) and copy 2 by
            // (0, 2).
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides);
            var place = Bounds;
            place.Offset(cosine * Material.OutlineWidth, sine * Material.OutlineWidth);
            canvas.DrawImage(raster, place, Sampling.Smooth, Material.OutlinePaint);
        }
    }

    (Func<float>, Action<float>)? IChannelOwner.FindChannel(string name) => name switch
    {
        "a" => (() => Material.Opacity, value => Own().Opacity = value),
        "flash" => (() => Material.Flash, value => Own().Flash = value),
        "grey" => (() => Material.Grey, value => Own().Grey = value),
        _ => null,
    };

    /// <summary>
    /// Plain is the default of all renderers, so the first write replaces it here; any other
    /// material is changed in place, for whoever shares it.
    /// </summary>
    Material Own() => Material == Material.Plain ? Material = new Material() : Material;
}
