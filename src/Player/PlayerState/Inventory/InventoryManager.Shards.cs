namespace TinAndThread;

/// <summary>Shards by the unit that they belong to, and rewards that wait at a place.</summary>
public sealed partial class InventoryManager
{
    /// <summary>By a <see cref="ReceivableSourceEnum"/>.</summary>
    readonly Dictionary<int, List<Receivable>> pendingItems = [];

    public long GetShardQuantity(int shardDataId) => GetQuantityOfItem(ItemType.SHARD, shardDataId);
    public long GetShardQuantityForUnit(int unitDataId) => ShardsOf(unitDataId) is { } shards ? GetQuantityOfItem(shards) : 0;

    public void SetShardQuantityForUnit(int unitDataId, long quantity, ReceivableSourceEnum source)
    {
        if (ShardsOf(unitDataId) is { } shards) UpdateItem(ItemType.SHARD, shards.internalId, quantity, false, source, source);
    }

    /// <summary>Rewards of one item, source and place are added up.</summary>
    public void AddPendingItem(Receivable item)
    {
        if (GetPendingItems(item.pendingLocation).Find(known => known.ItemEquals(item)) is { } same) same.quantity += item.quantity;
        else pendingItems.AddInKey((int)item.pendingLocation, item);
    }

    public List<Receivable> GetPendingItems(ReceivableSourceEnum source) => pendingItems.GetValueOrDefault((int)source) ?? [];
    public void ClearPendingItems(ReceivableSourceEnum source) => pendingItems.Remove((int)source);

    static ShardItemData? ShardsOf(int unitDataId) => GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(unitDataId)?.ShardItem;
}
