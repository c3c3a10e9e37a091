using System.Numerics;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>A building of blocks, as its file in levels/bricks has them: place of the lower left corner, size, and what it may become.</summary>
public partial class BrickBuilding : Component
{
    /// <summary>How much harder it is to pull apart than others.</summary>
    public float buildingResistanceModifier = 1;

    public IReadOnlyList<BrickBlock> Bricks { get; private init; } = [];

    [Template("minigames/bricks/tower")]
    static SceneObject Tower() => Make("tower");

    [Template("minigames/bricks/gatehouse")]
    static SceneObject Gatehouse() => Make("gatehouse");

    [Template("minigames/bricks/bridge")]
    static SceneObject Bridge() => Make("bridge");

    static SceneObject Make(string name) => new(name, new BrickBuilding { Bricks = [.. JArray.Parse(World.Current.Content.Text($"levels/bricks/{name}.json")).Select(Read)] });

    static BrickBlock Read(JToken source, int index)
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
