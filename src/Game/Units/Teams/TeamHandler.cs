namespace TinAndThread;

/// <summary>Who stands where in a team; the first places are those in front.</summary>
public sealed class TeamHandler
{
    readonly PlayableUnitConfig?[] unitConfigs = new PlayableUnitConfig?[GameConstants.maxUnitsPerTeam];

    /// <param name="numberMax">With the empty places.</param>
    public IReadOnlyList<PlayableUnitConfig?> GetTeamUnitConfigs(bool numberMax) => numberMax ? unitConfigs : [.. unitConfigs.OfType<PlayableUnitConfig>()];

    PlayableUnitConfig?[] InOrder
    {
        get
        {
            var ordered = new PlayableUnitConfig?[unitConfigs.Length];
            unitConfigs.OfType<PlayableUnitConfig>().OrderBy(unit => unit.unitData!.positionPriority).ToArray().CopyTo(ordered, 0);
            return ordered;
        }
    }

    /// <summary>Units that may not join leave their places empty.</summary>
    public void Init(IEnumerable<PlayableUnitConfig?> units)
    {
        Array.Clear(unitConfigs);
        var saved = units.Take(unitConfigs.Length).ToArray();
        for (var i = 0; i < saved.Length; i++) unitConfigs[i] = saved[i] is { Locked: false } unit ? unit : null;
    }

    public int IndexOf(PlayableUnitConfig unit) => Array.IndexOf(unitConfigs, unit);
    public bool Contains(PlayableUnitConfig unit) => unitConfigs.Contains(unit);
    public void AddUnit(PlayableUnitConfig unit) => Change(() => unitConfigs[Array.IndexOf(unitConfigs, null)] = unit);
    public void RemoveUnit(PlayableUnitConfig unit) => Change(() => unitConfigs[IndexOf(unit)] = null);
    public void Swap(int place, int other) => (unitConfigs[place], unitConfigs[other]) = (unitConfigs[other], unitConfigs[place]);

    /// <summary>A team in its natural order keeps it. One that was arranged, by the player or for a battle, keeps its places.</summary>
    void Change(Action change)
    {
        var isInOrder = unitConfigs.SequenceEqual(InOrder);
        change();
        if (isInOrder) InOrder.CopyTo(unitConfigs, 0);
    }
}
