using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>All parts of a look in one image of one size: hulls and art side by side, ready to be copied.</summary>
public sealed class FigureSheet
{
    const float Gap = 4, StepsPerDoubling = 4;

    readonly SKRect[] hulls, arts;

    internal FigureSheet(FigureLook look, int step, bool facesLeft)
    {
        Scale = MathF.Pow(2, step / StepsPerDoubling);
        hulls = new SKRect[look.Sprites.Count];
        arts = new SKRect[look.Sprites.Count];
        var size = Arrange(look);
        var picture = new Picture($"figures/{look.Id}", Compose(look, size, facesLeft));
        Pixels = new SharedPixels(picture.Raster((int)MathF.Ceiling(size.Width * Scale), (int)MathF.Ceiling(size.Height * Scale)));
        float across = Pixels.Width / size.Width, down = Pixels.Height / size.Height;
        foreach (var places in new[] { hulls, arts })
            for (var i = 0; i < places.Length; i++)
                places[i] = new SKRect(places[i].Left * across, places[i].Top * down, places[i].Right * across, places[i].Bottom * down);
    }

    internal SharedPixels Pixels { get; }

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; }

    public SKRect Hull(int sprite) => hulls[sprite];
    public SKRect Art(int sprite) => arts[sprite];

    /// <summary>Sizes come in steps, so that two figures of nearly the same size share their pixels. Never much smaller than asked.</summary>
    internal static int StepFor(float scale) => (int)MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.05f, 8)) * StepsPerDoubling - 0.2f);

    /// <summary>Puts the boxes into rows, the high ones first.</summary>
    SKSize Arrange(FigureLook look)
    {
        var cells = new List<(SKRect[] Places, int Number, SKSize Size)>();
        for (var i = 0; i < look.Sprites.Count; i++)
        {
            var sprite = look.Sprites[i];
            if (sprite.HasHull) cells.Add((hulls, i, sprite.Part.Box.Size));
            cells.Add((arts, i, sprite.Part.Box.Size));
        }
        cells.Sort((one, other) => other.Size.Height.CompareTo(one.Size.Height));
        var width = Math.Max(cells.Max(cell => cell.Size.Width) + 2 * Gap, MathF.Sqrt(cells.Sum(cell => (cell.Size.Width + Gap) * (cell.Size.Height + Gap))) * 1.05f);
        var (x, y, high) = (Gap, Gap, 0f);
        foreach (var (places, number, size) in cells)
        {
            if (x + size.Width + Gap > width) (x, y, high) = (Gap, y + high + Gap, 0);
            places[number] = SKRect.Create(x, y, size.Width, size.Height);
            x += size.Width + Gap;
            high = Math.Max(high, size.Height);
        }
        return new SKSize(MathF.Ceiling(width), MathF.Ceiling(y + high + Gap));
    }

    string Compose(FigureLook look, SKSize size, bool facesLeft)
    {
        var far = look.Palette.Far();
        var svg = new StringBuilder(string.Create(CultureInfo.InvariantCulture,
            $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {size.Width} {size.Height}\" width=\"{size.Width}\" height=\"{size.Height}\" stroke-linecap=\"round\" stroke-linejoin=\"round\">"));
        foreach (var part in look.Sprites.Select(sprite => sprite.Part).Distinct())
            svg.Append("<defs>").Append(look.Palette.Fill(part.Definitions(facesLeft))).Append("</defs>");
        for (var i = 0; i < look.Sprites.Count; i++)
        {
            var (slot, part, hasHull) = look.Sprites[i];
            if (hasHull) Add(svg, hulls[i], part, part.Hull(look.Palette, look.Line));
            Add(svg, arts[i], part, part.Art(look.Rig.Slots[slot].IsFar ? far : look.Palette, facesLeft));
        }
        return svg.Append("</svg>").ToString();
    }

    static void Add(StringBuilder svg, SKRect place, FigurePart part, string drawing) => svg.Append(CultureInfo.InvariantCulture,
        $"<g transform=\"translate({place.Left - part.Box.Left} {place.Top - part.Box.Top})\">{drawing}</g>");
}
