using BattleLib;

namespace TinAndThread;

/// <summary>The one way from a team into a battle.</summary>
public partial class EditTeam
{
    /// <summary>Takes the battle's cost and starts it. When the player cannot pay, he is told so and nothing else changes.</summary>
    public static bool LaunchBattle(EditTeamMenuData editData, IReadOnlyList<IReadOnlyList<PlayableUnitConfig?>> playerTeam, bool isEventBattle, bool navigationPopBack)
    {
        var battle = editData.battleData;
        if (!OfflineHelper.TakeCosts(battle.costs, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE))
        {
            GenericErrorPopup.ShowError("ERROR_START_BATTLE_TITLE", "ERROR_START_BATTLE_TEXT");
            return false;
        }
        var launchEvent = isEventBattle || battle.IsEventMode() ? editData.eventData : null;
        foreach (var unit in playerTeam.SelectMany(wave => wave)) unit?.BattleStarted();
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
        var scenes = SceneFieldManager.GetInstance()!;
        if (navigationPopBack) scenes.NavigationPopBack();
        // After a fight in the arena the list of opponents is out of date.
        if (battle.mode == BattleModeEnum.PVP_ARENA) scenes.NavigationPopBack();
        scenes.StartBattle(MakeConfig(editData, playerTeam, launchEvent), needOneOnHistory: false);
        return true;
    }

    static BattleLaunchConfig MakeConfig(EditTeamMenuData editData, IReadOnlyList<IReadOnlyList<PlayableUnitConfig?>> playerTeam, EventData? launchEvent)
    {
        var (battle, player) = (editData.battleData, UserInfo.Get()!);
        List<ChangeTracer> missions = [];
        OfflineHelper.CreateMissionChangetracers(missions, 1, ReceivableSourceEnum.BATTLE, MissionObjectiveType.LAUNCH_BATTLE_IN_MODE, (int)battle.mode);
        player.UpdateChanges(missions, ReceivableSourceEnum.BATTLE, false);

        BattleLaunchConfig config = null!;
        config = new BattleLaunchConfig(battle, [.. playerTeam.Select(wave => new PlayableWaveReadOnly([.. wave]))], RandomHelper.GetNext(),
            canRetry: () => !battle.IsEventMode() || launchEvent is null || !player.GetEventHistoryManager().DoesEventNeedStartRequest(launchEvent),
            restartBattle: done =>
            {
                config.battleToken = RandomHelper.GetNext();
                done(null);
            },
            blessingToAdds: editData.blessings?.ConvertAll(side => side.FindAll(blessing => blessing.skillData is not null)),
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
        config.AddOnLooseCallback(() => PromoPopupManager.GetInstance()?.OnBattleResult(battle.mode, false));
        config.AddOnWinCallback(() => PromoPopupManager.GetInstance()?.OnBattleResult(battle.mode, true));
        return config;
    }
}
