using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Something that a clip says at a moment: a hit, a sound, a step.</summary>
public readonly record struct ClipEvent(float Time, string Name, string Detail = "");

/// <summary>
/// A motion: values, names and events over time. It belongs to nobody; a <see cref="ClipPlayer"/> plays it on
/// a figure, a camera or any object of a scene.
/// </summary>
public sealed class Clip(string name, float length, bool loops = false)
{
    public string Name => name;
    public float Length => length;
    public bool Loops => loops;
    public IReadOnlyList<ValueTrack> Values { get; init; } = [];
    public IReadOnlyList<WordTrack> Words { get; init; } = [];
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>A figure does not breathe in it and after it.</summary>
    public bool IsStill { get; init; }

    /// <summary>From the form { "len", "loop", "keys": { channel: [[time, value, easing]] }, "events": [[time, name, detail]] }.</summary>
    public static Clip Read(string name, JObject source)
    {
        var tracks = ((JObject?)source["keys"])?.Properties().ToArray() ?? [];
        return new Clip(name, (float?)source["len"] ?? 0, (bool?)source["loop"] ?? false)
        {
            Values = [.. tracks.Where(track => !IsOfWords(track)).Select(track => ReadValues(track.Name, track.Value))],
            Words = [.. tracks.Where(IsOfWords).Select(track => new WordTrack(track.Name, [.. track.Value.Select(ReadWord)]))],
            Events = ReadEvents(source["events"]),
            IsStill = (bool?)source["still"] ?? false,
        };
    }

    public static ValueTrack ReadValues(string channel, JToken? keys) =>
        new(channel, [.. (keys ?? new JArray()).Select(key => new ValueKey((float)key[0]!, (float)key[1]!, ReadEasing(key)))]);

    public static ClipEvent[] ReadEvents(JToken? events) =>
        [.. (events ?? new JArray()).Select(item => new ClipEvent((float)item[0]!, (string)item[1]!, (string?)item.ElementAtOrDefault(2) ?? "")).OrderBy(item => item.Time)];

    static bool IsOfWords(JProperty track) => track.Value[0]![1]!.Type == JTokenType.String;
    static WordKey ReadWord(JToken key) => new((float)key[0]!, (string)key[1]!, ReadEasing(key));
    static Easing ReadEasing(JToken key) => key.Count() > 2 ? Easings.Parse((string)key[2]!) : Easing.Linear;
}
