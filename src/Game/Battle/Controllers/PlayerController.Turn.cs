using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>The order in which the units of a side play.</summary>
public abstract partial class PlayerController
{
    /// <summary>The units set out at slightly different moments.</summary>
    const float LongestTurnStart = 0.75f;

    Unit? lastActing;
    int actionsInARow;

    public virtual void OnBattleStartEvent() { }

    public virtual void OnNewTurnEvent(PlayerController playerController)
    {
        isMyTurn = playerController == this;
        (lastActing, actionsInARow) = (null, 0);
        foreach (var unit in GetUnits())
        {
            unit.RefreshHasPlayedGrayState(!isMyTurn);
            if (isMyTurn) StartRoutine(RunPlayerTurnStartAsync(unit));
        }
        (currentUnitIndex, unitIndexToStart) = (unitIndexToStart, 0);
    }

    public virtual void OnEndTurnEvent(PlayerController playerController)
    {
        isMyTurn = false;
        foreach (var unit in GetUnits()) unit.PlayerTurnEnd();
    }

    public virtual void OnTurnIntroFinished()
    {
        if (isMyTurn) CheckEndTurnOrSelectNextUnit(true);
    }

    /// <summary>The last action of the other side may have begun this side's turn a moment ago.</summary>
    public virtual void OnUnitActionFinishedEvent(Unit unit)
    {
        // Who can do nothing passes after a while. The player may have handed the turn on before: it stays with whom he chose, and ends only once.
        if (!isMyTurn || unit != selectedUnit) return;
        selectedUnit.OrNull()?.UnSelect();
        SetSelectedUnit(null);
        CheckEndTurnOrSelectNextUnit(true);
    }

    /// <summary>A unit may act, for the first time or once more. Skills that grant their own user another action must not keep the turn for ever.</summary>
    public void OnUnitActionStart(Unit unit)
    {
        actionsInARow = unit == lastActing ? actionsInARow + 1 : 1;
        lastActing = unit;
        if (actionsInARow > AbstractBattleRunner.MostActionsInARow) unit.DoNothingThisTurn();
        else StartUnitAction(unit);
    }

    public virtual void SkipCurrentUnit(bool isNextUnit)
    {
        if (IsActionRunning()) return;
        selectedUnit.OrNull()?.UnitTurnSkip();
        SetSelectedUnit(null);
        currentUnitIndex += isNextUnit ? 1 : -1;
        CheckEndTurnOrSelectNextUnit(isNextUnit);
    }

    public void ChangeFirstUnit() => unitIndexToStart++;

    public void CheckEndTurnOrSelectNextUnit(bool isNextUnit)
    {
        var (unit, index) = GetNextUnit(currentUnitIndex, isNextUnit);
        if (unit is not null) currentUnitIndex = index;
        if (unit is null || GetFirstAliveEnemy() is null)
        {
            StartRoutine(battleRunner.EndTurn(this));
            battleRunner.RaiseUnitTurn(null);
            return;
        }
        battleRunner.RaiseUnitTurn(CameraPositionOf(unit));
        SetSelectedUnit(unit);
        unit.UnitTurnStart();
        OnUnitActionStart(unit);
    }

    /// <summary>The next one that lives and has not played, from the given place on and round; (none, -1) without any.</summary>
    public (Unit? Unit, int Index) GetNextUnit(int currentId, bool isNextUnit)
    {
        var slots = GetUnitList();
        for (var step = 0; step < slots.Count; step++)
        {
            var index = ((currentId + (isNextUnit ? step : -step)) % slots.Count + slots.Count) % slots.Count;
            if (slots[index].unitOnSpot.OrNull() is { } unit && !unit.IsDead() && !unit.HasPlayed()) return (unit, index);
        }
        return (null, -1);
    }

    /// <summary>While it is this side's turn, nobody does anything.</summary>
    public IEnumerator SkipTurn()
    {
        while (isMyTurn)
        {
            if (selectedUnit.OrNull() is { unitIsPlaying: false, actionIsStart: false } unit && !unit.HasPlayed()) unit.DoNothingThisTurn();
            yield return null;
        }
    }

    protected virtual void StartUnitAction(Unit unit) => RaiseUnitActionStart();

    /// <summary>Whether the selected unit may begin an action now.</summary>
    protected bool CanSelectedUnitAct() => selectedUnit.OrNull() is { actionRunning: false, actionIsStart: false, isWaitingToResurrect: false, unitIsPlaying: false } unit
        && !unit.HasPlayed() && unit.IsIdle();

    static IEnumerator RunPlayerTurnStartAsync(Unit unit)
    {
        yield return Wait.Seconds(LongestTurnStart * (float)RandomHelper.GetNextDouble());
        unit.OrNull()?.PlayerTurnStart();
    }
}
