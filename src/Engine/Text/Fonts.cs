using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>The typefaces: Open Sans in all weights, and the system's fonts for characters that it lacks.</summary>
public static class Fonts
{
    public const int Regular = 400, Bold = 700, ExtraBold = 800;

    static readonly ConcurrentDictionary<(int, bool), SKTypeface> faces = new();
    static readonly ConcurrentDictionary<(int Character, SKTypeface Wanted), SKTypeface> fallbacks = new();

    public static SKTypeface Get(int weight, bool italic = false) => faces.GetOrAdd((weight, italic), static key => Load(key.Item1, key.Item2));

    /// <summary>The given face if it has the character, else one of the system's that does.</summary>
    public static SKTypeface For(int character, SKTypeface wanted) =>
        character < 0x250 ? wanted : fallbacks.GetOrAdd((character, wanted), static key => Find(key.Character, key.Wanted));

    static SKTypeface Find(int character, SKTypeface wanted)
    {
        using var font = new SKFont(wanted);
        if (font.ContainsGlyph(character)) return wanted;
        return SystemFonts.With(character, wanted.FontWeight) ?? wanted;
    }

    static SKTypeface Load(int weight, bool italic)
    {
        var name = weight switch { < 350 => "Light", < 450 => "Regular", < 550 => "Medium", < 650 => "SemiBold", < 750 => "Bold", _ => "ExtraBold" };
        if (italic) name = name == "Regular" ? "Italic" : name + "Italic";
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"Fonts/OpenSans-{name}.ttf")
            ?? throw new InvalidOperationException($"Open Sans {name} is missing.");
        return SKTypeface.FromStream(file);
    }
}
