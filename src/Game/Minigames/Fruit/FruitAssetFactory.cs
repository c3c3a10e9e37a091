using SkiaSharp;

namespace TinAndThread;

/// <summary>How one kind of fruit looks outside of the jar: as one that falls and merges by itself, and as something that foes drop.</summary>
public readonly record struct FruitAssetsConfig(FruitType fruitType, Template gamePrefab, Template lootVisualPrefab);

/// <summary>Makes fruits for other places than the jar.</summary>
public sealed class FruitAssetFactory
{
    /// <summary>Half the height of the smallest fruit as loot, and what each larger one has more, in units of the battlefield.</summary>
    const float SmallestLoot = 20, Growth = 1.5f;

    readonly Dictionary<FruitType, FruitAssetsConfig> fruitAssetsConfigsDict;

    /// <summary>With all fruits of the game.</summary>
    public FruitAssetFactory() : this(AllFruits()) { }

    public FruitAssetFactory(IEnumerable<FruitAssetsConfig> fruitAssetsConfigs) =>
        fruitAssetsConfigsDict = fruitAssetsConfigs.ToDictionary(static config => config.fruitType);

    public IEnumerable<FruitAssetsConfig> FruitAssetsConfigs => fruitAssetsConfigsDict.Values;

    /// <summary>None for a fruit that it doesn't know.</summary>
    public SceneObject? GetLootVisual(FruitType fruitType) => fruitAssetsConfigsDict.TryGetValue(fruitType, out var config) ? config.lootVisualPrefab.Build() : null;

    public void ReleaseVisualPrefab(SceneObject visualPrefab) => visualPrefab.Destroy();

    /// <summary>From the largest down, since each knows what two of it become.</summary>
    static IEnumerable<FruitAssetsConfig> AllFruits()
    {
        Template? larger = null;
        foreach (var kind in FruitKind.All.Reverse())
        {
            var merged = kind.Next == FruitType.None ? null : larger;
            var fruit = larger = new Template($"fruit/{kind.Type}", () => new SceneObject("", new FruitMerge(kind, merged)));
            yield return new(kind.Type, fruit, new Template($"fruit-loot/{kind.Type}", () => new SceneObject("", Loot(kind))));
        }
    }

    static Sprite Loot(FruitKind kind)
    {
        var picture = kind.Drawn("happy");
        var scale = (SmallestLoot + Growth * (int)kind.Type) / kind.DrawnRadius;
        return new Sprite(picture) { Size = new SKSize(picture.Size.Width * scale, picture.Size.Height * scale) };
    }
}
