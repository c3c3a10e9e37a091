using System.Collections.Concurrent;
using System.Numerics;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>A part as it is worn in one slot of one look.</summary>
public sealed record FigureSprite(int Slot, FigurePart Part, bool HasHull);

/// <summary>One toy: which parts it wears in which colours, and how it stands. Shared by all figures that look like it.</summary>
public sealed class FigureLook
{
    readonly JObject source;
    readonly FigureLibrary library;
    readonly List<FigureSprite> sprites = [];
    readonly Dictionary<string, int> faces = [];
    readonly Dictionary<string, FigurePose> poses = [];
    readonly ConcurrentDictionary<(int, bool), Lazy<FigureSheet>> sheets = new();
    readonly HashSet<string> poseNames;
    readonly bool isComplete;

    internal FigureLook(string id, JObject source, FigureLibrary library)
    {
        (Id, this.source, this.library) = (id, source, library);
        Rig = library.GetRig((string)source["rig"]!);
        Stance = (string?)source["stance"] ?? "";
        Size = (float?)source["size"] ?? 1;
        Line = (float?)source["line"] ?? 1;
        (Box, Face) = library.Measure(id, Size);
        Palette = new FigurePalette(source["palette"]!.ToObject<Dictionary<string, string>>()!);
        Slots = new LookSlot[Rig.Slots.Count];
        Slots[Rig.Root] = new LookSlot(default, 0, 1, 0, SlotPose.NoPart);
        for (var slot = 1; slot < Slots.Length; slot++) Slots[slot] = ReadSlot(slot);
        foreach (var (slot, _) in (JObject)source["parts"]!)
            if (Rig.Find(slot) < 0) Log.Error($"The look \"{Id}\" wears something as \"{slot}\", which a {Rig.Name} doesn't have");
        // All poses are read now, so that a sheet holds every part that will ever be shown.
        poseNames = [.. library.PoseNames(Rig.Name, Stance, source["poses"])];
        foreach (var name in poseNames) GetPose(name);
        foreach (var face in library.Faces) _ = (FindFace(Rig.Eyes, face), FindFace(Rig.Mouth, face));
        isComplete = true;
    }

    public string Id { get; }
    public string Name => (string?)source["name"] ?? Id;

    /// <summary>Its element as effects and icons name it, such as "fire".</summary>
    public string Element => ((string?)source["element"] ?? "").ToLowerInvariant();
    public Rig Rig { get; }
    public string Stance { get; }
    public float Size { get; }

    /// <summary>The width of the outer line, 1 = that of a hero.</summary>
    public float Line { get; }

    /// <summary>What it covers while idle, in its own units.</summary>
    public SKRect Box { get; }

    /// <summary>How much larger than a hero it is, across and up.</summary>
    public Vector2 Fit => FigureAnchors.FitOf(this);

    /// <summary>A square round its face.</summary>
    public SKRect Face { get; }
    public FigurePalette Palette { get; }
    public IReadOnlyList<FigureSprite> Sprites => sprites;
    internal LookSlot[] Slots { get; }

    public bool HasPose(string name) => poseNames.Contains(name);

    /// <summary>A pose by name; "windup+swing-up" lays the second over the first.</summary>
    public FigurePose GetPose(string name)
    {
        lock (poses)
        {
            if (poses.TryGetValue(name, out var known)) return known;
            var pose = new FigurePose(Slots.Length);
            foreach (var layer in library.PoseLayers(Rig.Name, Stance, source["poses"], name)) LayOver(pose, layer);
            return poses[name] = pose;
        }
    }

    /// <summary>The number of the sprite that a slot shows in a pose; negative when it shows none.</summary>
    public int SpriteIn(FigurePose pose, int slot) => pose[slot].Sprite == SlotPose.OwnPart ? Slots[slot].Sprite : pose[slot].Sprite;

    /// <summary>The eyes or mouth of that name, or <see cref="SlotPose.OwnPart"/> when the look keeps its own.</summary>
    public int FindFace(int slot, string face)
    {
        if (slot < 0 || face == "" || Slots[slot].Sprite < 0) return SlotPose.OwnPart;
        lock (faces)
        {
            var key = Rig.Slots[slot].Name + face;
            if (faces.TryGetValue(key, out var known)) return known;
            return faces[key] = FindSprite(slot, (string?)source["faces"]?[face] ?? face);
        }
    }

    /// <summary>The rasterised parts for a size in pixels per unit. Made at the first call; call it while loading.</summary>
    public FigureSheet GetSheet(float scale, bool facesLeft) =>
        sheets.GetOrAdd((FigureSheet.StepFor(scale), facesLeft), key => new(() => new FigureSheet(this, key.Item1, key.Item2))).Value;

    internal void Forget(Predicate<SharedPixels> isOver)
    {
        foreach (var (key, sheet) in sheets)
            if (sheet.IsValueCreated && isOver(sheet.Value.Pixels)) sheets.TryRemove(key, out _);
    }

    LookSlot ReadSlot(int slot)
    {
        var rigged = Rig.Slots[slot];
        var adjust = source["adjust"]?[rigged.Name];
        var part = (string?)source["parts"]![rigged.Name];
        var sprite = part is null or "none" ? SlotPose.NoPart : FindSprite(slot, part);
        if (sprite == SlotPose.OwnPart) Log.Error($"The look \"{Id}\" wears no {rigged.Name}: there is no part \"{rigged.Folder}/{part}\"");
        return new LookSlot(
            RigSlot.ReadPoint(adjust?["at"]) ?? SeatIn(Rig.Parents[slot], rigged.Name) ?? rigged.At,
            rigged.Rotation + ((float?)adjust?["r"] ?? 0),
            rigged.Scale * ((float?)adjust?["scale"] ?? 1),
            (int?)adjust?["order"] ?? rigged.Order,
            sprite);
    }

    Vector2? SeatIn(int parent, string slot) =>
        parent > 0 && Slots[parent].Sprite >= 0 && sprites[Slots[parent].Sprite].Part.Seats.TryGetValue(slot, out var seat) ? seat : null;

    /// <summary>A part that is not drawn yet leaves the look's own part in its place.</summary>
    int FindSprite(int slot, string part)
    {
        if (library.FindPart($"{Rig.Slots[slot].Folder}/{part}") is not { } found) return SlotPose.OwnPart;
        var number = sprites.FindIndex(sprite => sprite.Slot == slot && sprite.Part == found);
        if (number >= 0) return number;
        if (isComplete) return SlotPose.OwnPart;
        sprites.Add(new FigureSprite(slot, found, found.HasHull && slot != Rig.Eyes && slot != Rig.Mouth && slot != Rig.Shadow));
        return sprites.Count - 1;
    }

    void LayOver(FigurePose pose, JObject layer)
    {
        foreach (var (name, values) in layer)
        {
            var slot = Rig.Find(name);
            if (slot < 0 || values is null) continue;
            ref var target = ref pose[slot];
            target.X = (float?)values["x"] ?? target.X;
            target.Y = (float?)values["y"] ?? target.Y;
            target.Rotation = (float?)values["r"] ?? target.Rotation;
            target.ScaleX = (float?)values["sx"] ?? target.ScaleX;
            target.ScaleY = (float?)values["sy"] ?? target.ScaleY;
            target.Order = (int?)values["order"] ?? target.Order;
            if ((string?)values["part"] is { } part) target.Sprite = part == "none" ? SlotPose.NoPart : FindSprite(slot, part);
            if ((string?)values["face"] is { } face && target.Sprite != SlotPose.NoPart) target.Sprite = FindFace(slot, face);
        }
    }
}

/// <summary>The rest position of a slot in one look.</summary>
readonly record struct LookSlot(Vector2 At, float Rotation, float Scale, int Order, int Sprite);
