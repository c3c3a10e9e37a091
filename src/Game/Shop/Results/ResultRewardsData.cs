namespace TinAndThread;

/// <summary>What the player received, one line an item, for the popup that reveals it.</summary>
public class ResultRewardsData(SceneType sceneType, ScreenType screenType) : NavigationLayerData(sceneType, screenType)
{
    /// <summary>Without hidden items, in the order of the popup.</summary>
    public List<LongReward> shownLoots = [];

    /// <summary>By the id of the item, hidden ones too.</summary>
    public Dictionary<int, LongReward> allDict = [];

    /// <summary>Only what comes from these is taken.</summary>
    public List<ReceivableSourceEnum> sourceEnum = [];

    public ResultRewardsData(SceneType sceneType, ScreenType screenType, List<Receivable> loots, ReceivableSourceEnum source)
        : this(sceneType, screenType, loots, [source]) { }

    public ResultRewardsData(SceneType sceneType, ScreenType screenType, List<Receivable> loots, List<ReceivableSourceEnum> sources)
        : this(sceneType, screenType)
    {
        sourceEnum = sources;
        AddLoots(loots);
    }

    public List<LongReward> allLoots => [.. allDict.Values];

    public void AddLoots(List<Receivable> loots)
    {
        if (GameDataManager.Current?.GetItemDataList() is not { } items) return;
        foreach (var loot in loots.Where(loot => sourceEnum.Contains((ReceivableSourceEnum)loot.source)))
            AddLoot(items, loot.instanceId, loot.quantity, shownLoots, allDict);
        shownLoots.Sort(new LongRewardComparer());
    }

    public static void AddLoot(IReadOnlyDictionary<int, ItemData> itemDataDict, int id, long quantity, List<LongReward> shownLoots, Dictionary<int, LongReward> allDict)
    {
        if (quantity == 0 || itemDataDict.GetValueOrDefault(id) is not { } item) return;
        if (!item.IsHidden)
        {
            if (shownLoots.Find(line => line.ID == id) is { } line) line.Add(quantity);
            else shownLoots.Add(new(item, quantity));
        }
        if (allDict.TryGetValue(id, out var known)) known.Add(quantity);
        else allDict[id] = new(item, quantity);
    }
}
