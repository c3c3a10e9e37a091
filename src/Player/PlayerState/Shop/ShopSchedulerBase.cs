namespace TinAndThread;

/// <summary>When something of the shop is open.</summary>
public partial class ShopSchedulerBase
{
    /// <summary>The occurrence of the schedule; -1 was never set, 0 is over.</summary>
    public int eventId = -1;
    public long startTime;
    public long endTime;

    public bool IsActiveAndRunning() => eventId > 0 && TickSpan.IsRunning(startTime, endTime);
}
