namespace TinAndThread;

/// <summary>Fruits that lie in the jar when a round begins, as a file of "levels/fruit" names them. Places are in units from the middle of the jar's floor.</summary>
public sealed class FruitBoardRecord
{
    public readonly record struct FruitRecord(float x, float y, FruitType type, FruitPowerUp powerUp);

    public List<FruitRecord> fruitRecords = [];
}
