namespace TinAndThread;

/// <summary>Something that the player received.</summary>
public sealed class Receivable : ReceivableBase, ILongReward
{
    public long quantity;

    /// <summary>Held back at a place until the player comes there.</summary>
    public bool pending;
    public ReceivableSourceEnum pendingLocation;

    public Receivable() { }

    public Receivable(Receivable other)
    {
        (type, instanceId, source) = (other.type, other.instanceId, other.source);
        (quantity, pending, pendingLocation) = (other.quantity, other.pending, other.pendingLocation);
    }

    public int Type => type;
    public int ID => instanceId;
    public long LQuantity => quantity;

    public override string ToString() => $"Type:{(ItemType)type}, itemId:{instanceId}, quantity:{quantity}";
}
