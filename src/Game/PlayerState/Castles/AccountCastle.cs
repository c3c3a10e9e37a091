namespace TinAndThread;

/// <summary>A run through a castle.</summary>
public sealed partial class AccountCastle
{
    public int castleId = -1;

    /// <summary>The occurrence of the schedule; -1 is none.</summary>
    public int schedulerEventId = -1;
    public long startTimeTicks;
    public long endTimeTick;
    public int victoryCount;

    /// <summary>The way: for each column left behind, over all floors, the cell that was chosen.</summary>
    public List<int> selectedCellHistory = [];

    public bool IsActiveAndRunning() => schedulerEventId != -1 && TickSpan.IsRunning(startTimeTicks, endTimeTick);
    public long getMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);
}
