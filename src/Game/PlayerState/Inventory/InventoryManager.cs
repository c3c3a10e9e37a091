using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The player's items that are no currencies.</summary>
public sealed partial class InventoryManager
{
    /// <summary>By <see cref="ItemType"/>.</summary>
    public Dictionary<int, Inventory<ItemStack>> itemInventories = [];

    /// <summary>Uses of the crush machine.</summary>
    [JsonIgnore] public int crushTimes;

    /// <summary>Finds the items' records after reading a save; items that are no longer in the game go.</summary>
    public void Load()
    {
        foreach (var inventory in itemInventories.Values)
        {
            foreach (var stack in inventory.content) stack.ItemData = GameDataManager.Current?.GetItemData(stack.itemId);
            inventory.content.RemoveAll(stack => stack.ItemData is null);
        }
    }

    /// <summary>By a <see cref="ReceivableSourceEnum"/>: rewards that wait at a place.</summary>
    readonly Dictionary<int, List<Receivable>> pendingItems = [];

    public void UpdateItem(ItemType itemType, int itemId, long newValue, bool boundingText, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfTarget)
    {
        var content = itemInventories.TryGetValue((int)itemType, out var inventory) ? inventory.content : (itemInventories[(int)itemType] = new()).content;
        var stack = content.Find(stack => stack.itemId == itemId);
        if (stack is null)
        {
            if (GameDataManager.Current?.GetItemData(itemId) is not { } item) return;
            content.Add(stack = new ItemStack { itemId = itemId, ItemData = item });
        }
        var old = stack.quantity;
        stack.quantity = newValue;
        stack.total += Math.Max(0, newValue - old);
        NotificationManager.GetInstance()?.Notify(new ItemUpdateNotification(itemType, itemId, old, newValue, source), forced: true);
    }

    public void AddPendingItem(Receivable item) => pendingItems.AddInKey((int)item.pendingLocation, item);
    public List<Receivable> GetPendingItems(ReceivableSourceEnum source) => pendingItems.GetValueOrDefault((int)source) ?? [];
    public void ClearPendingItems(ReceivableSourceEnum source) => pendingItems.Remove((int)source);

    public ItemData? GetItemData(ItemType itemType, int itemId) => Stack(itemType, itemId)?.ItemData;
    public long GetQuantityOfItem(ItemType itemType, int itemId) => Stack(itemType, itemId)?.quantity ?? 0;
    public long GetQuantityOfItem(ItemData? item) => item is null ? 0 : GetQuantityOfItem(item.itemType, item.internalId);

    ItemStack? Stack(ItemType itemType, int itemId) => itemInventories.GetValueOrDefault((int)itemType)?.content.Find(stack => stack.itemId == itemId);
}
