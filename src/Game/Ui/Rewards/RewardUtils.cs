namespace TinAndThread;

/// <summary>Makes the tiles of reward lists.</summary>
public static class RewardUtils
{
    public static string GetIdleHoursKey(long quantity) => "IDLE_HOURS_INDICATOR_" + (quantity > 1 ? "PLURIAL" : "SINGLE");

    /// <summary>A tile in the container; none for a hidden item when asked. Hours of idle work show what they bring now, except in a preview.</summary>
    public static UIReward? Create(bool checkHidden, ItemData itemData, long quantity, SceneObject container, Func<UIReward> prefab, bool preview, bool popupAnim)
    {
        if (checkHidden && itemData.IsHidden) return null;
        if (!preview) (itemData, quantity) = GetYield(itemData, quantity);
        var reward = prefab();
        container.Add(reward);
        reward.Init(itemData, quantity, popupAnim);
        return reward;
    }

    /// <summary>Hours mean nothing to who hasn't counted: what they bring now does. All else is what it is.</summary>
    public static (ItemData Item, long Quantity) GetYield(ItemData item, long quantity) =>
        item is IdleHoursItem { resources: { } resource } && Produce(resource, quantity) is > 0 and var yield ? (resource, yield) : (item, quantity);

    /// <summary>What may come out of a loot, as much as it can be.</summary>
    public static IEnumerable<(ItemData Item, long Quantity)> GetPossible(LootData loot) => loot switch
    {
        AverageLootData average => [(average.itemData, average.max)],
        SimpleLootData simple => [(simple.itemData, simple.quantity)],
        SpecifiedLootData specified => Each(specified.lootGroupDatas),
        NestedLootData { lootGroupData: { } tree } => Each(OutcomesOf(tree)),
        _ => [],
    };

    static IEnumerable<NormalLootGroupData> OutcomesOf(MetaLootGroupData tree) =>
        tree.GetLootGroupDatas().SelectMany(static group => group is MetaLootGroupData branch ? OutcomesOf(branch) : group is NormalLootGroupData outcome ? [outcome] : []);

    static IEnumerable<(ItemData Item, long Quantity)> Each(IEnumerable<NormalLootGroupData> outcomes) => outcomes.Select(static outcome => (outcome.itemData, (long)outcome.quantity));

    static int Produce(ItemData resource, long hours)
    {
        if (UserInfo.Get()?.GetIdleManager() is not { } idle || idle.GetCurrentTowerCount() == 0) return 0;
        var produced = new List<FloatReceivable>();
        GameDataManager.Current?.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE)?.GetIdleModeLoot(idle.GetTowerList(), idle.GetCurrentTowerCount())
            ?.Drop(produced, hours * TimeUnit.HOUR_IN_MS, resource.internalId);
        return (int)produced.Sum(static part => part.quantity);
    }
}
