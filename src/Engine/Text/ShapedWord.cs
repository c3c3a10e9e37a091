using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>The glyphs of a piece of text in one typeface, measured in fractions of the font size.</summary>
sealed class ShapedWord
{
    public required ushort[] Glyphs { get; init; }
    public required SKPoint[] Places { get; init; }

    /// <summary>For each glyph the character from which it comes.</summary>
    public required int[] Characters { get; init; }
    public required float Width { get; init; }
}

/// <summary>Shapes words and remembers them; one for each thread that shows text.</summary>
sealed class Shaper
{
    const int MostWords = 20_000;

    [ThreadStatic] static Shaper? current;

    readonly Dictionary<SKTypeface, Font> fonts = [];
    readonly Dictionary<(SKTypeface, string), ShapedWord> words = [];

    public static Shaper Current => current ??= new Shaper();

    public ShapedWord Shape(string text, SKTypeface face)
    {
        if (words.TryGetValue((face, text), out var known)) return known;
        if (words.Count >= MostWords) words.Clear();
        return words[(face, text)] = Make(text, face);
    }

    ShapedWord Make(string text, SKTypeface face)
    {
        if (!fonts.TryGetValue(face, out var font)) fonts[face] = font = Open(face);
        using var buffer = new Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        font.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        float unit = 1f / face.UnitsPerEm, x = 0;
        var glyphs = new ushort[infos.Length];
        var places = new SKPoint[infos.Length];
        var characters = new int[infos.Length];
        for (var i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            characters[i] = (int)infos[i].Cluster;
            places[i] = new SKPoint(x + positions[i].XOffset * unit, -positions[i].YOffset * unit);
            x += positions[i].XAdvance * unit;
        }
        return new ShapedWord { Glyphs = glyphs, Places = places, Characters = characters, Width = x };
    }

    static Font Open(SKTypeface face)
    {
        using var blob = face.OpenStream(out var index).ToHarfBuzzBlob();
        using var table = new Face(blob, index) { UnitsPerEm = face.UnitsPerEm };
        var font = new Font(table);
        font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        font.SetFunctionsOpenType();
        return font;
    }
}
