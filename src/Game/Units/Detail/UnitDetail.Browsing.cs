namespace TinAndThread;

/// <summary>Leafs through the toys without going back to the list.</summary>
public sealed partial class UnitDetail
{
    static readonly List<UnitSortingOrders> sortingOrders =
        [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];

    List<PlayableUnitData>? customUnitList;

    /// <summary>All toys in the order in which they stood when the page opened: whoever raises one still finds the same neighbours.</summary>
    List<PlayableUnitData> shelf = [];

    /// <summary>A unit has changed, so the opener's list has to be sorted again.</summary>
    public bool CustomUnitListDirty { get; set; }

    public void OnNextUnitButtonClick()
    {
        if (CustomUnitListDirty) ReorderCustomUnitList();
        Browse(1);
    }

    public void OnPreviousUnitButtonClick() => Browse(-1);

    void Browse(int step)
    {
        var units = customUnitList ?? shelf;
        var at = units.IndexOf(unitData);
        PlayableUnitConfig? config;
        do
        {
            at = (at + step + units.Count) % units.Count;
            config = Player.GetUnitManager().GetUnitConfig(units[at]);
        }
        while (customUnitList is null && units[at] != unitData && !StandsHere(units[at], config));
        OpenUnitDetail(config, units[at]);
        levelBlock.DestroyFx();
        // As if he came from the list: there may be something to explain.
        NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(Data.sceneType, Data.screenType));
    }

    /// <summary>The guns of the airship have a shelf of their own.</summary>
    bool StandsHere(PlayableUnitData unit, PlayableUnitConfig? config) => (config is not null || !unit.hideInUnitList) && unit.IsGunshipWeapon == unitData.IsGunshipWeapon;

    void LookAlongTheShelf() => shelf = [.. GameDataManager.Current!.GetSortedPlayableUnitDataList(sortingOrders, null, maskChange: true)];

    void ReorderCustomUnitList()
    {
        CustomUnitListDirty = false;
        if (customUnitList is not null) customUnitList = [.. customUnitList.OrderByDescending(unit => Player.GetUnitManager().GetUnitConfig(unit)?.GetPower() ?? 0)];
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
