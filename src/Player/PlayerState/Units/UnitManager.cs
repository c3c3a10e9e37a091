using BattleLib;

namespace TinAndThread;

/// <summary>The units that the player owns. Screens change them directly; the next save takes them as they are.</summary>
public sealed class UnitManager
{
    readonly List<PlayableUnitConfig> unitList = [];
    UnitSortingOrders order;

    public void Init(Inventory<AccountPlayerUnit> playerUnits, IReadOnlyDictionary<int, PlayableUnitData> unitDataMap)
    {
        unitList.Clear();
        AddPlayerUnits(playerUnits.content, unitDataMap);
    }

    /// <summary>Units that the game data doesn't know are left out.</summary>
    public void AddPlayerUnits(List<AccountPlayerUnit>? playerUnits, IReadOnlyDictionary<int, PlayableUnitData> unitDataMap)
    {
        foreach (var saved in playerUnits ?? [])
        {
            if (!unitDataMap.TryGetValue(saved.id, out var data)) continue;
            var unit = new PlayableUnitConfig();
            unit.Init(data, saved.starLevel, saved.level, saved.tier, saved.equippedSlots, saved.battleCount);
            unitList.Add(unit);
            Announce(saved.id);
        }
    }

    public void UpdateAccountModel(Inventory<AccountPlayerUnit> unitInventory) => unitInventory.content = unitList.ConvertAll(ToSave);

    /// <summary>A unit that shares a level keeps its own.</summary>
    public static AccountPlayerUnit ToSave(PlayableUnitConfig unit) => new()
    {
        id = unit.unitData!.internalId, starLevel = unit.star, level = unit.RealLevel, tier = unit.tier,
        equippedSlots = unit.equippedSlots, battleCount = unit.battleCount,
    };

    /// <summary>A new unit as it is first obtained.</summary>
    public PlayableUnitConfig CreateUnitConfig(PlayableUnitData unitData)
    {
        var unit = new PlayableUnitConfig { unitData = unitData, star = unitData.initialStarLevel };
        unit.Init();
        unitList.Add(unit);
        return unit;
    }

    public void UpdateUnit(AccountPlayerUnit unit) => GetUnitConfig(unit.id)?.UpdateStats(unit.starLevel, unit.level, unit.tier, unit.equippedSlots, unit.battleCount);

    public void RemoveUnitConfig(PlayableUnitConfig unit)
    {
        if (unitList.Remove(unit)) Announce(unit.unitData!.internalId);
    }

    public bool HasUnit(int id) => GetUnitConfig(id) is not null;
    public PlayableUnitConfig? GetUnitConfig(int id) => unitList.Find(unit => unit.unitData?.internalId == id);
    public PlayableUnitConfig? GetUnitConfig(PlayableUnitData unitData) => GetUnitConfig(unitData.internalId);
    public IReadOnlyList<PlayableUnitConfig> GetUnitList() => unitList;
    public List<PlayableUnitConfig> GetUnitListCopy() => [.. unitList];

    /// <summary>Whoever can join a team: all but the weapons of the gunship. Foes that are measured by the player are measured by these.</summary>
    public IEnumerable<PlayableUnitConfig> Toys => unitList.Where(static unit => unit.unitData is { IsGunshipWeapon: false });

    /// <summary>The units that pass the filter, by the orders one after the other.</summary>
    public IReadOnlyList<PlayableUnitConfig> GetFilteredUnits(IReadOnlyList<UnitSortingOrders> orders, FilterList? filters = null) =>
        Sort(orders, unitList.FindAll(unit => filters?.ValidateFilter([unit.unitData!.classMask, unit.unitData.traitMask]) != false));

    /// <summary>Remembers the order, so that units gained later find their place.</summary>
    public List<PlayableUnitConfig> SortUnits(UnitSortingOrders orderType, List<PlayableUnitConfig>? customUnitList = null)
    {
        order = orderType;
        return DoSortUnits(customUnitList);
    }

    /// <summary>Without a list, the player's own.</summary>
    public List<PlayableUnitConfig> DoSortUnits(List<PlayableUnitConfig>? sortUnitList)
    {
        var list = sortUnitList ?? unitList;
        var sorted = Sort([order], list);
        if (sorted == list) return list;
        list.Clear();
        list.AddRange(sorted);
        return list;
    }

    public static List<PlayableUnitConfig> Sort(IReadOnlyList<UnitSortingOrders> orders, List<PlayableUnitConfig> list)
    {
        var comparers = orders.Select(PlayableUnitConfig.GetComparer).OfType<IComparer<PlayableUnitConfig>>().ToArray();
        if (comparers.Length == 0 || list.Count == 0) return list;
        return [.. comparers.Skip(1).Aggregate(list.OrderBy(unit => unit, comparers[0]), (sorted, next) => sorted.ThenBy(unit => unit, next))];
    }

    /// <summary>Whether a unit has a skill of that kind at exactly this level.</summary>
    public bool UnitHaveReachSkillLevel(SkillType skillType, int level) => skillType != SkillType.Counter && unitList.Exists(unit => unit.GetSkillLevel(skillType) == level);

    static void Announce(int unitId)
    {
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
        NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unitId, Notification.Type.UNIT_INVENTORY_UPDATE), forced: true);
    }
}
