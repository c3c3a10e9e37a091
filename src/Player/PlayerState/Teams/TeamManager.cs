namespace TinAndThread;

/// <summary>The teams that the player put together.</summary>
public sealed class TeamManager
{
    public List<TeamConfig> teams = [];

    /// <summary>By the event's number.</summary>
    public Dictionary<int, int[]> defenseTeams = [];

    public TeamConfig CreateTeamConfig(TeamType teamType, int slot)
    {
        var team = new TeamConfig { id = teams.Count, teamType = teamType, slot = slot };
        teams.Add(team);
        return team;
    }

    public TeamConfig? GetTeamWithSlot(int slot, TeamType teamType) => teams.Find(team => team.slot == slot && team.teamType == teamType);
    public TeamConfig? GetDefaultActiveTeam() => GetTeamWithSlot(0, TeamType.DEFAULT);

    public void UpdateTeam(TeamConfig newTeam)
    {
        foreach (var team in teams.Where(team => team.id == newTeam.id && team.slot == newTeam.slot)) team.SetTeam(newTeam.teamUnitIds);
    }

    public void SetDefenseTeam(int eventId, int[] team) => defenseTeams[eventId] = team;
    public int[]? GetDefenseTeam(int eventId) => defenseTeams.GetValueOrDefault(eventId);

    /// <summary>The team of every day. Weapons of the gunship are no toys that could join.</summary>
    public List<PlayableUnitConfig?>? GetOrCreateDefaultTeam(int slotIndex = 0) => GetOrCreateDefaultTeam(slotIndex, TeamType.DEFAULT, GameConstants.maxUnitsPerTeam, ~GameConstants.GUNSHIP_WEAPONS_TRAITS);

    /// <summary>The units of a saved team; without one, a new team of the first units with such a trait. None when the player has no units.</summary>
    public List<PlayableUnitConfig?>? GetOrCreateDefaultTeam(int slotIndex, TeamType teamType, int maxUnit, TraitEnum mask)
    {
        if (GetTeamWithSlot(slotIndex, teamType) is { } known) return [.. known.GetUnits()];
        var owned = UserInfo.Get()?.GetUnitManager().GetUnitList() ?? [];
        if (owned.Count == 0) return null;
        List<PlayableUnitConfig?> units = [.. owned.Where(unit => (unit.unitData!.traitMask & mask) != 0).Take(maxUnit)];
        while (units.Count < maxUnit) units.Add(null);
        CreateTeamConfig(teamType, slotIndex).SetTeam(units);
        return units;
    }
}
