namespace TinAndThread;

/// <summary>A pick from a tree of weighted groups.</summary>
public class NestedLootData : LootData
{
    public MetaLootGroupData? lootGroupData;

    public NestedLootData() : this(LootDropEnum.NESTED) { }
    protected NestedLootData(LootDropEnum kind) : base(kind) { }

    public override List<GachaDetailledRate>? GetDetailledGachaRates() => lootGroupData?.GetDetailledGachaRates(1, true);

    public override bool Equals(object? other) => BaseEquals(other) && other is NestedLootData loot && Equals(loot.lootGroupData, lootGroupData);
    public override int GetHashCode() => lootGroupData?.GetHashCode() ?? 0;
    public override string ToString() => $"Nested Loot with loot group {lootGroupData}";
}

/// <summary>Things of which the player chooses one.</summary>
public sealed class CustomLootData() : NestedLootData(LootDropEnum.CUSTOM)
{
    public List<NormalLootGroupData> GetChoices() => [.. lootGroupData?.GetLootGroupDatas().OfType<NormalLootGroupData>() ?? []];
    public override List<GachaDetailledRate>? GetDetailledGachaRates() => null;
    public override string ToString() => $"Custom Loot with loot group {lootGroupData}";
}
