using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>How a part of a text differs from the rest.</summary>
readonly record struct TextSpan(int Start)
{
    public SKColor? Colour { get; init; }
    public float? Size { get; init; }
    public float Scale { get; init; } = 1;
    public float AddedSize { get; init; }
    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public bool IsUnderlined { get; init; }
    public string? Link { get; init; }
    public string? Sprite { get; init; }

    public float SizeIn(TextStyle style) => MathF.Max(1, (Size ?? style.Size) * Scale + AddedSize);
}

/// <summary>
/// A text whose tags have been read: color, size (40, 80%, +4), b, i, u, link=id, sprite name=id, br, noparse.
/// What is no known tag stays text.
/// </summary>
sealed class RichText
{
    /// <summary>Stands in the plain text where a picture is.</summary>
    public const char Sprite = '\uFFFC';

    static readonly Dictionary<string, SKColor> colours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = SKColors.White, ["black"] = SKColors.Black, ["red"] = new(0xffe5484d), ["green"] = new(0xff5cc24a), ["blue"] = new(0xff3f8ef0),
        ["yellow"] = new(0xffffd65a), ["orange"] = new(0xfff5a623), ["purple"] = new(0xffa34ee0), ["grey"] = new(0xff9aa5b1), ["gray"] = new(0xff9aa5b1),
    };

    readonly StringBuilder plain = new();
    readonly List<TextSpan> spans = [new TextSpan(0)];
    readonly Stack<(string Tag, TextSpan Before)> open = new();
    bool isLiteral;

    RichText(string source, bool readTags)
    {
        for (var at = 0; at < source.Length; at++)
        {
            if (readTags && source[at] == '<' && source.IndexOf('>', at) is > 0 and var end && Read(source[(at + 1)..end])) at = end;
            else if (source[at] != '\r') plain.Append(source[at]);
        }
        Text = plain.ToString();
    }

    public string Text { get; }

    /// <summary>Each holds up to the start of the next.</summary>
    public IReadOnlyList<TextSpan> Spans => spans;

    public static RichText Parse(string source, bool readTags = true) => new(source, readTags && source.Contains('<'));

    TextSpan Now => spans[^1];

    bool Read(string tag)
    {
        if (isLiteral)
        {
            if (!tag.Equals("/noparse", StringComparison.OrdinalIgnoreCase)) return false;
            isLiteral = false;
            return true;
        }
        if (tag.StartsWith('/')) return Close(tag[1..].Trim());
        var cut = tag.IndexOfAny(['=', ' ']);
        var name = (cut < 0 ? tag : tag[..cut]).ToLowerInvariant();
        var value = cut < 0 ? "" : tag[(cut + 1)..].Trim();
        if (value.StartsWith("name=", StringComparison.OrdinalIgnoreCase)) value = value[5..];
        value = value.Trim('"', '\'', ' ');
        switch (name)
        {
            case "br": plain.Append('\n'); return true;
            case "noparse": isLiteral = true; return true;
            case "b": return Open(name, Now with { IsBold = true });
            case "i": return Open(name, Now with { IsItalic = true });
            case "u": return Open(name, Now with { IsUnderlined = true });
            case "link" when value != "": return Open(name, Now with { Link = value });
            case "color" when Colour(value) is { } colour: return Open(name, Now with { Colour = colour });
            case "size" when Size(value) is { } sized: return Open(name, sized);
            case "sprite" when value != "":
                var before = Now;
                Set(before with { Sprite = value });
                plain.Append(Sprite);
                Set(before);
                return true;
            default: return false;
        }
    }

    bool Open(string tag, TextSpan span)
    {
        open.Push((tag, Now));
        Set(span);
        return true;
    }

    bool Close(string tag)
    {
        if (!open.Any(entry => entry.Tag.Equals(tag, StringComparison.OrdinalIgnoreCase))) return false;
        // Closing an outer tag closes what was forgotten inside it.
        while (open.TryPop(out var entry))
        {
            Set(entry.Before);
            if (entry.Tag.Equals(tag, StringComparison.OrdinalIgnoreCase)) break;
        }
        return true;
    }

    void Set(TextSpan span)
    {
        span = span with { Start = plain.Length };
        if (Now.Start == plain.Length) spans[^1] = span;
        else spans.Add(span);
    }

    static SKColor? Colour(string value) =>
        colours.TryGetValue(value, out var known) ? known : value.StartsWith('#') && ParseHex(value, out var colour) ? colour : null;

    /// <summary>Texts carry the opacity last.</summary>
    static bool ParseHex(string value, out SKColor colour) =>
        SKColor.TryParse(value.Length == 9 ? $"#{value[7..]}{value[1..7]}" : value, out colour);

    TextSpan? Size(string value)
    {
        if (value.EndsWith('%')) return Number(value[..^1]) is { } percent ? Now with { Scale = percent / 100 } : null;
        if (Number(value) is not { } size) return null;
        return value[0] is '+' or '-' ? Now with { AddedSize = size } : Now with { Size = size, Scale = 1 };
    }

    static float? Number(string value) => float.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : null;
}
