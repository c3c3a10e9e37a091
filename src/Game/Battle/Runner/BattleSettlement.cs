namespace TinAndThread;

/// <summary>
/// What a battle that is over does to the account: loot, stars, records, missions and towers. Answers what the result screen shows;
/// null when it could not be booked.
/// </summary>
public static class BattleSettlement
{
    public static BattleResultScreen.NavigationData? Win(BattleLaunchConfig config, int turns, List<int> units, List<int> alive)
    {
        if (User.GetInstance() is not { } user) return null;
        var (battle, player) = (config.battle, user.GetUserInfo());
        var history = player.GetBattleHistoryManager();
        var request = new EndBattleRequest
        {
            isVictory = true, battleId = battle.internalId, star = CalculateStar(units.Count, alive.Count), aliveUnitIds = alive, unitIds = units,
        };
        var score = battle.mode == BattleModeEnum.SPECIAL ? ComputeScore(config, turns, request) : null;
        var isFirstTime = !history.IsBattleCompleted(battle.internalId);
        var known = player.GetUnitManager().GetUnitListCopy();
        BattleResultScreen.NavigationData? result = null;
        BattleNetworkHelper.EndBattle(config, request, Reckon, answer =>
        {
            if (answer?.GetResponse<EndBattleResponse>() is not { } booked) return;
            result = new(config, BattleResultScreen.NavigationData.Result.VICTORY, request.star, booked.loots, -1, score)
            {
                standing = alive,
                opensTheWay = isFirstTime && battle is { mode: BattleModeEnum.NORMAL, regionDataId: > 0, IsShooter: false } && !config.isTutorialStep,
            };
            if (config.eventData is RulesEventData eventData) Rank(config, eventData);
            // Whoever fought already needs no welcome.
            UserHelper.EndWelcome(units);
            NewUnitsManager.GetInstance()?.Show(player.GetUnitManager().GetUnitList().Except(known).Select(unit => unit.unitData!).Where(toy => !units.Contains(toy.internalId)));
            Announce(battle, history.GetBattleHistorySummary(battle)?.count ?? 0);
        });
        return result;

        void Reckon(EndBattleResponse response)
        {
            if (isFirstTime && battle.mode == BattleModeEnum.NORMAL)
            {
                // Before the loot: its hours of production are shown at the rate that holds from now on.
                response.idleManager = TakeTower(player.GetIdleManager(), battle.internalId);
                if (battle.nodeType == BattleNodeEnum.Type.CASTLE) response.takenTowers = [.. history.GetTowersTaken(), battle.internalId];
            }
            OfflineHelper.ComputeLootsLocally(battle, response, isFirstTime, 1);
            if (score is not null && (config.eventData as RulesEventData)?.ScoreItem is { } points) OfflineHelper.GenerateAndHandleReward(response, ReceivableSourceEnum.BATTLE, points, score.Points);
            if (config is { pvpOpponent: { } beaten, eventData: PvpEventData { scoreItem: { } cups } arena }) OfflineHelper.GenerateAndHandleReward(response, ReceivableSourceEnum.BATTLE, cups, (long)(ArenaRivals.GetPrize(arena, beaten) * GetAdBoost(arena)));
            OfflineHelper.CreateMissionChangetracers(response.changes, 1, ReceivableSourceEnum.BATTLE, MissionObjectiveType.CLEAR_BATTLE_IN_MODE, (int)battle.mode);
        }
    }

    /// <summary>What was reached still pays.</summary>
    public static BattleResultScreen.NavigationData? Lose(BattleLaunchConfig config, int lastWave, int waves)
    {
        if (User.GetInstance() is null) return null;
        BattleResultScreen.NavigationData? result = null;
        BattleNetworkHelper.EndBattle(config, new() { battleId = config.battle.internalId }, response => OfflineHelper.ComputeLootsLocally(config.battle, response, false, waves == 0 ? 0 : (float)lastWave / waves),
            answer => result = answer?.GetResponse<EndBattleResponse>() is { } booked ? new(config, BattleResultScreen.NavigationData.Result.DEFEAT, 0, booked.loots, lastWave) : null);
        return result;
    }

    public static int CalculateStar(int numUnits, int numUnitsAlive) => Math.Clamp(3 - (numUnits - numUnitsAlive), 1, 3);

    /// <summary>The factor of the ad that the player watched for the event.</summary>
    public static float GetAdBoost(RulesEventData? eventData) =>
        eventData is not null && EventManager.GetBoostDuration(eventData) != 0 ? eventData.boostAd.GetBoost(eventData.ScoreItem) : 1;

    /// <summary>What an event counts as score for a battle, before anything raises it.</summary>
    public static long GetScore(BattleData battle) => new BattleResultScreen.NavigationData.Score(false, 0, PowerOfFoes(battle), []).Points;

    static int PowerOfFoes(BattleData battle) => battle.GetWaves().Sum(static wave => UnitStatsHelpers.ComputeEnemyTeamPower(wave.enemies));

    static BattleResultScreen.NavigationData.Score ComputeScore(BattleLaunchConfig config, int turns, EndBattleRequest request)
    {
        var boosts = config.eventData?.eventSharedData.eventScore;
        var heroBonus = new List<(float, string)>();
        foreach (var unit in config.playerWaveList.SelectMany(wave => wave.units))
        {
            if (unit?.unitData is not { } data || boosts is null) continue;
            var bonus = boosts.GetEventBoostPerItem(data).Where(boost => boost.Key is EventItemData { IsScore: true }).Sum(boost => boost.Value);
            if (bonus > 0) heroBonus.Add((bonus, data.nameLoca));
        }
        heroBonus.AddRange(config.boostBlessings);
        request.enemyPower = PowerOfFoes(config.battle);
        return new(config.eventData?.Efficiency == true, turns, request.enemyPower, heroBonus, GetAdBoost(config.eventData as RulesEventData));
    }

    /// <summary>None when the battle holds no tower, or has given it already.</summary>
    static IdleManager? TakeTower(IdleManager idle, int battleId)
    {
        var table = GameDataManager.Current?.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE);
        if (table is null || table.perBattleFormat && !table.HasIdleForBattle(battleId) || idle.GetTowerList().Contains(battleId)) return null;
        idle.AddTower(battleId);
        return idle;
    }

    /// <summary>On the board of its event. It is saved at once, as it may be paid before the player comes back.</summary>
    static void Rank(BattleLaunchConfig config, RulesEventData eventData)
    {
        var events = UserInfo.Get()!.GetEventHistoryManager();
        events.RefreshEventCurrentRanks(eventData);
        if (config.pvpOpponent is { } opponent) opponent.rank = events.GetLeaderboardRank(events.GetCurrentLeaderboardPersonalKey(eventData.internalId));
        User.GetInstance()!.SaveLocally();
    }

    static void Announce(BattleData battle, int count)
    {
        var tracker = GameDataManager.Current?.attributionBattleTrackers.FirstOrDefault(tracker => tracker.battleId == battle.internalId);
        if (count == 1 && tracker is not null) TrackingManager.RecordEvent(new GameEvent(tracker.eventName));
        NotificationManager.GetInstance()?.Notify(new BattleCompletedNotification(battle.internalId, count), forced: true);
    }
}
