namespace TinAndThread;

/// <summary>Leafs through the toys without going back to the list.</summary>
public sealed partial class UnitDetail
{
    static readonly List<UnitSortingOrders> sortingOrders =
        [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];

    /// <summary>In the order in which the page was opened: who levels a toy on the way still meets each of them once.</summary>
    List<PlayableUnitData> browsable = [];

    public void OnNextUnitButtonClick() => Browse(1);

    public void OnPreviousUnitButtonClick() => Browse(-1);

    List<PlayableUnitData> AllBrowsable() =>
        [.. GameDataManager.Current!.GetSortedPlayableUnitDataList(sortingOrders, null, maskChange: true).Where(unit => unit == unitData || !unit.hideInUnitList || Player.GetUnitManager().HasUnit(unit.internalId))];

    void Browse(int step)
    {
        var next = browsable[(browsable.IndexOf(unitData) + step + browsable.Count) % browsable.Count];
        OpenUnitDetail(Player.GetUnitManager().GetUnitConfig(next), next);
        levelBlock.DestroyFx();
    }

    void OpenUnitDetail(PlayableUnitConfig? config, PlayableUnitData data)
    {
        levelBlock.OnEndLevelUp();
        (unitConfig, unitData) = (config, data);
        // Whoever comes back from a battle finds this toy, not the first one.
        if (Data is UnitDetailMenuData entry) (entry.unitConfig, entry.unitData) = (config, data);
        unitViewer.SetUnit(data, data.unitDetailScaleModifier);
        ShowSkills();
        levelBlock.LevelUpCeil = int.MaxValue;
        UpdateUI();
    }
}
