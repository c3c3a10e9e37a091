/*
 * Keeps item stacks by type, and separates what the player owns from what the screens show.
 * UpdateItem sets the owned quantity at once; the shown one follows at once too, or waits in
 * waitingItems until OnForceReceivable releases its source or OnForceItem needs it. Rewards in
 * pendingItems stand apart and count towards no stack. Load has to run after a save is read,
 * because item records and shown quantities are not saved.
 */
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
            foreach (var stack in inventory.content) (stack.ItemData, stack.visualQuantity) = (GameDataManager.Current?.GetItemData(stack.itemId), stack.quantity);
            // The game data must be there before this runs: without it every record is null and
            // all stacks go.
            inventory.content.RemoveAll(stack => stack.ItemData is null);
        }
    }

    /// <summary>By a <see cref="ReceivableSourceEnum"/>: rewards that wait at a place.</summary>
    readonly Dictionary<int, List<Receivable>> pendingItems = [];

    /// <summary>Gains still to be shown, the oldest first.</summary>
    readonly List<ItemWaiter> waitingItems = [];

    /// <summary>A gain from another source than the answer's own shows when that source is released.</summary>
    public void UpdateItem(ItemType itemType, int itemId, long newValue, bool boundingText, ReceivableSourceEnum source, ReceivableSourceEnum sourceOfTarget)
    {
        if (GetOrCreateStack(itemType, itemId) is not { } stack) return;
        var (old, shown) = (stack.quantity, stack.visualQuantity);
        stack.quantity = newValue;
        // Only gains count: going from 10 to 7 adds 0, from 7 to 12 adds 5.
        stack.total += Math.Max(0, newValue - old);
        if (source == sourceOfTarget)
        {
            stack.visualQuantity += newValue - old;
            // Spending can reach into a gain not yet shown. With 8 owned, 3 shown and 5 waiting, a
            // new value of 3 takes the shown amount to -2, and releasing the 5 brings it to 3.
            if (stack.visualQuantity <= 0) OnForceItem(stack);
            Notify(new ItemVisualUpdateNotification(itemType, itemId, shown, stack.visualQuantity, source, false));
        }
        else
        {
            waitingItems.Add(new(itemType, itemId, newValue - old, sourceOfTarget));
        }
        Notify(new ItemUpdateNotification(itemType, itemId, old, newValue, source));
    }

    /// <summary>Shows the newest waiting gain of an item.</summary>
    public void OnForceItem(ItemStack itemStack)
    {
        if (waitingItems.FindLast(waiter => waiter.itemId == itemStack.itemId) is { } waiter) Show(waiter);
    }

    /// <summary>Shows every waiting gain of a source.</summary>
    public void OnForceReceivable(ReceivableSourceEnum source)
    {
        // FindAll returns a list of its own, so Show can remove from waitingItems during the loop.
        foreach (var waiter in waitingItems.FindAll(waiter => waiter.source == source)) Show(waiter);
    }

    void Show(ItemWaiter waiter)
    {
        // Taken out before the stack is looked up, so a gain is applied once at most.
        waitingItems.Remove(waiter);
        if (Stack(waiter.itemType, waiter.itemId) is not { } stack) return;
        var shown = stack.visualQuantity;
        stack.visualQuantity += waiter.amount;
        Notify(new ItemVisualUpdateNotification(waiter.itemType, waiter.itemId, shown, stack.visualQuantity, waiter.source, false));
    }

    ItemStack? GetOrCreateStack(ItemType itemType, int itemId)
    {
        if (Stack(itemType, itemId) is { } known) return known;
        // An item unknown to the game data gets no stack, and UpdateItem then changes nothing and
        // notifies nobody.
        if (GameDataManager.Current?.GetItemData(itemId) is not { } item) return null;
        if (!itemInventories.TryGetValue((int)itemType, out var inventory)) itemInventories[(int)itemType] = inventory = new();
        var stack = new ItemStack { itemId = itemId, ItemData = item };
        inventory.content.Add(stack);
        return stack;
    }

    static void Notify(Notification notification) => NotificationManager.GetInstance()?.Notify(notification, forced: true);

    sealed record ItemWaiter(ItemType itemType, int itemId, long amount, ReceivableSourceEnum source);

    public void AddPendingItem(Receivable item) => pendingItems.AddInKey((int)item.pendingLocation, item);
    /// <summary>
    /// Gives the stored list itself; for a place without rewards, a new empty list that is not
    /// stored.
    /// </summary>
    public List<Receivable> GetPendingItems(ReceivableSourceEnum source) => pendingItems.GetValueOrDefault((int)source) ?? [];
    public void ClearPendingItems(ReceivableSourceEnum source) => pendingItems.Remove((int)source);

    public ItemData? GetItemData(ItemType itemType, int itemId) => Stack(itemType, itemId)?.ItemData;
    public long GetQuantityOfItem(ItemType itemType, int itemId) => Stack(itemType, itemId)?.quantity ?? 0;
    public long GetQuantityOfItem(ItemData? item) => item is null ? 0 : GetQuantityOfItem(item.itemType, item.internalId);

    ItemStack? Stack(ItemType itemType, int itemId) => itemInventories.GetValueOrDefault((int)itemType)?.content.Find(stack => stack.itemId == itemId);
}
