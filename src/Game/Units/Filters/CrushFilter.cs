namespace TinAndThread;

/// <summary>Filters items by kind and rarity.</summary>
public sealed class CrushFilter : UIBaseFilter
{
    public List<ItemFilterData> itemFiltersData =
    [
        new() { itemType = ItemType.SHARD, icon = new("ui/icon-shard-rare"), scaleIcon = 1 }, new() { itemType = ItemType.GEAR, icon = new("items/walnut-helm"), scaleIcon = 1 },
    ];

    public static CrushFilter Bar()
    {
        var all = AllButton();
        return Ui.Row(6, all).With(new CrushFilter { filterButtonAll = all, filterSeparatorPrefab = Separator });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CreateFilters(itemFiltersData, FilterButtonChange);
        CreateSeparator();
        CreateFilters(GameDataManager.Current?.GetRarityDatas() ?? [], FilterButtonChange);
    }
}
