namespace TinAndThread;

/// <summary>
/// The player's items that are neither currencies nor units. What the screens show may lag behind: a gain waits
/// until the reward screen of its source has shown it.
/// </summary>
public sealed partial class InventoryManager
{
    sealed record ItemWaiter(ItemType ItemType, int ItemId, long Amount, ReceivableSourceEnum Source);

    /// <summary>By <see cref="ItemType"/>.</summary>
    public Dictionary<int, Inventory<ItemStack>> itemInventories = [];

    /// <summary>Uses of the crush machine.</summary>
    public int crushTimes;

    /// <summary>Oldest first.</summary>
    readonly List<ItemWaiter> waitingItems = [];

    /// <summary>Finds the items' records after reading a save; items that are no longer in the game go.</summary>
    public void Load()
    {
        foreach (var inventory in itemInventories.Values) inventory.content.RemoveAll(stack => !stack.Load());
    }

    /// <summary>A gain from another source than the answer's own is shown when that source is released.</summary>
    public void UpdateItem(ItemType itemType, int itemId, long newValue, bool boundingText, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfTarget)
    {
        var stack = Stack(itemType, itemId) ?? Create(itemType, itemId);
        var old = stack?.quantity ?? 0;
        if (stack is not null)
        {
            stack.quantity = newValue;
            stack.total += Math.Max(0, newValue - old);
        }
        if (source == sourceOfTarget) Show(itemType, itemId, newValue - old, source);
        else waitingItems.Add(new(itemType, itemId, newValue - old, sourceOfTarget));
        NotificationManager.GetInstance()?.Notify(new ItemUpdateNotification(itemType, itemId, old, newValue, source), forced: true);
    }

    /// <summary>What counts for one occurrence of the schedule alone begins at nothing, or goes on where it was.</summary>
    public void BeginPoints<T>(ItemData item, PastOccurrences.Kept<T>? begun, ReceivableSourceEnum source)
    {
        UpdateItem(item.itemType, item.internalId, begun?.points ?? 0, false, source, source);
        if (begun is not null && GetStack(item) is { } stack) stack.total = begun.totalPoints;
    }

    /// <summary>Shows the latest gain of the item that still waits; false when none does.</summary>
    public bool OnForceItem(ItemStack itemStack)
    {
        var index = waitingItems.FindLastIndex(waiter => waiter.ItemId == itemStack.itemId);
        if (index >= 0) Release(index);
        return index >= 0;
    }

    /// <summary>The reward screen of the source is through.</summary>
    public void OnForceReceivable(ReceivableSourceEnum source)
    {
        while (waitingItems.FindIndex(waiter => waiter.Source == source) is >= 0 and var index) Release(index);
    }

    public ItemData? GetItemData(ItemType itemType, int itemId) => Stack(itemType, itemId)?.ItemData;
    public ItemStack? GetStack(ItemData? item) => item is null ? null : Stack(item.itemType, item.internalId);
    public long GetQuantityOfItem(ItemType itemType, int itemId) => Stack(itemType, itemId)?.quantity ?? 0;
    public long GetQuantityOfItem(ItemData? item) => item is null ? 0 : GetQuantityOfItem(item.itemType, item.internalId);
    public long GetVisualQuantity(ItemData item) => Stack(item.itemType, item.internalId)?.visualQuantity ?? 0;

    /// <summary>With everything gained since, whatever was spent.</summary>
    public long GetTotalOfItem(ItemType itemType, int itemId) => Stack(itemType, itemId)?.total ?? 0;

    void Release(int index)
    {
        var waiter = waitingItems[index];
        waitingItems.RemoveAt(index);
        Show(waiter.ItemType, waiter.ItemId, waiter.Amount, waiter.Source);
    }

    void Show(ItemType itemType, int itemId, long change, ReceivableSourceEnum source)
    {
        if (change == 0 || Stack(itemType, itemId) is not { } stack) return;
        // All that the screens know of is going to be spent: what waits must be shown before.
        while (change < 0 && stack.visualQuantity + change <= 0 && OnForceItem(stack)) { }
        var old = stack.visualQuantity;
        stack.visualQuantity += change;
        NotificationManager.GetInstance()?.Notify(new ItemVisualUpdateNotification(itemType, itemId, old, stack.visualQuantity, source, false), forced: true);
    }

    ItemStack? Stack(ItemType itemType, int itemId) => itemInventories.GetValueOrDefault((int)itemType)?.content.Find(stack => stack.itemId == itemId);

    ItemStack? Create(ItemType itemType, int itemId)
    {
        var stack = new ItemStack { itemId = itemId };
        if (!stack.Load()) return null;
        if (!itemInventories.TryGetValue((int)itemType, out var inventory)) itemInventories[(int)itemType] = inventory = new();
        inventory.content.Add(stack);
        return stack;
    }
}
