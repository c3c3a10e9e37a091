/*
 * Keeps the units that the player owns in one list. Init fills it from the saved inventory,
 * CreateUnitConfig adds to it, and UpdateAccountModel writes it back in the saved form. Lookups
 * walk the list and compare the internalId of each unit's data, the same number that is saved as
 * its id.
 */
namespace TinAndThread;

/// <summary>The units that the player owns.</summary>
public sealed partial class UnitManager
{
    readonly List<PlayableUnitConfig> unitList = [];

    public void Init(Inventory<AccountPlayerUnit> playerUnits, IReadOnlyDictionary<int, PlayableUnitData> unitDataMap)
    {
        // Clearing first makes a repeated Init replace the units instead of doubling them.
        unitList.Clear();
        AddPlayerUnits(playerUnits.content, unitDataMap);
    }

    /// <summary>Units that the game data doesn't know are left out.</summary>
    public void AddPlayerUnits(List<AccountPlayerUnit>? playerUnits, IReadOnlyDictionary<int, PlayableUnitData> unitDataMap)
    {
        // A null list counts as empty. Units are appended to those already held, with no check for
        // an id that is there already.
        foreach (var saved in playerUnits ?? [])
        {
            if (!unitDataMap.TryGetValue(saved.id, out var data)) continue;
            var unit = new PlayableUnitConfig();
            unit.Init(data, saved.starLevel, saved.level, saved.tier, saved.equippedSlots, saved.battleCount);
            unitList.Add(unit);
            // Sent after the unit is in the list, so that a listener who looks it up by this id
            // finds it.
            NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(saved.id, Notification.Type.UNIT_INVENTORY_UPDATE), forced: true);
        }
    }

    /// <summary>
    /// Replaces the content with a new list. Each unit must have its unitData here, as the id comes
    /// from it.
    /// </summary>
    public void UpdateAccountModel(Inventory<AccountPlayerUnit> unitInventory) => unitInventory.content =
        unitList.ConvertAll(unit => new AccountPlayerUnit
        {
            id = unit.unitData!.internalId, starLevel = unit.star, level = unit.level, tier = unit.tier,
            equippedSlots = unit.equippedSlots, battleCount = unit.battleCount,
        });

    /// <summary>Without a list, the player's own.</summary>
    public List<PlayableUnitConfig> DoSortUnits(List<PlayableUnitConfig>? sortUnitList) => sortUnitList ?? unitList;

    public IReadOnlyList<PlayableUnitConfig> GetUnitList() => unitList;
    public bool HasUnit(int id) => GetUnitConfig(id) is not null;
    /// <summary>
    /// Gives the first match or null. A unit without data matches no id and is passed over.
    /// </summary>
    public PlayableUnitConfig? GetUnitConfig(int id) => unitList.Find(unit => unit.unitData?.internalId == id);
    public PlayableUnitConfig? GetUnitConfig(PlayableUnitData unitData) => GetUnitConfig(unitData.internalId);

    /// <summary>A new unit as it is first obtained.</summary>
    public PlayableUnitConfig CreateUnitConfig(PlayableUnitData unitData)
    {
        // The data and the star are set before Init runs. Whether the unit is owned already isn't
        // asked here; HasUnit tells that.
        var unit = new PlayableUnitConfig { unitData = unitData, star = unitData.initialStarLevel };
        unit.Init();
        unitList.Add(unit);
        return unit;
    }
}
