namespace TinAndThread;

/// <summary>Something that a battle, a chest, an offer or a mission may give, and when.</summary>
public class Loot
{
    public enum DropType
    {
        /// <summary>On every win but the first.</summary>
        GENERIC,

        /// <summary>Only on the first.</summary>
        FIRSTLOOT,

        /// <summary>On the first and on later ones.</summary>
        COMBINED,
    }

    public bool featured;
    public DropType dropType;
    public LootData lootData = new();

    public Loot() { }

    /// <summary>A copy of a simple loot that gives more: 0.25 is a quarter more.</summary>
    public Loot(Loot loot, float addSimplePercent)
    {
        (featured, dropType) = (loot.featured, loot.dropType);
        var simple = (SimpleLootData)loot.lootData;
        lootData = new SimpleLootData { itemData = simple.itemData, quantity = (int)((1 + addSimplePercent) * simple.quantity) };
    }

    public LootDropEnum LootType => lootData.dropCalculationType;
    public bool IsFirstLootOnly => dropType == DropType.FIRSTLOOT;
    public bool IsFirstLoot => dropType is DropType.FIRSTLOOT or DropType.COMBINED;
    public LootData GetLootData() => lootData;

    public virtual bool LootEquals(object? obj, bool ignoreAmount) => obj is Loot other && lootData.Equals(other.lootData);

    public bool ObjectEquals(object? obj, bool ignoreAmount) =>
        LootEquals(obj, ignoreAmount) && obj is Loot other && other.featured == featured && other.dropType == dropType;

    public override string ToString() => featured ? "Featured " : $"{dropType} {lootData}";
}
