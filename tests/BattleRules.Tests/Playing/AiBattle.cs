/*
 * Runs a prepared battle through a capped turn loop. Play applies the passives once, then in each
 * turn lets the current player's units act through their AI until NextUnit finds none, ends the
 * turn and has ChangeWaves settle fallen teams. Results go to the optional digest in the order
 * they arise. Play neither starts the first wave nor calls Init, so the caller does both
 * beforehand.
 */
using BattleLib;

namespace BattleRules.Tests.Playing;

/// <summary>Plays a battle to its end with the AI on both sides.</summary>
public sealed class AiBattle(Battle battle, ResultDigest? digest = null)
{
    const int LongestBattle = 500;

    /// <summary>
    /// The deciding turn breaks out before the increment: a battle won in its third turn leaves 2,
    /// one cut off leaves 500.
    /// </summary>
    public int Turns { get; private set; }
    public int Actions { get; private set; }

    /// <summary>Null when time ran out or nobody is left.</summary>
    public Player? Winner { get; private set; }

    public AiBattle Play(List<List<Blessing>>? blessings = null)
    {
        battle.ApplyPassivesEffects(out var passives, blessings);
        Record(passives);
        for (Turns = 0; Turns < LongestBattle; Turns++)
        {
            battle.StartTurn(out var started);
            digest?.Add(started);
            var player = battle.currentPlayerTurn!;
            while (NextUnit(player) is { } unit)
                Act(unit);
            battle.EndTurn(player, out var ended);
            digest?.Add(ended);
            if (!ChangeWaves(blessings)) break;
        }
        return this;
    }

    void Act(Unit unit)
    {
        unit.PlayAI(out var result, null);
        digest?.Add(result?.skillResult);
        Actions++;
    }

    /// <summary>
    /// Searched afresh from the first slot after each action, so a unit that regains its action or
    /// is revived in the same turn is still found.
    /// </summary>
    Unit? NextUnit(Player player)
    {
        if (player.GetOpponent()!.GetAliveUnitsCount() == 0) return null;
        foreach (var slot in player.unitSlots)
            if (slot.unit is { hasPlayed: false } unit && !unit.IsDead())
                return unit;
        return null;
    }

    /// <summary>False when a side has no team left.</summary>
    bool ChangeWaves(List<List<Blessing>>? blessings)
    {
        List<int>? changing = null;
        // One turn can wipe out the teams of both sides, so indexes are collected for all players.
        for (var i = 0; i < battle.players.Count; i++)
            if (!battle.players[i].GetCurrentTeam().TeamIsAlive())
                (changing ??= []).Add(i);
        if (changing is null) return true;

        var living = battle.players.FindAll(player => player.IsAlive());
        if (living.Count < battle.players.Count)
        {
            // Stays null when both sides fell together.
            Winner = living.FirstOrDefault();
            return false;
        }

        // The order matters: passives tied to the old teams go while those teams are still in
        // place, and new-wave passives come only after the next teams have started.
        battle.RemovePassiveSwitchTeam(out _, changing);
        changing.ForEach(index => battle.players[index].EndWave());
        battle.EndWave();
        changing.ForEach(index => battle.players[index].StartWave());
        battle.RemovePassiveNewOpponentWaveTeam(out _, changing);
        battle.RemovePassiveRestartRespawnTeam(out _, changing);
        battle.ApplyPassiveNewWave(out var passives, changing, blessings);
        Record(passives);
        return true;
    }

    void Record(List<SkillResult> results)
    {
        foreach (var result in results)
            digest?.Add(result);
    }
}
