namespace TinAndThread;

/// <summary>Units that can join or get a star.</summary>
public class UnitsBadgeUpdater : BadgeUpdaterBase
{
    protected readonly Dictionary<int, UnitItemUtils> unitStates = [];
    bool init;

    public override int ComputeValue() => Init() ? Sum() : 0;

    public override int UpdateValue(Notification notification) => Init() && Take(notification) ? Sum() : 0;

    public override void OnEnable()
    {
        foreach (var unit in unitStates.Values) unit.UpdateStatus();
    }

    protected virtual int Sum() => unitStates.Values.Sum(Share);

    /// <summary>A new toy or a new star. Levels can be bought all the time.</summary>
    protected static int Share(UnitItemUtils unit) => unit.UpgradeAvailable ? 1 : 0;

    /// <summary>False when the notice has nothing to do with the badge.</summary>
    protected virtual bool Take(Notification notification)
    {
        switch (notification)
        {
            case UnitConfigUpdateNotification { notificationType: Notification.Type.UNIT_INVENTORY_UPDATE } unit:
                unitStates.GetValueOrDefault(unit.unitId)?.UpdateStatus();
                return true;
            case ItemUpdateNotification { notificationType: Notification.Type.ITEM_UPDATE } item:
                if (item.itemType == ItemType.SHARD && UserInfo.Get()?.GetInventoryManager().GetItemData(ItemType.SHARD, item.itemId) is ShardItemData shard)
                    unitStates.GetValueOrDefault(shard.playableUnitDataId)?.UpdateStatus();
                return true;
            // A place in the music box may be within reach, and is counted in the same badge.
            case CurrencyUpdateNotification: return true;
            default: return false;
        }
    }

    bool Init()
    {
        if (init) return true;
        if (GameDataManager.Current is not { } data || UserInfo.Get()?.GetUnitManager() is not { } owned) return false;
        foreach (var (id, unit) in data.GetPlayableUnitDataList()) unitStates[id] = new UnitItemUtils(unit, owned.GetUnitConfig(unit));
        return init = true;
    }
}

/// <summary>Counts every unit at first, and only the strongest once a battle is won.</summary>
public sealed class HeroesBadgeUpdater : UnitsBadgeUpdater
{
    public int maxBattleID, maxCountedUnits = 4;

    /// <summary>Counts only units with one of these.</summary>
    public TraitEnum traitFilter;
    List<UnitItemUtils> lastSortUnits = [];

    protected override bool Take(Notification notification) =>
        notification is BattleCompletedNotification battle ? battle.battleDataId == maxBattleID : base.Take(notification);

    protected override int Sum()
    {
        var traits = Enum.GetValues<TraitEnum>().Where(trait => traitFilter.HasFlag(trait)).ToList();
        if (traits.Count == 0 && UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(maxBattleID) != true) return base.Sum();
        var sorted = Strongest(traits);
        var isSame = lastSortUnits.Count > 0 && lastSortUnits.Count <= sorted.Count && !lastSortUnits.Where((unit, i) => unit.UnitData != sorted[i]).Any();
        if (!isSame) lastSortUnits = [.. sorted.Take(maxCountedUnits).Select(unit => unitStates[unit.internalId])];
        return lastSortUnits.Sum(Share);
    }

    /// <summary>Sorted on its own: the list that the unit screens show must not change under them.</summary>
    static List<PlayableUnitData> Strongest(List<TraitEnum> traits)
    {
        var owned = UserInfo.Get()!.GetUnitManager();
        return
        [
            .. GameDataManager.Current!.GetPlayableUnitDataList().Values
                .Where(unit => (!unit.hideInUnitList || owned.GetUnitConfig(unit) is not null) && (traits.Count == 0 || traits.Exists(trait => unit.traitMask.HasFlag(trait))))
                .Select(unit => (Unit: unit, Config: owned.GetUnitConfig(unit)))
                .OrderBy(entry => entry.Config, PlayableUnitConfig.GetComparer(UnitSortingOrders.ORDER_BY_POWER_DESCENDING))
                .ThenBy(entry => entry.Config, PlayableUnitConfig.GetComparer(UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING))
                .ThenBy(entry => entry.Config, PlayableUnitConfig.GetComparer(UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING))
                .Select(entry => entry.Unit)
        ];
    }
}
