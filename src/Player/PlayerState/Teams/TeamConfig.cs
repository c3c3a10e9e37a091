namespace TinAndThread;

public enum TeamType { DEFAULT, MINING, SPECIAL, FACTION_TOWER, PVP, SHOOTER }

/// <summary>A saved team: the numbers of its units, place by place; 0 is an empty place.</summary>
public sealed class TeamConfig
{
    public int id;
    public TeamType teamType;

    /// <summary>Tells the teams of one type apart.</summary>
    public int slot;
    public List<int> teamUnitIds = [];

    public List<int> GetTeamUnitIds() => teamUnitIds;
    public void SetTeam(IEnumerable<int> newTeam) => teamUnitIds = [.. newTeam];
    public void SetTeam(IEnumerable<PlayableUnitConfig?> newTeam) => SetTeam(newTeam.Select(unit => unit?.unitData?.internalId ?? 0));

    public IEnumerable<PlayableUnitConfig?> GetUnits() => teamUnitIds.Select(id => UserInfo.Get()?.GetUnitManager().GetUnitConfig(id));
    public long GetPower() => UnitStatsHelpers.ComputePlayerTeamPower([.. GetUnits().OfType<PlayableUnitConfig>()]);
}
