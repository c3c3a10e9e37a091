using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>The skeleton that many looks share. Slot 0 is the root; parents always come before their children.</summary>
public sealed class Rig
{
    public const int Root = 0;

    readonly Dictionary<string, int> numbers;

    Rig(string name, RigSlot[] slots)
    {
        (Name, Slots) = (name, slots);
        numbers = slots.Select((slot, number) => (slot.Name, number)).ToDictionary(pair => pair.Name, pair => pair.number);
        Parents = [.. slots.Select(slot => slot.Parent is { } parent ? numbers[parent] : -1)];
        Shadow = Find("shadow");
        Eyes = Find("eyes");
        Mouth = Find("mouth");
    }

    public string Name { get; }
    public IReadOnlyList<RigSlot> Slots { get; }

    /// <summary>The number of each slot's parent; -1 for those that stand on the ground themselves.</summary>
    public IReadOnlyList<int> Parents { get; }
    public int Shadow { get; }
    public int Eyes { get; }
    public int Mouth { get; }

    /// <summary>-1 when the rig has no such slot.</summary>
    public int Find(string slot) => numbers.GetValueOrDefault(slot, -1);

    public static Rig Read(JObject source)
    {
        var left = source["slots"]!.Select(RigSlot.Read).ToList();
        List<RigSlot> sorted = [new RigSlot("root")];
        while (left.Count > 0)
        {
            var next = left.Find(slot => slot.Parent is null || sorted.Exists(known => known.Name == slot.Parent))
                ?? throw new InvalidDataException($"Rig {source["rig"]}: {left[0].Name} hangs on nothing.");
            left.Remove(next);
            sorted.Add(next);
        }
        return new Rig((string)source["rig"]!, [.. sorted]);
    }
}

public sealed record RigSlot(string Name)
{
    public string? Parent { get; init; }

    /// <summary>The folder of parts that fit into it.</summary>
    public string Folder { get; init; } = Name;
    public Vector2 At { get; init; }
    public float Rotation { get; init; }
    public float Scale { get; init; } = 1;
    public int Order { get; init; }

    /// <summary>On the far side of the body: drawn a step darker.</summary>
    public bool IsFar { get; init; }

    internal static RigSlot Read(JToken source) => new((string)source["slot"]!)
    {
        Parent = (string?)source["parent"],
        Folder = (string?)source["folder"] ?? (string)source["slot"]!,
        At = ReadPoint(source["at"]) ?? default,
        Rotation = (float?)source["r"] ?? 0,
        Scale = (float?)source["scale"] ?? 1,
        Order = (int?)source["order"] ?? 0,
        IsFar = (bool?)source["far"] ?? false,
    };

    internal static Vector2? ReadPoint(JToken? pair) => pair is null ? null : new Vector2((float)pair[0]!, (float)pair[1]!);
}
