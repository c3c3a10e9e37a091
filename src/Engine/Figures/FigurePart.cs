using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One drawn part with colour names in place of colours. Its hull is the outer line, drawn behind the art of all parts.
/// </summary>
public sealed partial class FigurePart(string id, SKRect box, IReadOnlyDictionary<string, Vector2> seats)
{
    readonly Lazy<(string Definitions, string Hull, string Art)> drawing = new(() => Read(id));

    public string Id => id;
    public SKRect Box => box;

    /// <summary>Where this part carries its children, if not where the rig says.</summary>
    public IReadOnlyDictionary<string, Vector2> Seats => seats;
    public bool HasHull => drawing.Value.Hull.Length > 0;

    public static FigurePart Read(string id, JToken source) => new(
        id,
        SKRect.Create((float)source["box"]![0]!, (float)source["box"]![1]!, (float)source["box"]![2]!, (float)source["box"]![3]!),
        ((JObject?)source["at"])?.Properties().ToDictionary(seat => seat.Name, seat => RigSlot.ReadPoint(seat.Value)!.Value) ?? []);

    public string Hull(FigurePalette colours, float line) =>
        colours.Fill(HullWidth().Replace(drawing.Value.Hull, width => Scaled(width, line)));

    public string Art(FigurePalette colours, bool isMirrored) => colours.Fill(isMirrored ? MirrorLight(drawing.Value.Art) : drawing.Value.Art);

    public string Definitions(bool isMirrored) => isMirrored ? MirrorLight(drawing.Value.Definitions) : drawing.Value.Definitions;

    /// <summary>
    /// A figure that looks left is drawn mirrored, which would also turn its light round. Shades and lights are forms shifted
    /// against the outline, so shifting them the other way keeps the light at the upper left.
    /// </summary>
    static string MirrorLight(string svg) => BodyShade().Replace(
        ShadeShift().Replace(svg, shift => shift.Groups[1].Value + Scaled(shift.Groups[2].Value, -1)),
        "$1 x1=\"1\" y1=\"0\" x2=\"0.2\" y2=\"1\"");

    static (string, string, string) Read(string id)
    {
        try
        {
            return Content.Current.Read($"art/figures/parts/{id}.svg", static svg =>
                (Between(svg, "<defs>", "</defs>"), Between(svg, "<g id=\"hull\">", "</g>\n<g id=\"art\">"), Between(svg, "<g id=\"art\">", "</g>\n</svg>")));
        }
        catch (InvalidDataException fault)
        {
            Log.Error(fault.Message);
            return ("", "", "");
        }
    }

    static string Between(string text, string start, string end)
    {
        var from = text.IndexOf(start, StringComparison.Ordinal) + start.Length;
        var to = text.IndexOf(end, from, StringComparison.Ordinal);
        return to >= from ? text[from..to] : throw new InvalidDataException($"nothing ends with \"{end.ReplaceLineEndings(" ")}\"");
    }

    static string Scaled(Match width, float factor) => $"stroke-width=\"{Scaled(width.Groups[1].Value, factor)}\"";
    static string Scaled(string number, float factor) => (float.Parse(number, CultureInfo.InvariantCulture) * factor).ToString("0.##", CultureInfo.InvariantCulture);

    [GeneratedRegex("stroke-width=\"([\\d.]+)\"")]
    private static partial Regex HullWidth();

    [GeneratedRegex("(<path d=\"M-900-900H900V900H-900z[^>]*translate\\(|-l\\}\" stroke-width=\"[\\d.]+\" transform=\"translate\\()(-?[\\d.]+)")]
    private static partial Regex ShadeShift();

    [GeneratedRegex("(<linearGradient id=\"[^\"]*-vol\") x1=\"0\" y1=\"0\" x2=\"0?.8\" y2=\"1\"")]
    private static partial Regex BodyShade();
}
