/*
 * Answers what screens ask about a castle run and hands their changes on to it. Reads go through
 * Run, which also finds runs that are over, while changes made here look only in castles. The mark
 * of an unfinished battle is the exception and reaches both maps. The completion methods take no
 * number and follow currentCastleId, so a castle must have been entered or started first.
 */
namespace TinAndThread;

/// <summary>The runs as screens ask for them: by the castle's number. What is asked of a castle without a run is as in a fresh one; changes of it are passed over.</summary>
public sealed partial class CastleHistoryManager
{
    /// <summary>
    /// A new object at each call, so nothing written to one can show up in a later answer.
    /// </summary>
    static AccountCastle None => new();

    /// <summary>
    /// A run that is over wins over a running one with the same number, the reverse of
    /// GetAccountCastle. Waiting castles aren't looked at.
    /// </summary>
    AccountCastle Run(int castleId) => expiredCastles.GetValueOrDefault(castleId) ?? castles.GetValueOrDefault(castleId) ?? None;

    /// <summary>
    /// Counted from 0, as are the column and cell below: a saved floor of 1 gives 0.
    /// </summary>
    public int GetFloorId(int castleId) => Run(castleId).currentPosition.GetFloor();
    public int GetCurrentColumn(int castleId) => Run(castleId).currentPosition.GetLine();
    public int GetCellId(int castleId) => Run(castleId).currentPosition.GetCell();
    /// <summary>
    /// The run's own object, not a copy; its fields count from 1, only its getters from 0.
    /// </summary>
    public CastlePosition GetCastlePosition(int castleId) => Run(castleId).currentPosition;
    public bool ContainThisCell(int castleId, int columnId, int cellId) => Run(castleId).ContainThisCell(columnId, cellId);
    public string GetFloorString(int castleId) => Run(castleId).GetFloorString();
    public int GetColumnCompletedCountInPreviousFloors(int castleId) => Run(castleId).GetColumnCompletedCountInPreviousFloors();
    public long GetCastleSeed(int castleId) => Run(castleId).castleSeed;
    public long GetStartInitialPower(int castleId) => Run(castleId).playerPowerAtStart;

    public void MoveToOtherCell(int castleId, int cellId) => castles.GetValueOrDefault(castleId)?.MoveToOtherCell(cellId);
    public void MoveUpAFloor(int castleId) => castles.GetValueOrDefault(castleId)?.MoveUpAFloor();

    public float GetUnitHp(int castleId, int unitId) => Run(castleId).GetUnitHp(unitId);
    public void RegenUnit(int castleId, int unitId, float newValue, CastleUnitType type) => castles.GetValueOrDefault(castleId)?.RegenUnit(unitId, newValue, type);
    public void UpdateUnitsHp(int castleId, List<UnitBattleData> units) => castles.GetValueOrDefault(castleId)?.UpdateUnitsHps(units);
    public List<AccountCastlePlayerUnit> GetTeam(int castleId) => Run(castleId).GetTeam();
    public void SetTeam(int castleId, List<UnitBattleData> units) => castles.GetValueOrDefault(castleId)?.SetTeam(units);

    public LastCastleBattle GetLastCastleBattle(int castleId) => Run(castleId).lastCastleBattle;
    public bool IsLastBattleUnfinished(int castleId) => Run(castleId).lastCastleBattle.lastBattleUnfinished;

    public void SetEnemiesHp(int castleId, Dictionary<int, float> enemies)
    {
        // The run keeps this very dictionary, so later changes by the caller reach it too.
        if (castles.GetValueOrDefault(castleId) is { } run) run.lastCastleBattle.mapEnemyHp = enemies;
    }

    public void SetLastBattleUnfinished(int castleId, bool unfinished)
    {
        // IsLastBattleUnfinished reads expired runs first, so a battle that outlasts its
        // occurrence must be marked there as well.
        foreach (var runs in new[] { castles, expiredCastles })
            if (runs.GetValueOrDefault(castleId) is { } run) run.lastCastleBattle.lastBattleUnfinished = unfinished;
    }

    /// <summary>
    /// The run's own list, to which SelectBlessing adds.
    /// </summary>
    public List<int> GetCurrentBlessingList(int castleId) => Run(castleId).blessingList;
    public long GetFreePotionRefreshTime(int castleId) => Run(castleId).freePotionRefreshTime;
    public bool IsFreePotionAvailable(int castleId) => Run(castleId).freePotionAvailable;

    public void SetFreePotionRefreshTime(int castleId, long time)
    {
        if (castles.GetValueOrDefault(castleId) is { } run) run.freePotionRefreshTime = time;
    }

    public void SetFreePotionAvailable(int castleId, bool available)
    {
        if (castles.GetValueOrDefault(castleId) is { } run) run.freePotionAvailable = available;
    }

    public void SetCastleCompleted()
    {
        if (castles.GetValueOrDefault(currentCastleId) is { } run) run.castleIsCompleted = true;
    }

    /// <summary>
    /// Without a current run the comparison turns null into false.
    /// </summary>
    public bool CastleIsCompleted() => castles.GetValueOrDefault(currentCastleId)?.castleIsCompleted == true;
}
