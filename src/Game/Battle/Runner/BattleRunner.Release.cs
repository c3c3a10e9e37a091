namespace TinAndThread;

/// <summary>Gets a battle going again that stands still.</summary>
public partial class BattleRunner
{
    /// <summary>The battle loads, is over, or waits for the player: it may stand still.</summary>
    internal bool IsWaitingForSomebody =>
        !battleStarted || battleEndRegistered || Clock.Scale == 0 || battleScriptRunner?.IsScriptRunning() != false || humanController!.IsWaitingForPlayer || humanController.IsBusyElsewhere;

    /// <summary>Ends whatever the battle waits for, and answers what that was.</summary>
    internal string ReleaseTurn()
    {
        if (round is { Count: > 0 } animations)
        {
            var names = string.Join(", ", animations.Names);
            animations.Finish();
            return names;
        }
        var busy = playerControllers.SelectMany(side => side.GetUnits()).Where(IsBusy).ToList();
        var holders = string.Join(", ", busy.Select(unit => $"{unit.Object.Name} ({unit.CurrentState})"));
        foreach (var unit in busy) Restore(unit);
        if (playerControllers.Find(side => side.isMyTurn) is not { } side)
        {
            if (busy.Count == 0) StartRoutine(StartTurn(0));
        }
        else if (side.selectedUnit.OrNull() is { } selected)
        {
            if (!selected.HasPlayed()) selected.battleLibUnit.DoNothingThisTurn();
            NotifyUnitFinishAction(selected);
            if (busy.Count == 0) return $"{selected.Object.Name}, which had its turn";
        }
        else if (busy.Count == 0)
        {
            side.OnTurnIntroFinished();
            return $"{side.GetType().Name} to choose a unit";
        }
        return busy.Count == 0 ? "the next turn" : holders;
    }

    static bool IsBusy(Unit unit) => !unit.IsIdleOrDeath() || unit.actionRunning || unit.actionIsStart || unit.unitIsPlaying || !unit.IsReady();

    /// <summary>The view begins anew from what the rules say.</summary>
    static void Restore(Unit unit) =>
        unit.Init(unit.unitSlot!, unit.teamSide, unit.unitConfig!, unit.battleLibUnit, unit.startingAI, unit.slotSelecter!, unit.controller!);
}
