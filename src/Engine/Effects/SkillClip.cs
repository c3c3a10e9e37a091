using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>How a skill looks: who moves when, what flies and bursts, and what the camera does.</summary>
public sealed class SkillClip
{
    static readonly FromContent<Dictionary<string, SkillClip>> all = new(ReadAll);

    SkillClip(string name, JObject source, IEnumerable<MotionCue> actor)
    {
        var camera = source["camera"];
        Name = name;
        Length = (float?)source["len"] ?? 0;
        Colour = (string?)source["colour"] ?? "fire";
        KeepsColour = (bool?)source["own"] ?? false;
        Each = (float?)source["each"] ?? 0;
        Actor = [.. actor];
        Target = ReadCues(source["target"]);
        Shakes = [.. (camera?["shake"] ?? new JArray()).Select(item => new Shake((float)item[0]!, (float)item[1]!, (float)item[2]!))];
        Zoom = Clip.ReadValues("zoom", camera?["zoom"]);
        Dim = Clip.ReadValues("dim", camera?["dim"]);
        Stops = [.. (source["stop"] ?? new JArray()).Select(item => new HitStop((float)item[0]!, (float)item[1]!))];
        Events = Clip.ReadEvents(source["events"]);
    }

    public string Name { get; }

    /// <summary>When the next turn may begin; long motions finish by themselves.</summary>
    public float Length { get; }
    public string Colour { get; }

    /// <summary>Whoever does it: fire is red and ice is blue.</summary>
    public bool KeepsColour { get; }

    /// <summary>The delay from one target to the next.</summary>
    public float Each { get; }

    /// <summary>How often each target is hit.</summary>
    public int Hits => Events.Count(happening => happening.Name == "hit");

    /// <summary>What a target does when it is hit.</summary>
    public string? Reaction => Target.Count > 0 ? Target[0].Motion : null;

    /// <summary>Its last motion is the way back, which also ends the actor's pose.</summary>
    public bool TurnsBack => Retreat < Length;

    /// <summary>When the actor stands before its target, and when it turns back.</summary>
    internal float Arrival => Actor is [{ Motion: "step" }, var next, ..] ? next.Time : 0;
    internal float Retreat => Actor is [.., { Motion: "recoil" } last] ? last.Time : Length;
    internal IReadOnlyList<MotionCue> Actor { get; }
    internal IReadOnlyList<MotionCue> Target { get; }
    internal IReadOnlyList<EffectSprite> Sprites { get; private init; } = [];
    internal IReadOnlyList<Shake> Shakes { get; }
    internal ValueTrack Zoom { get; }
    internal ValueTrack Dim { get; }
    internal IReadOnlyList<HitStop> Stops { get; }
    internal IReadOnlyList<ClipEvent> Events { get; }

    public static IEnumerable<string> Names => all.Value.Keys;

    /// <summary>A skill by name, or the motion of that name with its dust and shakes.</summary>
    public static SkillClip Get(string name) => Find(name) ?? throw new KeyNotFoundException($"There is no skill or motion \"{name}\".");
    public static SkillClip? Find(string name) => all.Value.GetValueOrDefault(name);

    /// <summary>The sprites that come with a motion, whatever skill uses it.</summary>
    internal static IReadOnlyList<EffectSprite> SpritesOf(string motion) => motions.Value.GetValueOrDefault(motion) ?? [];

    /// <summary>Everything that it will show, to be painted before it is needed.</summary>
    /// <param name="size">Pixels for one unit of the figure.</param>
    public IEnumerable<PictureToCome> PicturesFor(FigureLook actor, string? colour, string? thing, float size) =>
        from sprite in Sprites.Concat(Actor.Concat(Target).SelectMany(cue => SpritesOf(cue.Motion)))
        from copy in Enumerable.Range(0, Math.Min(sprite.Count, Math.Max(sprite.Art.Count, sprite.Colours.Count)))
        select new PictureToCome(sprite.PictureOf(copy, colour ?? Colour, thing ?? EffectArt.ThingOf(actor)), (sprite.FitsTarget ? 1 : sprite.SizeFor(actor)) * size * sprite.Peak);

    static readonly FromContent<Dictionary<string, EffectSprite[]>> motions = new(() =>
        ((JObject)MotionLibrary.Source["motions"]!).Properties().ToDictionary(motion => motion.Name, motion => ReadSprites(motion.Value["fx"])));

    static Dictionary<string, SkillClip> ReadAll()
    {
        var skills = ((JObject)MotionLibrary.Source["skills"]!).Properties()
            .Select(item => new SkillClip(item.Name, (JObject)item.Value, ReadCues(item.Value["actor"])) { Sprites = ReadSprites(item.Value["fx"]) });
        // The sprites of a motion come with the motion itself.
        var bare = ((JObject)MotionLibrary.Source["motions"]!).Properties()
            .Select(item => new SkillClip(item.Name, (JObject)item.Value, [new MotionCue(0, item.Name)]));
        return skills.Concat(bare).ToDictionary(skill => skill.Name);
    }

    static EffectSprite[] ReadSprites(JToken? list) =>
        [.. (list ?? new JArray()).SelectMany(item => EffectSprite.Read((JObject)item, (JObject)MotionLibrary.Source["bursts"]!))];

    static MotionCue[] ReadCues(JToken? list) => [.. (list ?? new JArray()).Select(item => new MotionCue((float)item[0]!, (string)item[1]!))];
}

readonly record struct MotionCue(float Time, string Motion);
readonly record struct Shake(float Time, float Strength, float Length);
readonly record struct HitStop(float Time, float Length);
