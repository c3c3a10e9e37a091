using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>What lies in the jar from the start, and how a developer lays it.</summary>
public sealed partial class FruitMerger
{
    /// <summary>One of them is drawn for each round; a jar without any begins empty.</summary>
    public IReadOnlyList<TextAsset> FruitBoards { get; set; } = AllBoards;

    public static IReadOnlyList<TextAsset> AllBoards =>
        [.. World.Current.Content.Files("levels/fruit", "*.json").Select(static path => new TextAsset(path, World.Current.Content.Text(path)))];

    void PopFruits()
    {
        if (FruitBoards.Count == 0) return;
        foreach (var record in FruitBoards[RandomHelper.GetNext(FruitBoards.Count)].Json<FruitBoardRecord>().fruitRecords)
            if (record is { type: >= 0 and < FruitType.None }) SpawnFruit(record.type, new Vector2(record.x, record.y), FruitPopBehavior.None, record.powerUp);
    }

    void ClearFruits()
    {
        foreach (var fruit in fruits) fruit.Remove();
        fruits.Clear();
        curFruit = null;
    }

    /// <summary>The next fruit to lay by hand. The first one empties the jar, and from then on nothing comes by itself.</summary>
    public void OnSpawnFruit(FruitType type)
    {
        if (!isEdited) ClearFruits();
        isEdited = true;
        Hold(type);
    }

    /// <summary>What lies in the jar now, without its bombs.</summary>
    public FruitBoardRecord OnRecord() => new()
    {
        fruitRecords = [.. fruits.Where(static fruit => !fruit.IsGone).Select(static fruit => new FruitBoardRecord.FruitRecord(fruit.Now.X, fruit.Now.Y, fruit.Kind.Type, FruitPowerUp.None))],
    };
}
