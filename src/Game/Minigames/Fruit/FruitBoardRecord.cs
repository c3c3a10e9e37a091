using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Fruits that lie in the jar when a round begins, as a file of "levels/fruit" names them. Places are in units from the middle of the jar's floor.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class FruitBoardRecord
{
    public sealed record FruitRecord(float x, float y, FruitType type, FruitPowerUp powerUp);

    public List<FruitRecord> fruitRecords = [];
}
