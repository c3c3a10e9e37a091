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

    /// <summary>Every unit that was looked at or wounded in the run.</summary>
    public List<AccountCastlePlayerUnit> unitList = [];

    /// <summary>Unhurt when it is new to the run.</summary>
    public AccountCastlePlayerUnit GetPlayerUnit(int id, CastleUnitType unitType)
    {
        if (unitList.Find(unit => unit.id == id && unit.unitType == unitType) is { } known) return known;
        var unit = new AccountCastlePlayerUnit(100, unitType) { id = id };
        unitList.Add(unit);
        return unit;
    }

    public bool IsActiveAndRunning() => schedulerEventId != -1 && TickSpan.IsRunning(startTimeTicks, endTimeTick);
    public long getMillissecondsBeforeEnd() => TickSpan.MillisecondsBefore(endTimeTick);
}
