/*
 * Pairs an item with a changeable long quantity and reads its type and id from the item.
 */
namespace TinAndThread;

public sealed class LongReward : ILongItemReward
{
    /// <summary>
    /// Null after the empty constructor, so it must be set before Type, ID or Match is used.
    /// </summary>
    public ItemData item = null!;
    public long quantity;

    public LongReward() { }
    public LongReward(ItemData item, long quantity) => (this.item, this.quantity) = (item, quantity);

    public int Type => (int)item.itemType;
    public int ID => item.internalId;
    public ItemData Item => item;
    public long LQuantity => quantity;

    public void Add(long added) => quantity += added;
    public bool Match(LongReward other) => quantity == other.quantity && item.internalId == other.item.internalId;
}
