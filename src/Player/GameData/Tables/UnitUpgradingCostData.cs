namespace TinAndThread;

/// <summary>The shards that each star costs, in order.</summary>
public sealed class UnitUpgradingCostData() : JsonGameData(JsonGameDataType.UNIT_UPGRADING_COST, 0)
{
    public List<UnitUpgradingCost> list = [];

    /// <summary>Counted from 1, whatever the ids say.</summary>
    public UnitUpgradingCost? GetUnitUpgradingCost(int level) => list.ElementAtOrDefault(level - 1);
}

public sealed class UnitUpgradingCost
{
    public int id;
    public int quantity;
}
