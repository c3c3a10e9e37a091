using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The hour at a painted place, told by colour alone. All is drawn for the night; content/art/grounds/moods.json says which
/// colours dark and bright things lean to at other hours, and how much: far things most, as they lie in the most air.
/// Lamps and fires keep their own warmth.
/// </summary>
public sealed partial class GroundMood
{
    static readonly FromContent<Dictionary<string, GroundMood>> all = new(() =>
        Content.Current.Read("art/grounds/moods.json", JObject.Parse).Properties().ToDictionary(mood => mood.Name, mood => new GroundMood(mood.Value)));

    readonly SKColor[] colours;
    readonly float far, near;

    GroundMood(JToken source)
    {
        colours = [.. source["colours"]!.Select(colour => SKColor.Parse((string)colour!))];
        (far, near) = ((float)source["far"]!, (float)source["near"]!);
    }

    public static IEnumerable<string> Names => all.Value.Keys;

    public static GroundMood Get(string name) => all.Value[name];

    /// <summary>A layer's drawing in the colours of the hour; 0 = the farthest layer, 1 = the nearest.</summary>
    public string Paint(string svg, float nearness) => Colour().Replace(svg, written => Lean(SKColor.Parse(written.Value), far + (near - far) * nearness));

    string Lean(SKColor colour, float strength)
    {
        var brightness = (0.30f * colour.Red + 0.59f * colour.Green + 0.11f * colour.Blue) / 255 * (colours.Length - 1);
        var step = Math.Min((int)brightness, colours.Length - 2);
        var warmth = Math.Max(0, colour.Red - colour.Blue) / 255f;
        var leant = Colours.Mix(colour, Colours.Mix(colours[step], colours[step + 1], brightness - step), strength * (1 - warmth));
        return $"#{leant.Red:X2}{leant.Green:X2}{leant.Blue:X2}";
    }

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Colour();
}
