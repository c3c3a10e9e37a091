namespace TinAndThread;

/// <summary>The mean of several random amounts of one item.</summary>
public sealed class AverageLootData() : LootData(LootDropEnum.AVERAGE)
{
    public const int RANGE_MIN = 1, RANGE_MAX = 10_000_000, MIN_SAMPLES = 1, MAX_SAMPLES = 100;

    public ItemData itemData = null!;
    public int numSamples = 5;

    /// <summary>The least amount, included.</summary>
    public int min = RANGE_MIN;

    /// <summary>The highest amount, excluded.</summary>
    public int max = RANGE_MAX;

    public override ItemData? GetFeatureItem() => itemData;

    public override bool Equals(object? other) => other is AverageLootData loot
        && Equals(loot.itemData, itemData) && (loot.numSamples, loot.min, loot.max) == (numSamples, min, max);
    public override int GetHashCode() => unchecked(itemData.internalId + 10 * numSamples + 100 * min + 1000 * max);
    public override string ToString() => $"Average Loot with numSamples {numSamples}, range {min}-{max}, itemData {itemData}";
}
