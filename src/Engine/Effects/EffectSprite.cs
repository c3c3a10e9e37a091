using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

public enum EffectPlace { Actor, Target, Path, Span }
public enum EffectDepth { Under, Behind, Over }

/// <summary>One picture of an effect, or several copies of it, with what it does over its short life.</summary>
public sealed class EffectSprite
{
    readonly Dictionary<string, ValueTrack> tracks;

    EffectSprite(JObject source)
    {
        Art = Words(source["art"]);
        Colours = source["colour"] is { } colour ? Words(colour) : [SkillColour];
        var at = ((string?)source["at"] ?? "actor").Split('.');
        Place = Enum.Parse<EffectPlace>(at[0], ignoreCase: true);
        Anchor = at.Length > 1 ? at[1] : Place is EffectPlace.Path or EffectPlace.Span ? "body" : "feet";
        Depth = (string?)source["z"] switch { "under" => EffectDepth.Under, "back" => EffectDepth.Behind, _ => EffectDepth.Over };
        Start = (float?)source["t"] ?? 0;
        Length = (float)source["len"]!;
        Count = (int?)source["n"] ?? 1;
        Lag = (float?)source["lag"] ?? 0;
        Arc = (float?)source["arc"] ?? 0;
        Fan = RigSlot.ReadPoint(source["fan"]);
        Flat = (float?)source["flat"] ?? 1;
        AimsOutward = IsSet(source["aim"]);
        Area = RigSlot.ReadPoint(source["area"]);
        Sides = RigSlot.ReadPoint(source["sides"]);
        Turn = (float?)source["turn"] ?? 0;
        Varies = source["vary"] is not { } vary || IsSet(vary);
        Offset = RigSlot.ReadPoint(source["off"]) ?? default;
        FitsTarget = IsSet(source["fit"]);
        Follows = IsSet(source["follow"]);
        OnlyFirst = IsSet(source["first"]);
        IsChain = IsSet(source["chain"]);
        ShowsState = IsSet(source["state"]);
        tracks = ((JObject)source["keys"]!).Properties().ToDictionary(track => track.Name, track => Clip.ReadValues(track.Name, track.Value));
        Peak = Top("s") * Math.Max(Top("sx"), Top("sy")) * (Count > 1 && Varies ? 1.15f : 1);
    }

    /// <summary>The colour name that stands for that of the skill.</summary>
    public const string SkillColour = "skill";

    /// <summary>The art name that stands for what the actor throws or shoots.</summary>
    public const string Thing = "thing";

    public IReadOnlyList<string> Art { get; }
    public IReadOnlyList<string> Colours { get; }
    public EffectPlace Place { get; }
    public string Anchor { get; }
    public EffectDepth Depth { get; }
    public float Start { get; }
    public float Length { get; }
    public int Count { get; }

    /// <summary>From one copy to the next.</summary>
    public float Lag { get; }

    /// <summary>The height of its path.</summary>
    public float Arc { get; }

    /// <summary>Copies fly out between these two angles.</summary>
    public Vector2? Fan { get; }
    public float Flat { get; }
    public bool AimsOutward { get; }
    public Vector2? Area { get; }
    public Vector2? Sides { get; }
    public float Turn { get; }
    public bool Varies { get; }
    public Vector2 Offset { get; }
    public bool FitsTarget { get; }
    public bool Follows { get; }
    public bool OnlyFirst { get; }
    public bool IsChain { get; }

    /// <summary>Ice, flames or stars round a head: only for those whom the skill leaves in that state.</summary>
    public bool ShowsState { get; }

    public bool Has(string track) => tracks.ContainsKey(track);
    public float At(string track, float time, float otherwise) => tracks.TryGetValue(track, out var found) ? found.At(time, otherwise) : otherwise;

    /// <summary>The largest size it reaches, to rasterise it once.</summary>
    public float Peak { get; }

    /// <summary>The picture of one of its copies.</summary>
    public Picture PictureOf(int copy, string colour, string thing) => EffectArt.Get(
        Art[copy % Art.Count] is var art && art == Thing ? thing : art,
        Colours[copy % Colours.Count] is var own && own == SkillColour ? colour : own);

    /// <summary>Large ones strike larger blows, but not so large that nobody sees whom they hit.</summary>
    public float SizeFor(FigureLook actor) => Place == EffectPlace.Actor ? actor.Size : MathF.Sqrt(actor.Size);

    /// <summary>Reads one entry; a burst that it uses becomes all the sprites of that burst.</summary>
    public static IEnumerable<EffectSprite> Read(JObject source, JObject bursts)
    {
        if ((string?)source["use"] is not { } burst) return [new EffectSprite(source)];
        return bursts[burst]!.Cast<JObject>().Select(item =>
        {
            var sprite = (JObject)item.DeepClone();
            sprite["t"] = ((float?)source["t"] ?? 0) + ((float?)item["t"] ?? 0);
            sprite["at"] = source["at"] ?? item["at"];
            if (source["colour"] is { } colour && item["colour"] is null) sprite["colour"] = colour;
            if (source["z"] is { } layer) sprite["z"] = layer;
            return new EffectSprite(sprite);
        });
    }

    float Top(string track) => tracks.TryGetValue(track, out var found) ? found.Keys.Max(key => MathF.Abs(key.Value)) : 1;

    static string[] Words(JToken? source) => source is JArray list ? [.. list.Select(item => (string)item!)] : [(string)source!];
    static bool IsSet(JToken? source) => source is not null && (source.Type == JTokenType.Boolean ? (bool)source : (float)source != 0);
}
