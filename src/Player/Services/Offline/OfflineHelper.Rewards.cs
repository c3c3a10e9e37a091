/*
 * Turns rewards into loot entries and change tracers that pile up in one answer.
 * GenerateAndHandleReward first swaps a unit that is already owned for shards, then adds the loot,
 * the tracer, any unlock records and the mission progress. Currency and item gains are only
 * written to the answer's changes as old and new totals, so each one must look there for an
 * earlier change before it asks the player's managers. Units and unlock records also go into the
 * player's state at once.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Turns rewards into changes of the player's state.</summary>
public static partial class OfflineHelper
{
    public static void AddRewardsLocally(List<LongReward>? rewards, BaseLootResponse response, ReceivableSourceEnum source)
    {
        if (rewards is null) return;
        foreach (var reward in rewards.Where(reward => reward.quantity != 0)) GenerateAndHandleReward(response, source, reward.item, reward.quantity);
        // Runs once after the whole batch, even if the list was empty or held only zeros, but not
        // if it was null.
        CheckPlayer(source, response);
    }

    public static void GenerateAndHandleReward(BaseLootResponse response, ReceivableSourceEnum source, ItemData item, long amount)
    {
        var reward = new Receivable { source = (int)source, type = (int)item.itemType, instanceId = item.internalId, quantity = amount, pendingLocation = source };
        // The call rewrites type, id and quantity of the reward in place, so it must come before
        // the loot is added. Null means there is nothing to give, and no loot, tracer or unlock
        // follows.
        if (HandleReceivableSpecialCases(reward, item, response) is not { } given) return;
        response.loots.Add(reward);
        CreateLootChangeTracer(response.changes, given.itemType, given, reward.quantity, source);
        UpdateUnlockItems(response, given, amount);
        CountForMissions(response.changes, given, amount, source);
    }

    static void CountForMissions(List<ChangeTracer> changes, ItemData item, long amount, ReceivableSourceEnum source)
    {
        CreateMissionChangetracers(changes, amount, source, MissionObjectiveType.TOTAL_ITEM, item.internalId);
        CreateMissionChangetracers(changes, amount, source, MissionObjectiveType.HAS_ITEM, item.internalId);
    }

    static ItemData? HandleReceivableSpecialCases(Receivable reward, ItemData item, BaseLootResponse response)
    {
        if (item is not UnitItemData) return item;
        // Counted before the swap, so a unit that turns into shards is still a summon.
        CreateMissionChangetracers(response.changes, 1, (ReceivableSourceEnum)reward.source, MissionObjectiveType.SUMMON_UNIT);
        var (given, amount) = GetGiven(item, reward.quantity);
        if (given is null) Log.Error($"{item.AssetName}: the unit has no shards to give instead.");
        else (reward.type, reward.instanceId, reward.quantity) = ((int)given.itemType, given.internalId, amount);
        return given;
    }

    /// <summary>A unit that the player owns already becomes its shards.</summary>
    public static (ItemData? Item, long Amount) GetGiven(ItemData item, long amount)
    {
        if (item is not UnitItemData unitItem) return (item, amount);
        var unit = unitItem.GetPlayableUnitData();
        // A unit not yet owned stays as it is. An owned one with 10 replacement shards and an
        // amount of 2 gives its shard item and 20. Without playable data the result is null and 0.
        return unit is not null && !Player.GetUnitManager().HasUnit(unit.internalId) ? (item, amount) : (unit?.ShardItem, amount * (unit?.numShardsReplacement ?? 0));
    }

    static void CreateLootChangeTracer(List<ChangeTracer> changes, ItemType kind, ItemData item, long quantity, ReceivableSourceEnum source)
    {
        // Both calls come before any holding is read, so a change they make to it is already in
        // the old value.
        EventEnergy.Settle(item);
        Player.GetEventHistoryManager().BeginDayOf(item);
        switch (kind)
        {
            case ItemType.CURRENCY when item is CurrencyItemData { currencyType: var currency }:
                // With 100 held, rewards of 30 and then 20 give 100 to 130 and 130 to 150. Read
                // from the manager alone, the second would end at 120 and the first gain would be
                // lost.
                var amount = NewestCurrency(changes, currency) ?? Player.GetCurrencyManager().GetCurrency(currency);
                changes.Add(new CurrencyChangeTracer { changeType = ChangeType.Currency, source = (int)source, currencyType = (int)currency, oldValue = amount, newValue = amount + quantity });
                break;
            case ItemType.FEATURE_UNLOCK or ItemType.SHOP or ItemType.SHARD or ItemType.MINIGAME or ItemType.MISSIONCHEST or ItemType.EVENT or ItemType.GEAR or ItemType.MODE:
                var held = changes.OfType<ItemChangeTracer>().LastOrDefault(change => change.itemId == item.internalId)?.newValue ?? Player.GetInventoryManager().GetQuantityOfItem(item);
                changes.Add(new ItemChangeTracer { changeType = ChangeType.Item, source = (int)source, itemType = (int)item.itemType, itemId = item.internalId, oldValue = held, newValue = held + quantity });
                break;
            case ItemType.UNIT when item is UnitItemData unitItem && unitItem.GetPlayableUnitData() is { } unit:
                // The player has the unit at once: a second one in the same answer must find it.
                List<AccountPlayerUnit> units = [new() { id = unit.internalId, level = 1, starLevel = unit.initialStarLevel }];
                changes.Add(new UnitChangeTracer { changeType = ChangeType.Units, source = (int)source, playerUnits = units });
                Player.GetUnitManager().AddPlayerUnits(units, Data.GetPlayableUnitDataList());
                UserHelper.AwaitWelcome(unit.internalId);
                break;
            case ItemType.IDLE_HOURS when item is IdleHoursItem { resources: { } resource }:
                foreach (var produced in IdleHours(resource, quantity))
                {
                    // The cast drops the fraction, so 12.9 becomes 12. Going through this method
                    // again makes the product build on earlier changes of the same resource.
                    CreateLootChangeTracer(changes, resource.itemType, resource, (long)produced.quantity, source);
                    CountForMissions(changes, resource, (long)produced.quantity, source);
                }
                break;
            // No tracer is needed, since UpdateUnlockItems writes the records; the case only keeps
            // unlocks away from the error below.
            case ItemType.UNLOCK: break;
            // Also reached when a guard above fails, such as a CURRENCY item that is no
            // CurrencyItemData.
            default: Log.Error($"Unsuported loot type: {kind} for item: {item.AssetName}"); break;
        }
    }

    /// <summary>
    /// Null, not 0, when this answer has not touched the currency: a newest value of 0 must still
    /// win over the manager's.
    /// </summary>
    static long? NewestCurrency(List<ChangeTracer> changes, CurrencyEnum currency) =>
        changes.OfType<CurrencyChangeTracer>().LastOrDefault(change => change.changeType == ChangeType.Currency && change.currencyType == (int)currency)?.newValue;

    static List<FloatReceivable> IdleHours(ItemData resource, long hours)
    {
        var produced = new List<FloatReceivable>();
        // Before the first tower an hour is worth what one would make: nobody should pay for nothing.
        var towers = Player.GetIdleManager().GetTowerList();
        Data.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE)?.GetIdleModeLoot(towers, Math.Max(1, towers.Count))?.Drop(produced, hours * TimeUnit.HOUR_IN_MS, resource.internalId);
        return produced;
    }

    static void UpdateUnlockItems(BaseLootResponse response, ItemData item, long amount)
    {
        if (item is not UnlockedItem unlock) return;
        // One record for each piece, all running side by side: an amount of 3 with 60 minutes
        // gives three records that end in an hour, not one that lasts three.
        for (var i = 0; i < amount; i++)
        {
            var record = new UnlockExpireItems
            {
                id = RandomHelper.GetNext() % 9_999_999,
                unlockId = item.internalId,
                endTimestamp = TimeSyncManager.GetCurrentServerTime() + unlock.durationInMin * TimeUnit.MIN_IN_MS,
            };
            response.shopUnlockRecordList.Add(record);
            Player.GetAccountShopManager().shopUnlockRecordList.Add(record);
        }
    }
}
