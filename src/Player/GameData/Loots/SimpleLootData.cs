namespace TinAndThread;

/// <summary>A fixed amount of one item.</summary>
public class SimpleLootData : LootData, IReward
{
    public ItemData itemData = null!;
    public int quantity = 1;

    public SimpleLootData() : this(LootDropEnum.SIMPLE) { }
    protected SimpleLootData(LootDropEnum kind) : base(kind) { }

    public virtual int Type => (int)itemData.itemType;
    public virtual int ID => itemData.internalId;
    public virtual int Quantity => quantity;

    public override ItemData? GetFeatureItem() => itemData;
    public override List<GachaDetailledRate> GetDetailledGachaRates() => [new() { itemId = ID, quantity = quantity, rate = 1 }];

    public override bool Equals(object? other) =>
        BaseEquals(other) && other is SimpleLootData loot && Equals(loot.itemData, itemData) && loot.quantity == quantity;
    public override int GetHashCode() => unchecked(quantity + 185 * ID);
    public override string ToString() => $"Normal Loot with {itemData} x {quantity}";
}

/// <summary>A fixed amount that waits until its source grants it.</summary>
public sealed class PendingLootData() : SimpleLootData(LootDropEnum.PENDING)
{
    public ReceivableSourceEnum pendingSource = ReceivableSourceEnum.ADS;

    public override bool Equals(object? other) => base.Equals(other) && other is PendingLootData loot && loot.pendingSource == pendingSource;
    public override int GetHashCode() => unchecked(quantity + 188 * ID);
    public override string ToString() => $"Pending Loot with {itemData} x {quantity}";
}
