namespace BattleLib;

/// <summary>Passive skills, blessings and effects that come and go with the waves.</summary>
public sealed partial class Battle
{
    /// <summary>At the start of a battle. <paramref name="blessings"/> has one list per player.</summary>
    public void ApplyPassivesEffects(out List<SkillResult> skillResultList, List<List<Blessing>>? blessings)
    {
        skillResultList = [];
        var sorted = SortBlessings(blessings);
        foreach (var side in PassiveSideOrder)
            for (var i = 0; i < players.Count; i++)
            {
                players[i].ApplyPassives(skillResultList, side);
                foreach (var blessing in BlessingsOf(sorted, i, side))
                    players[i].ApplyBlessing(blessing, skillResultList);
            }
    }

    /// <summary>A blessing granted during the battle.</summary>
    public void ApplyNewPassiveEffectOnPlayer(out List<SkillResult> skillResultList, int playerIndex, Blessing blessing)
    {
        skillResultList = [];
        if (playerIndex >= 0 && playerIndex < players.Count)
            players[playerIndex].ApplyBlessing(blessing, skillResultList);
    }

    /// <summary>After a change of waves. <paramref name="playerRespawn"/> has the indexes of the players with a new team.</summary>
    public void ApplyPassiveNewWave(out List<SkillResult> skillResultList, List<int> playerRespawn, List<List<Blessing>>? blessings)
    {
        skillResultList = [];
        var sorted = SortBlessings(blessings);
        foreach (var side in PassiveSideOrder)
            for (var i = 0; i < players.Count; i++)
            {
                var playerIsComing = playerRespawn.Contains(i);
                var opponentIsComing = !playerIsComing || playerRespawn.Count >= 2;
                players[i].ApplyPassivesNewWave(skillResultList, side, playerIsComing, opponentIsComing);
                foreach (var blessing in BlessingsOf(sorted, i, side))
                    players[i].ApplyBlessingNewWave(blessing, skillResultList, playerIsComing, opponentIsComing);
            }
    }

    /// <summary>For units that joined during the battle: what the others have for them, and their own.</summary>
    public void ApplyPassiveOnSpecificUnit(out List<SkillResult> skillResultList, List<UnitSlot> unitSlots)
    {
        skillResultList = [];
        foreach (var side in PassiveSideOrder)
        {
            foreach (var player in players)
                player.ApplyPassivesOnSpecificUnit(skillResultList, unitSlots, side);
            Player.ApplyPassivesOfSpecificUnits(skillResultList, unitSlots, side);
        }
    }

    /// <summary>Removes what the leaving units had given to others. <paramref name="newWavePlayer"/> has the indexes of the players whose team changes.</summary>
    public void RemovePassiveSwitchTeam(out Dictionary<Unit, List<SkillEffect>> removedEffects, List<int> newWavePlayer)
    {
        removedEffects = [];
        foreach (var index in newWavePlayer)
            RemoveOnSwitchPassiveOfSpecificUnit(removedEffects, players[index].unitSlots);
    }

    public void RemoveOnSwitchPassiveOfSpecificUnit(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots)
    {
        foreach (var player in players)
            player.RemovePassiveOfSwitchedUnits(removedEffects, unitSlots);
    }

    /// <summary>Removes what the staying side will apply afresh against its new opponents.</summary>
    public void RemovePassiveNewOpponentWaveTeam(out Dictionary<Unit, List<SkillEffect>> removedEffects, List<int> newWavePlayer)
    {
        removedEffects = [];
        var stayingSlots = new List<UnitSlot>();
        for (var i = 0; i < players.Count; i++)
            if (!newWavePlayer.Contains(i))
                stayingSlots.AddRange(players[i].unitSlots);
        RemoveOnNewOpponentWavePassiveOfSpecificUnit(removedEffects, stayingSlots);
    }

    public void RemoveOnNewOpponentWavePassiveOfSpecificUnit(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots)
    {
        foreach (var player in players)
            player.RemovePassiveOfNewWaveUnits(removedEffects, unitSlots);
    }

    /// <summary>Removes what the coming side will apply afresh.</summary>
    public void RemovePassiveRestartRespawnTeam(out Dictionary<Unit, List<SkillEffect>> removedEffects, List<int> newWavePlayer)
    {
        removedEffects = [];
        foreach (var index in newWavePlayer)
            RemoveOnRestartRespawnPassiveOfSpecificUnit(removedEffects, players[index].unitSlots);
    }

    public void RemoveOnRestartRespawnPassiveOfSpecificUnit(Dictionary<Unit, List<SkillEffect>> removedEffects, List<UnitSlot> unitSlots)
    {
        foreach (var player in players)
            player.RemovePassiveOfRespawnUnits(removedEffects, unitSlots);
    }

    static List<Dictionary<UnitActionTargetSide, List<Blessing>>> SortBlessings(List<List<Blessing>>? blessings) =>
        blessings?.ConvertAll(Blessing.GetSortedBlessings) ?? [];

    static List<Blessing> BlessingsOf(List<Dictionary<UnitActionTargetSide, List<Blessing>>> sorted, int player, UnitActionTargetSide side) =>
        player < sorted.Count ? sorted[player][side] : [];
}
