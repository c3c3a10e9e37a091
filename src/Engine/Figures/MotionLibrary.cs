using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>The motions that every figure knows, from content/art/effects/clips.json.</summary>
public static class MotionLibrary
{
    static readonly FromContent<JObject> source = new(() => Content.Current.Read("art/effects/clips.json", JObject.Parse));
    static readonly FromContent<Dictionary<string, Clip>> clips = new(() =>
        ((JObject)Source["motions"]!).Properties().ToDictionary(motion => motion.Name, motion => Clip.Read(motion.Name, (JObject)motion.Value)));

    public static IReadOnlyDictionary<string, Clip> Clips => clips.Value;
    internal static JObject Source => source.Value;

    public static Clip Get(string name) => Find(name) ?? throw new KeyNotFoundException($"There is no motion \"{name}\".");
    public static Clip? Find(string name) => Clips.GetValueOrDefault(name);
}
