using SkiaSharp;

namespace TinAndThread;

/// <summary>Who advertises: the texts follow from the name, and a toy holds up the goods.</summary>
public sealed record Sponsor(string Name, string Look, string Icon, SKColor Light)
{
    public string TitleKey => $"SPONSOR_{Name}_TITLE";
    public string TextKey => $"SPONSOR_{Name}_TEXT";

    public static readonly IReadOnlyList<Sponsor> All =
    [
        new("KEYS", "sprocket", "currency-energy", new(0xfff6c52e)),
        new("THREAD", "dame-knot", "mark-gift", new(0xffe86a8a)),
        new("BUTTONS", "rollo-marble", "currency-gold", new(0xffe8a13c)),
        new("LIGHTS", "lumi-lantern", "element-light", new(0xffffe08a)),
        new("DRAUGHTS", "pippa-pinwheel", "element-wind", new(0xff8fd9c8)),
    ];
}
