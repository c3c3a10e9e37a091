namespace TinAndThread;

/// <summary>Leafs through the toys without going back to the list.</summary>
public sealed partial class UnitDetail
{
    static readonly List<UnitSortingOrders> sortingOrders =
        [UnitSortingOrders.ORDER_BY_POWER_DESCENDING, UnitSortingOrders.ORDER_BY_SHARDS_AVAILABLE_DESCENDING, UnitSortingOrders.ORDER_BY_INITIAL_STAR_DESCENDING];

    /// <summary>The list from which the page was opened; without one, the whole shelf. Both keep their order: whoever raises a toy still finds the same neighbours.</summary>
    List<PlayableUnitData>? customUnitList;
    List<PlayableUnitData> shelf = [];

    public void OnNextUnitButtonClick() => Browse(1);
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
