namespace TinAndThread;

/// <summary>What each unit level costs, in order.</summary>
public sealed class UnitLevelingCostData() : JsonGameData(JsonGameDataType.UNIT_LEVELING_COST, 1)
{
    public List<UnitLevelingCost> list = [];

    /// <summary>Counted from 1, whatever the ids say.</summary>
    public UnitLevelingCost? GetUnitLevelingCostsForLevel(int level) => list.ElementAtOrDefault(level - 1);
    public void SetUnitLevelingCosts(List<UnitLevelingCost> costs) => list = costs;
}

public sealed class UnitLevelingCost
{
    public int id;
    public BaseCost[] costs = [];
}
