using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Engine;

/// <summary>The colours of a look by name. From each base colour follow its shade ("-s") and its light ("-l").</summary>
public sealed partial class FigurePalette
{
    static readonly Dictionary<string, string> always = new()
    {
        ["line"] = "#2A1F3D", ["rim"] = "#D5E6FF", ["white"] = "#FFF6E4", ["ink"] = "#3A2A52", ["blush"] = "#F2806A",
        ["glow"] = "#FFE58A", ["iris"] = "#8A5A34", ["brow"] = "#5B3A4E",
    };
    static readonly string[] sameWhenFar = ["line", "rim", "glow", "ink"];

    readonly Dictionary<string, string> colours;

    public FigurePalette(IReadOnlyDictionary<string, string> given)
    {
        colours = new(always);
        foreach (var (name, colour) in given) colours[name] = colour;
        foreach (var (name, colour) in colours.ToArray())
        {
            if (name.EndsWith("-s") || name.EndsWith("-l")) continue;
            colours.TryAdd(name + "-s", Shade(colour));
            colours.TryAdd(name + "-l", Light(colour));
        }
    }

    FigurePalette(Dictionary<string, string> colours) => this.colours = colours;

    public string this[string name] => colours.TryGetValue(name, out var colour) ? colour : throw new KeyNotFoundException($"The palette has no \"{name}\".");

    /// <summary>For limbs on the far side: a step darker and cooler.</summary>
    public FigurePalette Far() => new(colours.ToDictionary(
        pair => pair.Key,
        pair => sameWhenFar.Contains(pair.Key) ? pair.Value : Hex(Scale(Parse(pair.Value), 0.84, 0.78, 0.9))));

    /// <summary>Puts colours in place of their names.</summary>
    public string Fill(string svg) => Token().Replace(svg, token => this[token.Groups[1].Value]);

    /// <summary>Towards violet, still saturated.</summary>
    static string Shade(string colour)
    {
        var (red, green, blue) = Scale(Parse(colour), 0.84, 0.67, 0.82);
        new SKColor(Byte(red), Byte(green), Byte(blue)).ToHsl(out var hue, out var saturation, out _);
        var lightness = (Math.Max(red, Math.Max(green, blue)) + Math.Min(red, Math.Min(green, blue))) / 2 * 100;
        var shaded = SKColor.FromHsl(hue, (float)Math.Min(100, saturation * 1.12), (float)lightness);
        return $"#{shaded.Red:X2}{shaded.Green:X2}{shaded.Blue:X2}";
    }

    /// <summary>Brighter, towards warm yellow, never chalky.</summary>
    static string Light(string colour)
    {
        var (red, green, blue) = Parse(colour);
        var warmth = 0.2 * Math.Min(1, Math.Max(red, Math.Max(green, blue)) * 1.1);
        double Lit(double part, double warm) => Math.Min(1, part * 1.26 + 0.07) * 0.8 + warm * warmth;
        return Hex((Lit(red, 1), Lit(green, 0.93), Lit(blue, 0.62)));
    }

    static (double Red, double Green, double Blue) Parse(string colour)
    {
        double Part(int at) => int.Parse(colour.AsSpan(at, 2), NumberStyles.HexNumber) / 255.0;
        return (Part(1), Part(3), Part(5));
    }

    static (double Red, double Green, double Blue) Scale((double Red, double Green, double Blue) colour, double red, double green, double blue) =>
        (colour.Red * red, colour.Green * green, colour.Blue * blue);

    static string Hex((double Red, double Green, double Blue) colour) => $"#{Byte(colour.Red):X2}{Byte(colour.Green):X2}{Byte(colour.Blue):X2}";
    static byte Byte(double part) => (byte)Math.Round(255 * Math.Clamp(part, 0, 1));

    [GeneratedRegex(@"\{([\w-]+)\}")]
    private static partial Regex Token();
}
