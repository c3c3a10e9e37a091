using System.Globalization;
using System.Reflection;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Colours as web pages write them: a number sign with 3, 4, 6 or 8 digits (opacity last), or a name.</summary>
public static class HtmlColours
{
    static readonly Dictionary<string, SKColor> names = typeof(SKColors).GetFields(BindingFlags.Static | BindingFlags.Public)
        .Where(field => field.FieldType == typeof(SKColor)).ToDictionary(field => field.Name, field => (SKColor)field.GetValue(null)!, StringComparer.OrdinalIgnoreCase);

    public static bool TryParse(string text, out SKColor colour)
    {
        if (!text.StartsWith('#')) return names.TryGetValue(text, out colour);
        var digits = text[1..];
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6) digits += "FF";
        colour = default;
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        colour = new SKColor((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
