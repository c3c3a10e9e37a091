namespace TinAndThread;

/// <summary>What one operation gave and took, as it is reported once it was applied.</summary>
public abstract partial class TrackingTransactionData
{
    public abstract void RecordEvent();
}
