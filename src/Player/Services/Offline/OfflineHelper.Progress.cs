namespace TinAndThread;

/// <summary>Player levels and missions that move with what an answer gives.</summary>
public static partial class OfflineHelper
{
    /// <summary>
    /// Raises the player's level when the experience in the answer is enough. An answer may be checked again after further rewards: it goes on from
    /// the level that it has reached, so that no level is paid twice.
    /// </summary>
    public static void CheckPlayer(ReceivableSourceEnum source, BaseLootResponse response)
    {
        var changes = response.changes;
        if (Data.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL) is not { } levels) return;
        var level = (int)(changes.OfType<CurrencyChangeTracer>().LastOrDefault(IsLevel)?.newValue ?? Player.GetLevel());
        var held = Player.GetCurrencyManager().GetCurrency(CurrencyEnum.PLAYER_XP);
        var experience = NewestCurrency(changes, CurrencyEnum.PLAYER_XP) ?? held;
        while (level < GameConstants.maxPlayerLevel && levels.Get(level) is { } step && experience >= step.upgrade.upgradePlayerXP)
        {
            experience -= step.upgrade.upgradePlayerXP;
            level++;
            foreach (var reward in step.upgrade.rewards) GiveLevelReward(reward, response);
        }
        if (level == Player.GetLevel()) return;

        // Experience falls with every level, so its changes would not keep their order: one stands for all.
        changes.RemoveAll(change => change is MaxCurrencyChangeTracer || change is CurrencyChangeTracer gain && (IsLevel(gain) || IsExperience(gain)));
        changes.Add(new CurrencyChangeTracer { changeType = ChangeType.Level, source = (int)source, oldValue = Player.GetLevel(), newValue = level });
        changes.Add(new CurrencyChangeTracer { changeType = ChangeType.Currency, source = (int)source, currencyType = (int)CurrencyEnum.PLAYER_XP, oldValue = held, newValue = experience });
        foreach (var (currency, max) in levels.Get(level)?.currenciesMax ?? [])
            changes.Add(new MaxCurrencyChangeTracer { changeType = ChangeType.MaxCurrency, source = (int)source, currencyType = currency, newValue = max, isBaseValue = true });
    }

    static bool IsLevel(CurrencyChangeTracer change) => change.changeType == ChangeType.Level;
    static bool IsExperience(CurrencyChangeTracer change) => change.changeType == ChangeType.Currency && change.currencyType == (int)CurrencyEnum.PLAYER_XP;

    static void GiveLevelReward(BaseCost reward, BaseLootResponse response)
    {
        const ReceivableSourceEnum source = ReceivableSourceEnum.PLAYER_LEVEL_REWARD;
        if (Data.GetItemData(reward.costId) is not { } item) return;
        var entry = new Receivable { source = (int)source, type = reward.costType, instanceId = reward.costId, quantity = reward.quantity };
        var given = HandleReceivableSpecialCases(entry, item, response);
        if (given is not null && given != item) response.loots.Add(entry);
        if (given is not null) CreateLootChangeTracer(response.changes, (ItemType)entry.type, given, entry.quantity, source);
        UpdateUnlockItems(response, item, reward.quantity);
        CountForMissions(response.changes, item, reward.quantity, source);
    }

    /// <summary>For missions that want things from battles of one kind. To be called once, when the answer holds all that the battle brought.</summary>
    public static void CountCollected(BaseLootResponse response, ReceivableSourceEnum source, BattleModeEnum mode)
    {
        foreach (var gain in response.changes.OfType<ItemChangeTracer>().Where(change => change.newValue > change.oldValue).ToArray())
            CreateMissionChangetracers(response.changes, gain.newValue - gain.oldValue, source, MissionObjectiveType.COLLECT_ITEM_IN_MODE, gain.itemId, (int)mode);
    }

    /// <summary>Moves every mission that counts exactly this, once a list, whatever the progress came from before. Passes count for the missions that need them.</summary>
    public static void CreateMissionChangetracers(List<ChangeTracer> changes, long value, ReceivableSourceEnum source, MissionObjectiveType objective, params int[] criteria)
    {
        List<int> parameters = [.. criteria];
        foreach (var list in Data.GetMissionListDataList().Values)
        {
            if (!list.missions.Exists(mission => mission.stepType == objective && !mission.IsClientTrusted && mission.stepParams.SequenceEqual(criteria) || IsPass(mission))) continue;
            var old = changes.OfType<MissionCriteriaChangeTracer>()
                    .LastOrDefault(change => change.IsCorresponding(change.source, list.internalId, (int)objective, parameters))?.newValue
                ?? Player.GetMissionsStatusManager().GetCriteriaCurrentValue(list.internalId, objective, parameters);
            changes.Add(new MissionCriteriaChangeTracer
            {
                changeType = ChangeType.MissionCriteria, source = (int)source, missionListId = list.internalId, type = (int)objective,
                parameters = parameters, oldValue = old, newValue = old + value,
            });
        }

        bool IsPass(MissionData mission) => objective == MissionObjectiveType.TOTAL_ITEM && mission.passItem?.internalId == criteria[0];
    }
}
