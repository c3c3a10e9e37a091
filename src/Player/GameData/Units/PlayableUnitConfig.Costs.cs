namespace TinAndThread;

public sealed partial class PlayableUnitConfig
{
    BaseCost[]? NextLevelCosts => GameDataManager.Current?.GetJsonGameData<UnitLevelingCostData>(JsonGameDataType.UNIT_LEVELING_COST)?.GetUnitLevelingCostsForLevel(level + 1)?.costs;

    /// <summary>Everything that the next level costs; none past the table.</summary>
    public IReadOnlyList<BaseCost>? GetLevelingCosts() => NextLevelCosts;

    /// <summary>What the next level costs of a currency; -1 past the table.</summary>
    public int GetLevelingCost(CurrencyEnum currency)
    {
        if (NextLevelCosts is not { } costs) return -1;
        return costs.FirstOrDefault(cost => cost.costType == (int)ItemType.CURRENCY && ItemOf(cost) is CurrencyItemData money && money.currencyType == currency)?.quantity ?? 0;
    }

    public bool IsNotMaxLevel() => level < UnitStatsHelpers.GetHighestLevel(star);

    public bool HasEnoughResources() =>
        UserInfo.Get() is not null && NextLevelCosts is { } costs && costs.All(cost => ItemOf(cost) is { } item && item.GetQuantity() >= cost.quantity);

    public bool CanIncreaseLevelWithCurrentResources() => IsNotMaxLevel() && HasEnoughResources();

    /// <summary>The shards that the next star costs; -1 past the table.</summary>
    public int GetStarLevelingCost() =>
        GameDataManager.Current?.GetJsonGameData<UnitUpgradingCostData>(JsonGameDataType.UNIT_UPGRADING_COST)?.GetUnitUpgradingCost(star + 1)?.quantity ?? -1;

    static ItemData? ItemOf(BaseCost cost)
    {
        if (GameDataManager.Current?.GetItemDataList().GetValueOrDefault(cost.costId) is { } item) return item;
        Log.Warning($"Leveling cost item missing {cost.costId}");
        return null;
    }
}
