using BattleLib;

namespace TinAndThread;

/// <summary>Rolls loot tables. These rolls are not replayable.</summary>
public static partial class OfflineHelper
{
    public static void ComputeLootsLocally(BattleData battle, BaseLootResponse response, bool isFirstTime, float ratio, ReceivableSourceEnum source = ReceivableSourceEnum.BATTLE) =>
        ComputeLootsLocally(battle.loots, response, source, isFirstTime, ratio);

    /// <summary>Some loots come only the first time, some only later, some always.</summary>
    public static void ComputeLootsLocally<T>(IReadOnlyList<T>? loots, BaseLootResponse response, ReceivableSourceEnum source, bool isFirstTime, float ratio) where T : Loot
    {
        if (loots is not null && ratio != 0) AddRewardsLocally(RollLoots(loots, isFirstTime, ratio), response, source);
    }

    /// <summary>Decides what comes out, and gives nothing yet.</summary>
    public static List<LongReward> RollLoots<T>(IReadOnlyList<T> loots, bool isFirstTime, float ratio) where T : Loot =>
    [
        .. from loot in loots
           where isFirstTime ? loot.IsFirstLoot : !loot.IsFirstLootOnly
           from reward in Roll(loot.lootData, loot is ShopLoot shop ? shop.numDrops : 1, ratio)
           where reward.quantity != 0
           select reward
    ];

    static IEnumerable<LongReward> Roll(LootData loot, int drops, float ratio) => drops == 0 ? [] : (loot.dropCalculationType, loot) switch
    {
        (LootDropEnum.SIMPLE, SimpleLootData simple) => [new(simple.itemData, (long)(int)(simple.quantity * ratio) * drops)],
        (LootDropEnum.AVERAGE, AverageLootData average) => [new(average.itemData, (int)(Average(average, drops) * ratio))],
        (LootDropEnum.SPECIFIED, SpecifiedLootData specified) => RollSpecified(specified, drops, ratio),
        (LootDropEnum.NESTED, NestedLootData { lootGroupData: { } group }) => RollGroup(group, drops, ratio),
        _ => [],
    };

    /// <summary>More drops make the mean steadier, not larger.</summary>
    static long Average(AverageLootData loot, int drops)
    {
        if (loot.numSamples == 0) return loot.min;
        var samples = loot.numSamples * drops;
        long sum = 0;
        for (var i = 0; i < samples; i++) sum += RandomHelper.GetNext(loot.min, loot.max);
        return samples < 1 ? 0 : sum / samples;
    }

    static IEnumerable<LongReward> RollSpecified(SpecifiedLootData loot, int drops, float ratio)
    {
        for (var i = 0; i < drops; i++)
            if (Pick(loot.lootGroupDatas, group => group.weight) is { } group) yield return new(group.itemData, (int)(group.quantity * ratio));
    }

    static IEnumerable<LongReward> RollGroup(MetaLootGroupData meta, int drops, float ratio)
    {
        for (var i = 0; i < drops; i++)
        {
            var chosen = Pick(meta.lootGroupDataPairs, pair => pair.weight)?.lootGroupData;
            if (chosen is NormalLootGroupData normal) yield return new(normal.itemData, (int)(normal.quantity * ratio));
            else if (chosen is MetaLootGroupData inner && inner != meta)
                foreach (var reward in RollGroup(inner, 1, ratio)) yield return reward;
        }
    }

    static T? Pick<T>(List<T> choices, Func<T, float> weight) where T : class
    {
        var roll = RandomHelper.GetNextDouble() * choices.Sum(choice => (double)weight(choice));
        var sum = 0.0;
        return choices.Find(choice => (sum += weight(choice)) > roll);
    }
}
