using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>The turn loop: a side begins, its controller lets the units act, and what is left of both sides decides what follows.</summary>
public partial class BattleRunner
{
    readonly List<Unit> unitToDestroy = [];

    public void NotifyUnitFinishAction(Unit unit) => OnUnitActionFinishedEvent?.Invoke(unit);

    /// <summary>Some side has nobody left on the field.</summary>
    public bool IsBattleOver() => playerControllers.Exists(static side => !side.HasAliveUnit());
    public bool IsReadyToStartTurn() => playerControllers.TrueForAll(static side => side.IsReadyToStartTurn());

    /// <summary>The view goes when the present action is over.</summary>
    public void AddUnitToBeDestroyed(Unit unit)
    {
        unitToDestroy.Add(unit);
        OnUnitLeavingEvent?.Invoke(unit);
    }

    public void CancelUnitDestruction(Unit unit) => unitToDestroy.RemoveAll(other => other == unit);

    public void DestroyUnitIfNeeded()
    {
        foreach (var unit in unitToDestroy)
            if (unit.Exists()) unit.Object.Destroy();
        unitToDestroy.Clear();
    }

    void StartBattle()
    {
        battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.StartBattle, 1);
        foreach (var side in playerControllers)
        {
            side.OnUnitActionStartEvent -= CheckBattleUnitScripts;
            if (battleScriptRunner.HasUnitConditionScript()) side.OnUnitActionStartEvent += CheckBattleUnitScripts;
        }
        battleStartTime = battleCurTime = (float)Clock.RealTime;
        StartRoutine(StartTurn(0));
    }

    IEnumerator StartTurn(float delay)
    {
        // Not before whoever begins it is through.
        yield return delay > 0 ? Wait.Seconds(delay) : null;
        yield return Wait.Until(IsReadyToStartTurn);
        if (battleEndRegistered) yield break;

        var player = battle.currentPlayerTurnIndex;
        battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.PlayerTurnId, player);
        if (player == 0)
        {
            battleScriptRunner.IncreaseFlagValue(BattleScriptRunner.Flag.TurnCount, 1);
            if (preventPlayerAction) PreventPlayerAction(false);
        }
        battleRecorder?.StartTurn(player);
        yield return PlayScripts();
        if (battleScriptRunner.IsVictoryFlagSet()) End(isWon: true);
        else if (battleScriptRunner.IsDefeatFlagSet()) End(isWon: false);
        else
        {
            AgreeWithRules();
            if (battle.StartTurn(out var started)) yield return BeginTurn(started);
        }
    }

    IEnumerator BeginTurn(SkillResult started)
    {
        OnNewTurnEvent?.Invoke((PlayerController)battle.currentPlayerTurn!.clientRef!);
        yield return ApplyTurnResults(started);
    }

    public IEnumerator EndTurn(PlayerController sender)
    {
        // A fast side may be done before the last of them has seen what the turn brought him.
        yield return Wait.Until(IsEverythingShown);
        if (!battle.EndTurn(sender.battleLibPlayer, out var ended)) yield break;
        yield return ApplyTurnResults(ended);
        yield return Wait.Until(IsEverythingShown);
        OnEndTurnEvent?.Invoke(sender);
        yield return Wait.Until(sender.IsReadyToStartTurn);
        // The player may have left the battle meanwhile, or begun it anew.
        if (battleEndRegistered || !ExecuteEndTurnChecks()) yield break;
        AgreeWithRules();

        var beaten = MarkBeaten();
        // Whoever was called during the battle doesn't keep a team alive, and falls with it. The player's own may be wound up again.
        foreach (var left in beaten.Where(static i => i > 0).SelectMany(i => playerControllers[i].GetUnits()).Where(static unit => !unit.IsDead()).ToList()) left.Collapse();
        var isWon = playerControllers.Skip(1).All(static side => side.battleLibPlayer.isDead);
        if (isWon || battleScriptRunner!.IsVictoryFlagSet()) End(isWon: true);
        // Nobody is asked to pay for a revive that a script would undo.
        else if (battleScriptRunner.IsDefeatFlagSet()) End(isWon: false);
        else if (playerControllers[0].battleLibPlayer.isDead) OnPlayerAboutToLoose();
        else StartRoutine(beaten.Count > 0 ? LoadNewWave(beaten) : StartTurn(delayBetweenTurns));
    }

    /// <summary>Whenever the rules wait, everything that they have decided has been seen.</summary>
    void AgreeWithRules()
    {
        foreach (var unit in playerControllers.SelectMany(static side => side.GetUnits())) unit.AgreeWithRules();
    }

    protected virtual bool ExecuteEndTurnChecks() => true;

    /// <summary>The sides whose team has fallen; those without another one are marked as dead.</summary>
    List<int> MarkBeaten()
    {
        var beaten = Enumerable.Range(0, playerControllers.Count).Where(i => playerControllers[i].battleLibPlayer is { isDead: false } side && !side.GetCurrentTeam().TeamIsAlive()).ToList();
        foreach (var side in beaten.Select(i => playerControllers[i].battleLibPlayer)) side.isDead = !side.IsAlive();
        return beaten;
    }

    /// <summary>Starts a script whose time has come, and waits until none runs.</summary>
    IEnumerator PlayScripts()
    {
        battleScriptRunner!.CheckForScriptToStart();
        yield return Wait.While(battleScriptRunner.IsScriptRunning);
    }

    void CheckBattleUnitScripts() => StartRoutine(PlayUnitScripts());

    IEnumerator PlayUnitScripts()
    {
        if (battle.currentPlayerTurn?.clientRef is not PlayerController side) yield break;
        side.SetWaitUntilEndOfScriptAction(true);
        // Auto battle that was kept sets in with the first unit.
        yield return null;
        battleScriptRunner!.CheckForUnitScriptToStart();
        yield return Wait.While(battleScriptRunner.IsScriptRunning);
        side.SetWaitUntilEndOfScriptAction(false);
        // Who had the turn has nobody left to strike.
        if (side.GetFirstAliveEnemy() is null && side.selectedUnit.OrNull() is { } unit && !unit.HasPlayed()) unit.DoNothingThisTurn();
    }
}
