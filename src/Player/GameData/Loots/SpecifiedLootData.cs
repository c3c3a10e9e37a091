namespace TinAndThread;

/// <summary>One weighted pick from a list.</summary>
public sealed class SpecifiedLootData() : LootData(LootDropEnum.SPECIFIED)
{
    public List<NormalLootGroupData> lootGroupDatas = [];

    public override List<GachaDetailledRate> GetDetailledGachaRates()
    {
        var total = lootGroupDatas.Sum(group => group.weight);
        return [.. lootGroupDatas.Select(group => group.GetDetailledGachaRatesUsingWeight(total))];
    }

    public override bool Equals(object? other) => other is SpecifiedLootData loot && loot.lootGroupDatas.SequenceEqual(lootGroupDatas);
    public override int GetHashCode() => lootGroupDatas.Aggregate(0, (hash, group) => unchecked((hash + group.GetHashCode()) * 15));
    public override string ToString() => $"Specified Loot with a list of {lootGroupDatas.Count} objects";
}
