using BattleLib;

namespace TinAndThread;

/// <summary>The one way from a team into a battle.</summary>
public partial class EditTeam
{
    /// <summary>Takes the battle's cost and starts it. When the player cannot pay, he is told so and nothing else changes.</summary>
    public static bool LaunchBattle(EditTeamMenuData editData, IReadOnlyList<IReadOnlyList<PlayableUnitConfig?>> playerTeam, bool isEventBattle, bool navigationPopBack)
    {
        var battle = editData.battleData;
        var token = 0;
        if (Begin(editData, playerTeam, given => token = given) is { } refused)
        {
            GenericErrorPopup.ShowError("ERROR_START_BATTLE_TITLE", refused);
            return false;
        }
        var launchEvent = isEventBattle || battle.IsEventMode() || battle.mode == BattleModeEnum.CASTLE ? editData.eventData : null;
        var scenes = SceneFieldManager.GetInstance()!;
        if (navigationPopBack) scenes.NavigationPopBack();
        scenes.StartBattle(MakeConfig(editData, playerTeam, launchEvent, token), needOneOnHistory: false);
        return true;
    }

    /// <summary>Pays for one try. Answers why not, or null.</summary>
    static string? Begin(EditTeamMenuData editData, IReadOnlyList<IReadOnlyList<PlayableUnitConfig?>> playerTeam, Action<int> begun)
    {
        var (battle, refused) = (editData.battleData, (string?)null);
        // With the empty places, which a castle remembers.
        List<int> units = [.. playerTeam.SelectMany(wave => wave).Select(unit => unit?.unitData!.internalId ?? 0)];
        if (battle.mode == BattleModeEnum.CASTLE)
        {
            var castles = UserInfo.Get()!.GetCastleHistoryManager();
            var castleId = castles.GetCurrentCastleId();
            CastleNetworkHelper.StartBattle(new()
            {
                castleId = castleId, cell = editData.castleCell,
                listUnitHp = units.ConvertAll(unit => new UnitBattleData { id = unit, currentHp = unit == 0 ? 0 : castles.GetUnitHp(castleId, unit) }),
            }, battle, Take);
        }
        else BattleNetworkHelper.StartBattle(new StartBattleRequest { battleId = battle.internalId, unitIds = units }, battle, Take);
        return refused;

        void Take(NetworkResult? result)
        {
            refused = result!.error;
            if (result.GetResponse<StartBattleResponse>() is not { } started) return;
            new MissionTransactionData("Battle_Transaction", $"stage_{battle.internalId}", battle.mode.ToString(), started, editData.eventData).RecordEvent();
            begun(started.battleToken);
        }
    }

    static BattleLaunchConfig MakeConfig(EditTeamMenuData editData, IReadOnlyList<IReadOnlyList<PlayableUnitConfig?>> playerTeam, EventData? launchEvent, int token)
    {
        var (battle, player) = (editData.battleData, UserInfo.Get()!);
        BattleLaunchConfig config = null!;
        config = new BattleLaunchConfig(battle, [.. playerTeam.Select(wave => new PlayableWaveReadOnly([.. wave]))], token,
            canRetry: () => battle.mode != BattleModeEnum.CASTLE && (!battle.IsEventMode() || launchEvent is null || !player.GetEventHistoryManager().DoesEventNeedStartRequest(launchEvent)),
            restartBattle: done => done(Begin(editData, playerTeam, given => config.battleToken = given)),
            blessingToAdds: editData.FightingBlessings,
            initialUltimateGauge: battle.mode == BattleModeEnum.CASTLE ? player.GetCastleHistoryManager().GetLastCastleBattle(player.GetCastleHistoryManager().GetCurrentCastleId()).ultimate : -1,
            boostBlessings: launchEvent?.GetBoostBlessingStr([.. playerTeam[0].OfType<PlayableUnitConfig>()], 0),
            currentLoop: player.GetBattleHistoryManager().GetBattleProgress<BattleProgress>(battle.mode)?.totalBattleCount ?? 0)
        {
            eventData = launchEvent,
        };
        if (editData is EditTeamPVPMenuData arena)
        {
            var events = player.GetEventHistoryManager();
            (config.pvpOpponent, config.currentRank) = (arena.opponent, events.GetLeaderboardRank(events.GetCurrentLeaderboardPersonalKey(arena.eventData!.internalId)));
        }
        config.AddOnLooseCallback(() => PromoPopupManager.GetInstance()!.OnBattleResult(battle.mode, false));
        config.AddOnWinCallback(() => PromoPopupManager.GetInstance()!.OnBattleResult(battle.mode, true));
        return config;
    }
}
