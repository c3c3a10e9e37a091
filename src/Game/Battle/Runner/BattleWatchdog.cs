namespace TinAndThread;

/// <summary>
/// A battle goes on only because everything that it starts reports its end. When nothing has moved for longer than the longest
/// feedback takes, this says who holds the battle up, and lets it go on.
/// </summary>
public sealed class BattleWatchdog(BattleRunner battle)
{
    /// <summary>Seconds beyond the longest feedback; and frames, for battles that are played in fast motion.</summary>
    const float Grace = 4;
    const int FewestFrames = 60;

    int pulse, quietFrames;
    float quietTime, patience;

    public void Step(float delta)
    {
        var now = battle.IsWaitingForSomebody ? -1 : Pulse();
        if (now != pulse || now == -1)
        {
            (pulse, quietTime, quietFrames, patience) = (now, 0, 0, 0);
            return;
        }
        quietTime += delta;
        if (++quietFrames < FewestFrames || quietTime < Grace) return;
        if (patience == 0) patience = Grace + battle.Object.Scene!.All<FeedbackPlayer>().Select(static feedback => feedback.TotalDuration).DefaultIfEmpty().Max();
        if (quietTime < patience) return;
        Log.Error($"The battle stood still for {quietTime:0.0} s. It waited for {battle.ReleaseTurn()}.");
        (quietTime, quietFrames) = (0, 0);
    }

    /// <summary>Changes whenever anything happens.</summary>
    int Pulse()
    {
        var signs = new HashCode();
        signs.Add(battle.Round?.Count);
        signs.Add(battle.GetBattle().turns);
        signs.Add(battle.EffectsShown);
        foreach (var side in battle.GetPlayers())
        {
            signs.Add((side.isMyTurn, side.currentUnitIndex, side.selectedUnit));
            foreach (var unit in side.GetUnits())
                signs.Add((unit.CurrentState, unit.actionRunning, unit.actionIsStart, unit.unitIsPlaying, unit.GetVisibleHP(), unit.delayedEffectsInQueue, unit.Transform.Position));
        }
        var all = signs.ToHashCode();
        return all == -1 ? 0 : all;
    }
}
