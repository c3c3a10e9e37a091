namespace TinAndThread;

/// <summary>Who stands where in a team; the first places are those in front.</summary>
public sealed class TeamHandler
{
    readonly PlayableUnitConfig?[] places = new PlayableUnitConfig?[GameConstants.maxUnitsPerTeam];

    /// <summary>With the empty ones.</summary>
    public IReadOnlyList<PlayableUnitConfig?> Places => places;
    public IEnumerable<PlayableUnitConfig> Members => places.OfType<PlayableUnitConfig>();

    PlayableUnitConfig?[] InOrder
    {
        get
        {
            var ordered = new PlayableUnitConfig?[places.Length];
            Members.OrderBy(unit => unit.unitData!.positionPriority).ToArray().CopyTo(ordered, 0);
            return ordered;
        }
    }

    /// <summary>Units that may not join leave their places empty.</summary>
    public void Init(IEnumerable<PlayableUnitConfig?> units)
    {
        Array.Clear(places);
        var saved = units.Take(places.Length).ToArray();
        for (var i = 0; i < saved.Length; i++) places[i] = saved[i] is { Locked: false } unit ? unit : null;
    }

    public bool Contains(PlayableUnitConfig unit) => places.Contains(unit);
    public void AddUnit(PlayableUnitConfig unit) => Change(() => places[Array.IndexOf(places, null)] = unit);
    public void RemoveUnit(PlayableUnitConfig unit) => Change(() => places[Array.IndexOf(places, unit)] = null);
    public void Swap(int place, int other) => (places[place], places[other]) = (places[other], places[place]);
    public void Sort() => InOrder.CopyTo(places, 0);

    /// <summary>A team in its natural order keeps it. One that the player arranged keeps its places.</summary>
    void Change(Action change)
    {
        var isInOrder = places.SequenceEqual(InOrder);
        change();
        if (isInOrder) Sort();
    }
}
