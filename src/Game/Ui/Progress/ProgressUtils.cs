using SkiaSharp;

namespace TinAndThread;

/// <summary>Texts such as 5/10. An unknown value is -1.</summary>
public static class ProgressUtils
{
    public const string Unknown = "???";

    /// <summary>Colours the goal, and all of it once it is reached.</summary>
    public static string GetText(long value, long max, SKColor maxColor) => GetText(value, max, Hex(maxColor));

    public static string GetText(long value, long max, string maxColor) => value >= max
        ? Coloured(maxColor, $"{Short(value)}/{Short(max)}")
        : Short(value) + Coloured(maxColor, "/" + Short(max));

    /// <summary>Colours the value while it is short of the goal, and all of it once it is reached.</summary>
    public static string GetInverseText(long value, long max, SKColor maxColor) => GetInverseText(value, max, Hex(maxColor));

    public static string GetInverseText(long value, long max, string maxColor)
    {
        if (value >= max || value == -1) return Coloured(maxColor, $"{Short(value)}/{Short(max)}");
        return Coloured(maxColor, Short(value)) + "/" + Short(max);
    }

    static string Short(long value) => value == -1 ? Unknown : TextProvider.BigNumbers(value);
    static string Coloured(string hex, string text) => $"<color=#{hex}>{text}</color>";
    static string Hex(SKColor colour) => $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
}
