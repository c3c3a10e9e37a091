using System.Numerics;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>A building of blocks, as its file in levels/bricks has them: place of the lower left corner, size, and what it may become.</summary>
public sealed class BrickBuilding
{
    /// <summary>How much harder it is to pull apart than others.</summary>
    public float buildingResistanceModifier = 1;

    public required IReadOnlyList<BrickBlock> Bricks { get; init; }

    public static BrickBuilding Read(TextAsset file)
    {
        var source = file.Json<JObject>();
        return new() { buildingResistanceModifier = (float?)source["buildingResistanceModifier"] ?? 1, Bricks = [.. source["bricks"]!.Select(ReadBrick)] };
    }

    static BrickBlock ReadBrick(JToken source, int index)
    {
        var size = new Vector2((float)source["w"]!, (float)source["h"]!);
        return new BrickBlock(new Vector2((float)source["x"]!, (float)source["y"]!) + size / 2, size, (string?)source["kind"] switch
        {
            "action" => BrickType.Actionable,
            "colour" => BrickType.Special,
            _ => BrickType.Basic,
        })
        {
            IsRoof = (string?)source["kind"] == "roof",
            IsFoot = (string?)source["kind"] == "foot",
            Shade = index,
        };
    }

    public float GetResistanceModifier() => buildingResistanceModifier;
}
