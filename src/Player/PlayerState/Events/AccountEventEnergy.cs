namespace TinAndThread;

public sealed class AccountEventEnergy
{
    /// <summary>Since when the refill counts, in server milliseconds.</summary>
    public long startTime;
}
