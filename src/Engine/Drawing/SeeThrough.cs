using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A shape with an opacity of its own is painted on a layer as large as the whole picture, which is then laid over it: art with hundreds
/// of them takes seconds. One that is only filled, or only a line, looks the same when its colour is see-through.
/// </summary>
static class SeeThrough
{
    static readonly string[] shapes = ["path", "rect", "circle", "ellipse", "line", "polygon", "polyline"];

    public static string WithoutLayers(string svg)
    {
        var drawing = XDocument.Parse(svg, LoadOptions.PreserveWhitespace);
        foreach (var shape in drawing.Descendants().Where(static part => shapes.Contains(part.Name.LocalName)))
        {
            if (shape.Attribute("opacity") is not { } opacity) continue;
            var colour = !IsPainted(shape, "stroke", "none") ? "fill-opacity" : !IsPainted(shape, "fill", "black") ? "stroke-opacity" : null;
            if (colour is null) continue;
            shape.SetAttributeValue(colour, Number(opacity.Value) * Number(Find(shape, colour) ?? "1"));
            opacity.Remove();
        }
        return drawing.ToString(SaveOptions.DisableFormatting);
    }

    static bool IsPainted(XElement shape, string paint, string usual) => (Find(shape, paint) ?? usual) != "none";

    /// <summary>What a shape doesn't say itself, the groups around it say.</summary>
    static string? Find(XElement shape, string name) => shape.AncestorsAndSelf().Select(part => part.Attribute(name)?.Value).FirstOrDefault(static value => value is not null);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
