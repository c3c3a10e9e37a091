namespace BattleLib;

/// <summary>The units that a player fields in one wave. The unit at position i stands in slot i.</summary>
public sealed class Team
{
    public List<Unit?> teamUnits = [];

    /// <summary>What the units are rebuilt from on a restart, position by position.</summary>
    public List<InitialConfig> initialUnits = [];

    public bool TeamIsAlive()
    {
        foreach (var unit in teamUnits)
            if (unit?.IsDead() == false)
                return true;
        return false;
    }
}
