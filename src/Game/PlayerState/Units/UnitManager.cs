namespace TinAndThread;

/// <summary>The units that the player owns.</summary>
public sealed partial class UnitManager
{
    readonly List<PlayableUnitConfig> unitList = [];

    public IReadOnlyList<PlayableUnitConfig> GetUnitList() => unitList;
    public bool HasUnit(int id) => GetUnitConfig(id) is not null;
    public PlayableUnitConfig? GetUnitConfig(int id) => unitList.Find(unit => unit.unitData?.internalId == id);
    public PlayableUnitConfig? GetUnitConfig(PlayableUnitData unitData) => GetUnitConfig(unitData.internalId);

    /// <summary>A new unit as it is first obtained.</summary>
    public PlayableUnitConfig CreateUnitConfig(PlayableUnitData unitData)
    {
        var unit = new PlayableUnitConfig { unitData = unitData, star = unitData.initialStarLevel };
        unit.Init();
        unitList.Add(unit);
        return unit;
    }
}
