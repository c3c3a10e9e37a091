namespace TinAndThread;

/// <summary>A reward that isn't yet cut to whole pieces.</summary>
public sealed class FloatReceivable : ReceivableBase
{
    public float quantity;

    public override string ToString() => $"Type:{(ItemType)type}, itemId:{instanceId}, quantity:{quantity}";
}
