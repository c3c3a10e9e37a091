namespace TinAndThread;

/// <summary>A loot of an offer, drawn several times.</summary>
public sealed class ShopLoot : Loot
{
    public int numDrops = 1;

    /// <summary>The name of its table of chances; without one they are not shown. Of things to choose from, what they have in common.</summary>
    public string description = "";

    /// <summary>Whoever pays gets it, the first time as well as later.</summary>
    public ShopLoot() => dropType = DropType.COMBINED;

    Dictionary<string, float>? gachaRates;
    List<GachaDetailledRate>? gachaDetailledRates;

    bool HasRateTable => description != "" && !IsFirstLootOnly;

    /// <summary>Of these the player takes one; none when there is nothing to choose.</summary>
    public List<NormalLootGroupData> GetChoices() => (lootData as CustomLootData)?.GetChoices() ?? [];

    /// <summary>The chance of each title, of one or of several branches; null without a table.</summary>
    public Dictionary<string, float>? GetRates()
    {
        if (gachaRates is not null || !HasRateTable || lootData is not NestedLootData { lootGroupData: { } tree }) return gachaRates;
        var total = (float)MetaLootGroupData.WeightOfAllLootGroup(tree.lootGroupDataPairs);
        return gachaRates = tree.lootGroupDataPairs.Where(pair => pair.title != "").GroupBy(pair => pair.title).ToDictionary(same => same.Key, same => same.Sum(pair => pair.weight) / total);
    }

    public List<GachaDetailledRate>? GetDetailledRates() => gachaDetailledRates ??= HasRateTable ? lootData.GetDetailledGachaRates() : null;

    public override bool LootEquals(object? obj, bool ignoreAmount) =>
        obj is ShopLoot other && (ignoreAmount || other.numDrops == numDrops) && base.LootEquals(obj, false);

    public override string ToString() => $"{base.ToString()} with {numDrops} numDrops";
}

public sealed class ShopVisualLoot
{
    public ItemData item = null!;
    public int quantity;
}
