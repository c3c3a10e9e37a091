namespace TinAndThread;

/// <summary>Battles that were won well bring their rewards again without being fought. Those with a daily limit can be had anew for a price.</summary>
public static class InstantFightNetworkHelper
{
    const int StarsNeeded = 3;

    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    public static void Fight(InstantFightRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.battleId) is not { } battle) return NetworkResult.Failure("Battle data invalid");
        if (BattleNetworkHelper.IsOver(battle)) return NetworkResult.Failure("EVENT_BATTLES_OVER");
        var fights = request.countReplayId;
        if (battle.GetInstantModeConfig()?.numInstantFightPossible.Contains(fights) != true || History.GetBattleHistorySummary(battle) is not { star: >= StarsNeeded } || GetRemainingFights(battle) < fights)
            return NetworkResult.Failure("ACTION_NOT_AVAILABLE");
        List<Cost> price = [.. battle.costs.Select(cost => new Cost(cost.item, cost.quantity * fights))];
        if (!OfflineHelper.TakeCosts(price, ReceivableSourceEnum.INSTANT_REPLAY, ReceivableSourceEnum.INSTANT_REPLAY)) return NetworkResult.Failure("ERROR_START_BATTLE_TEXT");
        var response = new InstantFightRequestResponse();
        for (var fight = 0; fight < fights; fight++) OfflineHelper.ComputeLootsLocally(battle, response, isFirstTime: false, ratio: 1, ReceivableSourceEnum.INSTANT_REPLAY);
        var events = UserInfo.Get()!.GetEventHistoryManager();
        if (battle.mode == BattleModeEnum.SPECIAL && events.GetCurrentEventData() is RulesEventData { ScoreItem: { } stars } fair)
        {
            var points = fights * fair.GetPoints(battle);
            OfflineHelper.GenerateAndHandleReward(response, ReceivableSourceEnum.INSTANT_REPLAY, stars, points);
            // The board is saved with them: it may be paid before the player comes back.
            events.ScoreOnBoard(fair, fair.Score + points);
        }
        OfflineHelper.CountCollected(response, ReceivableSourceEnum.INSTANT_REPLAY, battle.mode);
        foreach (var objective in new[] { MissionObjectiveType.LAUNCH_BATTLE_IN_MODE, MissionObjectiveType.CLEAR_BATTLE_IN_MODE })
            OfflineHelper.CreateMissionChangetracers(response.changes, fights, ReceivableSourceEnum.INSTANT_REPLAY, objective, (int)battle.mode);
        if (battle.mode is BattleModeEnum.MIRROR or BattleModeEnum.SPECIAL) CountToday(battle, fights);
        return new NetworkResult(response);
    });

    /// <summary>The fights of the day anew, once they are used up: midnight may just have brought new ones.</summary>
    public static void Refresh(InstantFightRefreshRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.battleId) is not { } battle) return NetworkResult.Failure("Battle data invalid");
        if (GetRemainingFights(battle) > 0 || GetRefreshPrice(battle) is not { Count: > 0 } price) return NetworkResult.Failure("ACTION_NOT_AVAILABLE");
        if (!OfflineHelper.TakeCosts(price, ReceivableSourceEnum.INSTANT_REPLAY, ReceivableSourceEnum.INSTANT_REPLAY)) return NetworkResult.Failure("ERROR_START_BATTLE_TEXT");
        CountToday(battle, -GetUsedToday(battle));
        History.IncrementMirrorRefreshCount();
        return new NetworkResult(new BaseLootResponse { baseSource = ReceivableSourceEnum.INSTANT_REPLAY });
    });

    public static int GetRemainingFights(BattleData battle) => battle.PlaysPerDay - GetUsedToday(battle);

    /// <summary>It rises with every refresh of the day; none when there is no more.</summary>
    public static List<Cost>? GetRefreshPrice(BattleData battle) =>
        GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode)?.GetCost(History.GetCurrentMirrorRefreshCount());

    static int GetUsedToday(BattleData battle) =>
        History.GetBattleHistorySummary(battle) is MirrorBattleHistorySummary today && today.startTime >= TimeSyncManager.GetServerMirrorStartTime() ? today.dailyCount : 0;

    static void CountToday(BattleData battle, int fights)
    {
        if (History.GetBattleHistorySummary(battle) is not MirrorBattleHistorySummary today) return;
        (today.startTime, today.dailyCount) = (TimeSyncManager.GetServerMirrorStartTime(), GetUsedToday(battle) + fights);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.DAILY_REMAINING_BATTLE), forced: true);
    }

    static BattleData? Find(int battleId) => GameDataManager.Current?.GetBattleDataList().GetValueOrDefault(battleId);
}
