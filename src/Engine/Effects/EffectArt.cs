using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The blocks that effects are made of, each in the colour of the skill that uses it.</summary>
public static partial class EffectArt
{
    static readonly FromContent<ConcurrentDictionary<(string, string), Lazy<Picture>>> pictures = new(static () => []);

    static JToken Colours => MotionLibrary.Source["colours"]!;

    public static IEnumerable<string> ColourNames => ((JObject)Colours).Properties().Select(colour => colour.Name).Where(name => name != "fixed");

    /// <summary>A block by the name of its file in content/art/effects, in one of the named colours.</summary>
    public static Picture Get(string name, string colour) =>
        pictures.Value.GetOrAdd((name, colour), key => new(() => Paint(key.Item1, key.Item2))).Value;

    /// <summary>What a figure throws or shoots: its own thing, or that of its stance.</summary>
    public static string ThingOf(FigureLook look)
    {
        var things = MotionLibrary.Source["things"]!;
        return (string)(things[look.Id] ?? things[look.Stance] ?? things[""])!;
    }

    /// <summary>The block of a thing from the toy box ("boat"), if there is one.</summary>
    public static string? FindThing(string name) => Content.Current.Has($"art/effects/thing-{name}.svg") ? $"thing-{name}" : null;

    /// <summary>The plain tone of a colour name.</summary>
    public static SKColor GetColour(string name) => SKColor.Parse((string)Tones(name)[0]!);

    static Picture Paint(string name, string colour)
    {
        // What an element is made of has a drawing for each: "matter" is "matter-fire" in a skill of fire.
        var own = $"art/effects/{name}-{colour}.svg";
        var source = Content.Current.Text(Content.Current.Has(own) ? own : $"art/effects/{name}.svg");
        return new Picture($"effects/{name}#{colour}", Token().Replace(source, token => Tone(token.Groups[1].Value, colour)));
    }

    static string Tone(string token, string colour) => token switch
    {
        "base" => (string)Tones(colour)[0]!,
        "base-s" => (string)Tones(colour)[1]!,
        "base-l" => (string)Tones(colour)[2]!,
        _ => (string?)Colours["fixed"]![token] ?? throw new KeyNotFoundException($"Effects have no colour \"{token}\"."),
    };

    static JToken Tones(string colour) => Colours[colour] ?? throw new KeyNotFoundException($"Effects have no colour \"{colour}\".");

    [GeneratedRegex(@"\{([\w-]+)\}")]
    private static partial Regex Token();
}
