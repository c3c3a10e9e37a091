namespace TinAndThread;

/// <summary>An amount of an item by its numbers, as a price or as a reward.</summary>
public sealed class BaseCost : IReward, ILongReward
{
    /// <summary>An <see cref="ItemType"/>.</summary>
    public int costType;
    public int costId;
    public int quantity;

    public int Type => costType;
    public int ID => costId;
    public int Quantity => quantity;
    public long LQuantity => quantity;
}
