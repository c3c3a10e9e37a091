namespace TinAndThread;

/// <summary>The player's items that are no currencies.</summary>
public sealed partial class InventoryManager
{
    /// <summary>By <see cref="ItemType"/>.</summary>
    public Dictionary<int, Inventory<ItemStack>> itemInventories = [];

    /// <summary>Uses of the crush machine.</summary>
    public int crushTimes;

    public ItemData? GetItemData(ItemType itemType, int itemId) => Stack(itemType, itemId)?.ItemData;
    public long GetQuantityOfItem(ItemType itemType, int itemId) => Stack(itemType, itemId)?.quantity ?? 0;
    public long GetQuantityOfItem(ItemData? item) => item is null ? 0 : GetQuantityOfItem(item.itemType, item.internalId);

    ItemStack? Stack(ItemType itemType, int itemId) => itemInventories.GetValueOrDefault((int)itemType)?.content.Find(stack => stack.itemId == itemId);
}
