using BattleLib;

namespace TinAndThread;

/// <summary>Rolls loot tables. These rolls are not replayable.</summary>
public static partial class OfflineHelper
{
    public static void ComputeLootsLocally(BattleData battle, EndBattleResponse response, bool isFirstTime, float ratio)
    {
        ComputeLootsLocally(battle.loots, response, ReceivableSourceEnum.BATTLE, isFirstTime, ratio);
        foreach (var gain in response.changes.OfType<ItemChangeTracer>().Where(change => change.newValue > change.oldValue).ToArray())
            CreateMissionChangetracers(response.changes, gain.newValue - gain.oldValue, ReceivableSourceEnum.BATTLE,
                MissionObjectiveType.COLLECT_ITEM_IN_MODE, gain.itemId, (int)battle.mode);
    }

    /// <summary>Some loots come only the first time, some only later, some always.</summary>
    public static void ComputeLootsLocally<T>(IReadOnlyList<T>? loots, BaseLootResponse response, ReceivableSourceEnum source, bool isFirstTime, float ratio) where T : Loot
    {
        if (loots is null || ratio == 0) return;
        foreach (var loot in loots.Where(loot => isFirstTime ? loot.IsFirstLoot : !loot.IsFirstLootOnly))
            Roll(response, source, loot.lootData, loot is ShopLoot shop ? shop.numDrops : 1, ratio);
        CheckPlayer(source, response);
    }

    static void Roll(BaseLootResponse response, ReceivableSourceEnum source, LootData loot, int drops, float ratio)
    {
        if (drops == 0) return;
        switch (loot.dropCalculationType, loot)
        {
            case (LootDropEnum.SIMPLE, SimpleLootData simple): Give(response, source, simple.itemData, (long)(int)(simple.quantity * ratio) * drops); break;
            case (LootDropEnum.AVERAGE, AverageLootData average): Give(response, source, average.itemData, (int)(Average(average, drops) * ratio)); break;
            case (LootDropEnum.SPECIFIED, SpecifiedLootData specified): RollSpecified(response, source, specified, drops, ratio); break;
            case (LootDropEnum.NESTED, NestedLootData { lootGroupData: { } group }): RollGroup(response, source, group, drops, ratio); break;
        }
    }

    /// <summary>More drops make the mean steadier, not larger.</summary>
    static long Average(AverageLootData loot, int drops)
    {
        if (loot.numSamples == 0) return loot.min;
        var samples = loot.numSamples * drops;
        long sum = 0;
        for (var i = 0; i < samples; i++) sum += RandomHelper.GetNext(loot.min, loot.max);
        return samples < 1 ? 0 : sum / samples;
    }

    static void RollSpecified(BaseLootResponse response, ReceivableSourceEnum source, SpecifiedLootData loot, int drops, float ratio)
    {
        for (var i = 0; i < drops; i++)
            if (Pick(loot.lootGroupDatas, group => group.weight) is { } group) Give(response, source, group.itemData, (int)(group.quantity * ratio));
    }

    static void RollGroup(BaseLootResponse response, ReceivableSourceEnum source, MetaLootGroupData meta, int drops, float ratio)
    {
        for (var i = 0; i < drops; i++)
        {
            var chosen = Pick(meta.lootGroupDataPairs, pair => pair.weight)?.lootGroupData;
            if (chosen is NormalLootGroupData normal) Give(response, source, normal.itemData, (int)(normal.quantity * ratio));
            else if (chosen is MetaLootGroupData inner && inner != meta) RollGroup(response, source, inner, 1, ratio);
        }
    }

    static T? Pick<T>(List<T> choices, Func<T, float> weight) where T : class
    {
        var roll = RandomHelper.GetNextDouble() * choices.Sum(choice => (double)weight(choice));
        var sum = 0.0;
        return choices.Find(choice => (sum += weight(choice)) > roll);
    }

    static void Give(BaseLootResponse response, ReceivableSourceEnum source, ItemData item, long amount)
    {
        if (amount != 0) GenerateAndHandleReward(response, source, item, amount);
    }
}
