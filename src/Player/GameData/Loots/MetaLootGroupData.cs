using BattleLib;

namespace TinAndThread;

public sealed class LootGroupDataPair
{
    public LootGroupData? lootGroupData;
    public float weight = 1;

    /// <summary>The label of this branch where the shop lists its chances; without one it is not listed.</summary>
    public string title = "";
}

/// <summary>Other groups with their weights, so that groups form a tree.</summary>
public sealed class MetaLootGroupData : LootGroupData
{
    public List<LootGroupDataPair> lootGroupDataPairs = [];

    public override LootDataGroupType GetLootGroupType() => LootDataGroupType.META;
    public override string GetDisplayName() => $"MetaLootGroup:Id:{internalId}";
    public List<LootGroupData?> GetLootGroupDatas() => [.. lootGroupDataPairs.Select(pair => pair.lootGroupData)];

    /// <summary>The weight of each group by its number; null when a branch has no group.</summary>
    public Dictionary<int, float>? GetLootGroupDatasDic()
    {
        var weights = new Dictionary<int, float>();
        foreach (var pair in lootGroupDataPairs)
        {
            if (pair.lootGroupData is null)
            {
                Log.Error($"{AssetName}: a branch without a group");
                return null;
            }
            if (!weights.TryAdd(pair.lootGroupData.internalId, pair.weight)) Log.Error($"duplicate item in MetaLootGroupData {AssetName}");
        }
        return weights;
    }

    public static double WeightOfAllLootGroup(List<LootGroupDataPair> pairs) => pairs.Sum(pair => (double)pair.weight);

    /// <summary>One weighted pick. Banned groups leave the draw, so that the rest share the whole range.</summary>
    public NormalLootGroupData? GetLootGroup(List<LootGroupData>? bannedLootGroups)
    {
        var pairs = lootGroupDataPairs.Where(pair => bannedLootGroups is null || pair.lootGroupData is null || !bannedLootGroups.Contains(pair.lootGroupData)).ToList();
        var threshold = RandomHelper.GetNextDeterministicDouble() * WeightOfAllLootGroup(pairs);
        var sum = 0.0;
        foreach (var pair in pairs)
        {
            sum += pair.weight;
            if (sum < threshold) continue;
            if (pair.lootGroupData is NormalLootGroupData normal) return normal;
            if (pair.lootGroupData is MetaLootGroupData meta) return meta.GetLootGroup(bannedLootGroups);
        }
        return null;
    }

    /// <summary>The chance of every outcome; as a first layer only of the branches with a title.</summary>
    public List<GachaDetailledRate> GetDetailledGachaRates(float parentRate, bool firstLayer)
    {
        var total = (float)WeightOfAllLootGroup(lootGroupDataPairs);
        var rates = new List<GachaDetailledRate>();
        foreach (var pair in lootGroupDataPairs.Where(pair => !firstLayer || pair.title != ""))
        {
            var rate = pair.weight / total * parentRate;
            if (pair.lootGroupData is MetaLootGroupData meta) CombineDetailledRates(rates, meta.GetDetailledGachaRates(rate, false));
            else if (pair.lootGroupData is NormalLootGroupData normal) CombineDetailledRates(rates, normal.RateLine(rate));
        }
        return rates;
    }

    public static void CombineDetailledRates(List<GachaDetailledRate> baseList, List<GachaDetailledRate> newList)
    {
        for (var i = newList.Count - 1; i >= 0; i--) CombineDetailledRates(baseList, newList[i]);
    }

    public static void CombineDetailledRates(List<GachaDetailledRate> baseList, GachaDetailledRate newRate)
    {
        if (baseList.FindLast(line => line.itemId == newRate.itemId && line.quantity == newRate.quantity) is { } same) same.rate += newRate.rate;
        else baseList.Add(newRate);
    }
}
