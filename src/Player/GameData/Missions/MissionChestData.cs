namespace TinAndThread;

/// <summary>The chest of a mission list, opened step by step.</summary>
public sealed class MissionChestData
{
    public MissionChestItemData? chestItem;
    public bool autoCollect = true;
    public List<MissionChestStep> chestSteps = [];

    public bool AutoCollect => autoCollect;
    public MissionChestItemData? GetChestItem() => chestItem;
    public void SetChestItem(MissionChestItemData? item) => chestItem = item;
    public List<MissionChestStep> GetChestSteps() => chestSteps;
    public void SetChestSteps(List<MissionChestStep> steps) => chestSteps = steps;
}

public sealed class MissionChestStep
{
    public int currencyValueNeeded;
    public List<Loot> stepRewards = [];

    public int GetCurrencyValueNeeded() => currencyValueNeeded;
    public void SetCurrencyValueNeeded(int value) => currencyValueNeeded = value;
    public List<Loot> GetStepRewards() => stepRewards;
    public void SetStepRewards(List<Loot> rewards) => stepRewards = rewards;
}
