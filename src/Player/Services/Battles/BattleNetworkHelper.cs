using BattleLib;

namespace TinAndThread;

public static class BattleNetworkHelper
{
    const int NoBattle = -1;
    static readonly GameLocal<int> token = new(() => NoBattle);

    /// <summary>Of the battle that is being fought.</summary>
    public static int battleToken { get => token.Value; set => token.Value = value; }

    /// <summary>Takes the price of a battle and counts its start, with every try anew.</summary>
    public static void StartBattle(StartBattleRequest request, BattleData battle, NetworkCallback callback) => OfflineService.Answer(callback, () => Begin(request.unitIds, battle));

    internal static NetworkResult Begin(IEnumerable<int> units, BattleData battle)
    {
        if (WhyNot(battle) is { } reason) return NetworkResult.Failure(reason);
        OfflineHelper.TakeCosts(battle.costs, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE);
        foreach (var unit in units) UserInfo.Get()!.GetUnitManager().GetUnitConfig(unit)?.BattleStarted();
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
        UserInfo.Get()!.GetBattleHistoryManager().lastFoughtBattle = battle;
        battleToken = RandomHelper.GetNext();
        var response = new StartBattleResponse { battleToken = battleToken };
        OfflineHelper.CreateMissionChangetracers(response.changes, 1, ReceivableSourceEnum.BATTLE, MissionObjectiveType.LAUNCH_BATTLE_IN_MODE, (int)battle.mode);
        return new NetworkResult(response);
    }

    /// <summary>Why the battle can't begin now, as a text key; none when it can.</summary>
    public static string? WhyNot(BattleData battle) => IsOver(battle) ? "EVENT_BATTLES_OVER" : OfflineHelper.CanPay(battle.costs) ? null : "ERROR_START_BATTLE_TEXT";

    /// <summary>Nobody pays for battles of an event that has ended, wherever he comes from. Its next opening has to be entered first.</summary>
    internal static bool IsOver(BattleData battle) =>
        GameDataManager.Current?.GetRegistryEventData().GetEventOf(battle) is { } played && !(played.IsEventEnteredAndRunning() && played.IsCurrentGameplayRunning());

    /// <summary>The loot of a battle that is over once more, for a watched ad.</summary>
    /// <param name="share">Of the loot; a defeat has earned only a part.</param>
    public static void DoubleLoot(BattleData battle, float share, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var response = new EndBattleResponse();
        // What only the first win brings is no part of a later defeat.
        var isFirstTime = share == 1 && UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(battle.internalId) is { count: 1 };
        OfflineHelper.ComputeLootsLocally(battle.loots, response, ReceivableSourceEnum.BATTLE, isFirstTime, share);
        return new NetworkResult(response);
    });

    /// <summary>Books the end of a battle and saves it. What it brings is reckoned first: a fault there has cost nothing. From then on the end counts, whatever fails.</summary>
    public static void EndBattle(BattleLaunchConfig ended, EndBattleRequest request, Action<EndBattleResponse> reckon, NetworkCallback callback) => OfflineService.Answer(result =>
    {
        if (result?.error is not null) CallOff(ended);
        callback(result);
    }, () =>
    {
        var response = new EndBattleResponse();
        reckon(response);
        OfflineHelper.CountCollected(response, ReceivableSourceEnum.BATTLE, ended.battle.mode);
        var booked = new NetworkResult(response);
        OfflineService.Call(_ => OnEndBattleResponse(request, response, ended), booked);
        return booked;
    });

    /// <summary>Gives the price of a try back, once, and only while nothing has come of it.</summary>
    public static void CallOff(BattleLaunchConfig ended)
    {
        // Some battles begin without a price.
        if (ended.battleToken != battleToken) return;
        battleToken = NoBattle;
        OfflineHelper.GiveBack(ended.battle.costs);
        User.GetInstance()?.SaveLocally();
    }

    /// <summary>Applies the end of a battle to the player's state. Whoever calls it saves.</summary>
    public static void OnEndBattleResponse(EndBattleRequest request, EndBattleResponse response, BattleLaunchConfig battleLaunchConfig)
    {
        if (UserInfo.Get() is not { } player) return;
        var (battle, history) = (battleLaunchConfig.battle, player.GetBattleHistoryManager());
        battleToken = NoBattle;
        // Before the loot is taken: no fault may let a first win pay twice.
        if (request.isVictory) Record(history, battle, request, response);
        player.TakeLoots(response, new MissionTransactionData("Battle_Transaction", $"stage_{request.battleId}", battle.mode.ToString(), response, battleLaunchConfig.eventData), false);
        if (!request.isVictory)
        {
            history.lastBeatenBattle = null;
            return;
        }
        if (response.idleManager is { } idle) player.SetIdleManager(idle);
        if (response.takenTowers is { } towers)
        {
            history.SetTowersTaken(towers);
            NotificationManager.GetInstance()?.Notify(new TowerTakenNotification());
        }
        if (response.leaderboards is { Count: > 0 } boards) player.GetEventHistoryManager().OnBattleComplete(boards);
    }

    static void Record(BattleHistoryManager history, BattleData battle, EndBattleRequest request, EndBattleResponse response)
    {
        if (response.battleHistorySummary is { } summary) history.UpdateBattleHistorySummary(summary, battle, true);
        else history.FinishBattle(battle, request.star, request.unitIds);
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.Progress);
    }
}
