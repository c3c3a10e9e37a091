namespace TinAndThread;

public sealed partial class GameDataManager
{
    List<PlayableUnitData> sortedPlayableUnitDataList = [];
    List<UnitSortingOrders> currentSortedPlayableUnitDataListOrders = [];

    /// <summary>Raised after every request for a sorted list.</summary>
    public event Action? SortedPlayableUnitDataIsUpdated;

    public IReadOnlyList<PlayableUnitData> GetSortedPlayableUnitDataList() => sortedPlayableUnitDataList;

    /// <summary>
    /// The playable units in the orders given, the first counting most. The list is kept while the orders stay the same:
    /// other filters need <paramref name="maskChange"/>, and changed orders a new list or <see cref="InvalidateSortedPlayableUnitDataListOrder"/>.
    /// </summary>
    public IReadOnlyList<PlayableUnitData> GetSortedPlayableUnitDataList(List<UnitSortingOrders>? orders, FilterList? filters, bool maskChange)
    {
        if (maskChange) sortedPlayableUnitDataList = [];
        if (sortedPlayableUnitDataList.Count == 0) InitSortedPlayableUnitDataList();
        SortPlayableUnitDataList(orders, filters, maskChange);
        SortedPlayableUnitDataIsUpdated?.Invoke();
        return sortedPlayableUnitDataList;
    }

    public void InitSortedPlayableUnitDataList() => sortedPlayableUnitDataList.AddRange(GetPlayableUnitDataList().Values);

    public void SortPlayableUnitDataList(List<UnitSortingOrders>? orders, FilterList? filters, bool maskChange)
    {
        if (orders is null || !maskChange && orders.SequenceEqual(currentSortedPlayableUnitDataListOrders)) return;
        currentSortedPlayableUnitDataListOrders = orders;
        if (orders.Count == 0) return;

        var owned = UserInfo.Get()?.GetUnitManager();
        var units = sortedPlayableUnitDataList
            .Where(unit => filters?.ValidateFilter([unit.classMask, unit.traitMask, unit.rarity]) ?? true)
            .Select(unit => (Unit: unit, Config: owned?.GetUnitConfig(unit)));
        var sorted = units.OrderBy(entry => entry.Config, PlayableUnitConfig.GetComparer(orders[0]));
        foreach (var order in orders.Skip(1)) sorted = sorted.ThenBy(entry => entry.Config, PlayableUnitConfig.GetComparer(order));
        sortedPlayableUnitDataList = [.. sorted.Select(entry => entry.Unit)];
    }

    public void InvalidateSortedPlayableUnitDataListOrder() => currentSortedPlayableUnitDataListOrders = [];

    /// <summary>Switches the bits of the values in a mask.</summary>
    public static void AddFilters(List<Enum>? filters, ref int mask)
    {
        foreach (var filter in filters ?? []) mask ^= Convert.ToInt32(filter);
    }
}
