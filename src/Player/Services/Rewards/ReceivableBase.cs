namespace TinAndThread;

/// <summary>Which item a reward gives, and what gave it.</summary>
public abstract class ReceivableBase
{
    /// <summary>An <see cref="ItemType"/>.</summary>
    public int type;
    public int instanceId;

    /// <summary>A <see cref="ReceivableSourceEnum"/>.</summary>
    public int source;

    public bool ItemEquals(ReceivableBase other) => (type, instanceId, source) == (other.type, other.instanceId, other.source);
}
