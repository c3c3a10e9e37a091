namespace TinAndThread;

/// <summary>An offer that was opened for a while.</summary>
public sealed class UnlockExpireItems
{
    public int id;
    public int unlockId;

    /// <summary>Server time in milliseconds.</summary>
    public long endTimestamp;

    /// <summary>Spent on a purchase.</summary>
    public bool used;
}
