using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The rigs, parts, poses and looks of content/art/figures.</summary>
public sealed class FigureLibrary
{
    const string Behind = "/behind";

    static readonly FromContent<FigureLibrary> current = new(() => new FigureLibrary());

    readonly ConcurrentDictionary<string, Lazy<FigureLook>> looks = new();
    readonly Dictionary<string, FigurePart> parts;
    readonly Dictionary<string, Rig> rigs;
    readonly Dictionary<string, JObject[]> poses;
    readonly JObject measures = Json("figures"), turned = Json("poses/turned");

    FigureLibrary()
    {
        parts = Json("parts/index").Properties().ToDictionary(part => part.Name, part => FigurePart.Read(part.Name, part.Value));
        rigs = Names("rigs").ToDictionary(name => name, name => Rig.Read(Json($"rigs/{name}")));
        var additions = (JObject?)MotionLibrary.Source["poses"];
        poses = rigs.Keys.ToDictionary(name => name, name => (JObject[])[Json($"poses/{name}"), (JObject?)additions?[name] ?? []]);
        Faces = [.. parts.Keys.Where(id => id.StartsWith("eyes/") || id.StartsWith("mouth/")).Select(id => id[(id.IndexOf('/') + 1)..]).Intersect(usualFaces)];
    }

    static readonly string[] usualFaces = ["blink", "happy", "wince", "cheer", "ouch", "shout", "firm", "smile"];

    public static FigureLibrary Current => current.Value;

    public IEnumerable<string> LookIds => Names("looks");

    /// <summary>Faces that motions show on every figure.</summary>
    internal IReadOnlyList<string> Faces { get; }

    public bool Has(string look) => Content.Current.Has(PathOf($"looks/{look}"));

    /// <param name="id">With "/behind" for a toy that turns its back.</param>
    public FigureLook GetLook(string id) => looks.GetOrAdd(id, id => new(() => ReadLook(id))).Value;

    internal void Forget(Predicate<SharedPixels> isOver)
    {
        foreach (var look in looks.Values)
            if (look.IsValueCreated) look.Value.Forget(isOver);
    }

    internal Rig GetRig(string name) => rigs[name];
    internal FigurePart? FindPart(string id) => parts.GetValueOrDefault(id);

    /// <summary>The names of all poses that a look with this stance can take.</summary>
    internal IEnumerable<string> PoseNames(string rig, string stance, JToken? own) =>
        poses[rig].Append(own as JObject ?? []).SelectMany(source => source.Properties())
            .Select(pose => pose.Name.Split('.')).Where(name => name.Length == 1 || name[1] == stance)
            .Select(name => name[0]).Distinct().ToArray();

    /// <summary>What a pose is laid together from, later ones over earlier ones: the pose, that of the stance, the look's own.</summary>
    internal IEnumerable<JObject> PoseLayers(string rig, string stance, JToken? own, string names) =>
        from name in names.Split('+')
        from layer in (JToken?[])[poses[rig][0][name], poses[rig][0][$"{name}.{stance}"], own?[name], poses[rig][1][name], poses[rig][1][$"{name}.{stance}"]]
        where layer is not null
        select (JObject)layer;

    /// <summary>The boxes are kept in the size in which the look is shown; here they come in the units of the figure.</summary>
    internal (SKRect Box, SKRect Face) Measure(string look, float size)
    {
        var measured = measures[look.Replace(Behind, "")] ?? throw new InvalidDataException("this look is not built yet; \"toy.py build\" in art/figures does that");
        float[] Numbers(string name) => [.. measured[name]!.Select(number => (float)number / size)];
        var (box, face) = (Numbers("box"), Numbers("face"));
        return (SKRect.Create(box[0], box[1], box[2], box[3]), new SKRect(face[0] - face[2], face[1] - face[2], face[0] + face[2], face[1] + face[2]));
    }

    /// <summary>Who wears a damaged look is shown in the next one.</summary>
    FigureLook ReadLook(string id)
    {
        try { return Content.Current.Read(PathOf($"looks/{id.Replace(Behind, "")}"), text => new FigureLook(id, id.EndsWith(Behind) ? Turn(JObject.Parse(text)) : JObject.Parse(text), this)); }
        catch (InvalidDataException fault) when (LookIds.SkipWhile(other => other != id).ElementAtOrDefault(1) is { } next)
        {
            Log.Error(fault.Message);
            return GetLook(next);
        }
    }

    /// <summary>Its parts from behind, where there are any; its arms change sides, and what it carries on its back comes to the front.</summary>
    JObject Turn(JObject look)
    {
        var parts = (JObject)look["parts"]!;
        foreach (var part in parts.Properties())
            if (FindPart($"{part.Name}/{part.Value}-back") is not null) part.Value = $"{part.Value}-back";
        (parts["eyes"], parts["mouth"]) = ("none", "none");
        var adjust = (JObject)(look["adjust"] ??= new JObject());
        foreach (var layer in new[] { turned[(string)look["rig"]!], turned[(string?)look["stance"] ?? ""] }) adjust.Merge(layer ?? new JObject(), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        return look;
    }

    static string PathOf(string name) => $"art/figures/{name}.json";
    static JObject Json(string name) => Content.Current.Read(PathOf(name), JObject.Parse);

    static IEnumerable<string> Names(string folder) =>
        Content.Current.Files($"art/figures/{folder}", "*.json").Select(path => Path.GetFileNameWithoutExtension(path));
}
