namespace TinAndThread;

public sealed partial class PlayableUnitConfig
{
    const int MercenaryPriority = 8;

    /// <summary>None for the order in which units stand anyway.</summary>
    public static Comparer<PlayableUnitConfig>? GetComparer(UnitSortingOrders order) => order switch
    {
        UnitSortingOrders.ORDER_BY_POWER_ASCENDING => new PowerComparer(true),
        UnitSortingOrders.ORDER_BY_POWER_DESCENDING => new PowerComparer(false),
        UnitSortingOrders.ORDER_BY_INITIAL_STAR_ASCENDING or UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_ASCENDING
            or UnitSortingOrders.ORDER_BY_LVL_ASCENDING => new UnitComparer(true, order),
        UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING or UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING
            or UnitSortingOrders.ORDER_BY_LVL_DESCENDING or UnitSortingOrders.ORDER_BY_BATTLE_COUNT => new UnitComparer(false, order),
        _ => null,
    };

    public static int GetPriority(PlayableUnitConfig unit) => unit.IsMercenary() ? MercenaryPriority : 0;

    /// <summary>Missing and locked units are the weakest; mercenaries stand above all others.</summary>
    public sealed class PowerComparer(bool ascending) : Comparer<PlayableUnitConfig>(ascending)
    {
        public override int Compare(PlayableUnitConfig? a, PlayableUnitConfig? b) => ApplyAscending(StaticCompare(a, b));

        public int Compare(PlayableUnitData a, PlayableUnitData b) =>
            UserInfo.Get()?.GetUnitManager() is { } units ? Compare(units.GetUnitConfig(a), units.GetUnitConfig(b)) : 0;

        public static int StaticCompare(PlayableUnitConfig? a, PlayableUnitConfig? b)
        {
            var (isOut, isOtherOut) = (a is null or { Locked: true }, b is null or { Locked: true });
            if (isOut || isOtherOut) return isOtherOut.CompareTo(isOut);
            return (GetPriority(a!), a!.GetPower()).CompareTo((GetPriority(b!), b!.GetPower()));
        }
    }

    public sealed class UnitComparer(bool ascending, UnitSortingOrders sortingOrder) : Comparer<PlayableUnitConfig>(ascending)
    {
        public override int Compare(PlayableUnitConfig? a, PlayableUnitConfig? b) =>
            ApplyAscending(BasicCompare(a, b) is { IsDecided: true } decided ? decided.Value : Key(a!).CompareTo(Key(b!)));

        long Key(PlayableUnitConfig unit) => sortingOrder switch
        {
            UnitSortingOrders.ORDER_BY_INITIAL_STAR_ASCENDING or UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING => unit.unitData?.initialStarLevel ?? 0,
            UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_ASCENDING or UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING =>
                UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(unit.unitData?.shard) ?? 0,
            UnitSortingOrders.ORDER_BY_BATTLE_COUNT => unit.battleCount,
            _ => unit.level,
        };
    }
}
