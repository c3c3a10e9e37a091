namespace TinAndThread;

public enum LootDataGroupType { NORMAL, META }

/// <summary>One outcome of a random pick.</summary>
public abstract class LootGroupData : RegistryDataObject
{
    public abstract LootDataGroupType GetLootGroupType();
    public virtual string GetDisplayName() => $"LootGroup:{internalId}";
}

/// <summary>An amount of one item, with its weight in a plain list of groups.</summary>
public sealed class NormalLootGroupData : LootGroupData
{
    public ItemData itemData = null!;
    public int quantity;
    public float weight;

    public override LootDataGroupType GetLootGroupType() => LootDataGroupType.NORMAL;
    public override string GetDisplayName() => $"NormalLootGroup:Id:{internalId}";

    public GachaDetailledRate GetDetailledGachaRatesUsingWeight(float totalWeight) => RateLine(weight / totalWeight);
    internal GachaDetailledRate RateLine(float rate) => new() { itemId = itemData.internalId, quantity = quantity, rate = rate };
}
