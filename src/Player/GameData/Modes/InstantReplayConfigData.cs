namespace TinAndThread;

/// <summary>The prices of instant replays, one for each replay in order.</summary>
public sealed class InstantReplayConfigData
{
    /// <summary>Replays beyond the list keep costing the last price.</summary>
    public bool repeatLastCost;
    public List<InstantReplayCostList> instantReplayCostsLists = [];

    public List<Cost>? GetCost(int index) => PriceOf(index)?.GetCosts();
    public Cost? GetFirstCost(int index) => PriceOf(index)?.GetFirstCost();

    InstantReplayCostList? PriceOf(int index) =>
        index < instantReplayCostsLists.Count ? instantReplayCostsLists[index] : repeatLastCost ? instantReplayCostsLists.LastOrDefault() : null;
}

public sealed class InstantReplayCostList
{
    public List<Cost> costs = [];

    public List<Cost> GetCosts() => costs;
    public Cost? GetFirstCost() => costs.FirstOrDefault();
}
