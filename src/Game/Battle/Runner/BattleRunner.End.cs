using System.Collections;

namespace TinAndThread;

/// <summary>Victory, defeat and the one revive. Whatever ends the battle first registers its end; the others come too late.</summary>
public partial class BattleRunner
{
    /// <summary>Seconds.</summary>
    const float LongestFall = 3, ShortestJoy = 1;

    int reviveCount;

    /// <summary>Where the registered end leads, whatever fails on the way there; none once somebody else leads on.</summary>
    Action? wayOn;

    public override bool IsEndRegistered() => battleEndRegistered;

    protected virtual IEnumerator OnPlayerWin()
    {
        BattleResultScreen.NavigationData? result = null;
        if (!RegisterEnd(battleConfig.offlineMode ? battleConfig.InvokeOnBattleWonCallback : () => ShowEnd(isWon: true, result))) yield break;
        // Before anybody cheers: a window that closes meanwhile takes nothing away.
        if (!battleConfig.offlineMode) result = SettleVictory();
        StopFighting(TrackingManager.MISSION_STATUS.COMPLETED);
        battleRecorder?.SetVictory();
        yield return EndWithScripts(BattleScriptRunner.Flag.EndBattleVictory);
        yield return Celebrate(playerControllers[0], endBattleVictoryFb);
        if (result is not null) yield return WaitForResult();
        GoOn();
    }

    BattleResultScreen.NavigationData? SettleVictory()
    {
        var (units, alive) = GetBattlePlayerUnitIds();
        if (IsInCastle) return EndCastleBattle(isVictory: true) is { } ended ? new(battleConfig, BattleResultScreen.NavigationData.Result.VICTORY, 0, ended.loots) { standing = alive } : null;
        return BattleSettlement.Win(battleConfig, battle.turns, units, alive);
    }

    protected virtual void OnPlayerAboutToLoose()
    {
        if (!RegisterEnd(NoRevivePlayer)) return;
        ClosePauseMenu();
        var data = GameDataManager.Current!;
        // Whoever falls in a castle stays down.
        if (data.blessingForRevive is null || data.reviveAds.GetIdForCurrentPlatform() == "" || reviveCount != 0 || IsInCastle || !EveningCard.IsLeft(data.reviveOffer))
        {
            NoRevivePlayer();
            return;
        }
        reviveCount = 1;
        var offer = new BattleRevivePopup.NavigationData(SceneType.BATTLE, _ => EveningCard.Show(data.reviveAds, data.reviveOffer, OnReviveAdEnded), _ => NoRevivePlayer());
        if (PopupManager.OpenPopup<BasePopup>(offer) is null) NoRevivePlayer();
    }

    public void NoRevivePlayer()
    {
        battleEndRegistered = false;
        currentRoutine = StartRoutine(OnPlayerLose());
    }

    public IEnumerator RevivePlayer()
    {
        battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.EndBattleDefeat, 0);
        battleScriptRunner.SetFlagValue(BattleScriptRunner.Flag.EndBattle, 0);
        battleScriptRunner.CheckForScriptToStart();
        battleEndRegistered = false;
        GiveTimeBack();
        battle.ForcePlayerTurn(0);
        battle.players[0].isDead = false;
        battleRecorder?.StartTurn(0);
        AddCustomBlessing(GameDataManager.Current!.blessingForRevive!);
        if (battle.StartTurn(out var started)) yield return BeginTurn(started);
    }

    protected virtual IEnumerator OnPlayerLose()
    {
        var hasResult = !battleConfig.isTutorialStep && !battleConfig.offlineMode;
        BattleResultScreen.NavigationData? result = null;
        if (!RegisterEnd(() =>
            {
                battleConfig.InvokeOnBattleLostCallback();
                if (hasResult) ShowEnd(isWon: false, result);
            })) yield break;
        if (hasResult) result = SettleDefeat();
        StopFighting(TrackingManager.MISSION_STATUS.FAILED);
        battleRecorder?.SetDefeat();
        yield return EndWithScripts(BattleScriptRunner.Flag.EndBattleDefeat);
        yield return Celebrate(playerControllers[1], endBattleDefeatFb);
        GoOn();
    }

    BattleResultScreen.NavigationData? SettleDefeat()
    {
        if (IsInCastle)
        {
            EndCastleBattle(isVictory: false);
            return new(battleConfig, BattleResultScreen.NavigationData.Result.DEFEAT);
        }
        var enemies = playerControllers[1].battleLibPlayer;
        var result = BattleSettlement.Lose(battleConfig, enemies.currentTeam, enemies.teams.Count);
        if (result is not null) result.lesson = Lesson;
        return result;
    }

    /// <summary>A lord who still stands tells how his whole battle goes; else that of whoever should have fallen first. Those who heal or wind up the others hardly hit themselves.</summary>
    string Lesson => playerControllers[1].GetUnits().Where(static unit => !unit.IsDead()).Select(static unit => unit.unitConfig).OfType<MobUnitConfig>()
        .OrderByDescending(static foe => foe.ennemyType).ThenBy(static foe => foe.attack).Select(static foe => (foe.unitData as MobUnitData)?.lessonLoca).FirstOrDefault(static lesson => lesson is { Length: > 0 }) ?? "";

    bool IsInCastle => GetCurrentModeEnum() == BattleModeEnum.CASTLE;

    EndCastleBattleResponse? EndCastleBattle(bool isVictory)
    {
        var ended = CastleBattles.End(isVictory, battle.players, battleConfig.playerWaveList[0].units);
        if (ended is not null) new BaseTransactionData("Battle_Transaction", ended, GetCurrentModeEnum().ToString(), battleConfig.eventData).RecordEvent();
        return ended;
    }

    IEnumerator WaitForResult()
    {
        Hud?.EnablePauseButton(false);
        Hud?.EnableSpeedButton(false);
        yield return Wait.Seconds(delayAfterBattle);
    }

    /// <summary>The units of the player's side on the field, and those of them that live.</summary>
    public (List<int> Units, List<int> Alive) GetBattlePlayerUnitIds()
    {
        var units = playerControllers[0].GetUnits().Where(static unit => unit.unitConfig is PlayableUnitConfig { unitData: not null }).ToList();
        return (IdsOf(units), IdsOf(units.Where(static unit => !unit.IsDead())));

        static List<int> IdsOf(IEnumerable<Unit> units) => [.. units.Select(static unit => unit.unitConfig!.GetUnitData()!.internalId)];
    }

    /// <summary>False when the end was registered before.</summary>
    bool RegisterEnd(Action wayOn)
    {
        if (battleEndRegistered) return false;
        (battleEndRegistered, this.wayOn) = (true, wayOn);
        return true;
    }

    void StopFighting(TrackingManager.MISSION_STATUS status)
    {
        ClosePauseMenu();
        if (!battleConfig.offlineMode) TrackingManager.TrackBattleStatus(status, battleConfig, playerControllers[1].battleLibPlayer.currentTeam);
        SetBattleTimeScale(1);
    }

    IEnumerator EndWithScripts(BattleScriptRunner.Flag outcome)
    {
        battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.EndBattle, 1);
        battleScriptRunner.SetFlagValue(outcome, 1);
        yield return PlayScripts();
    }

    /// <summary>Nobody cheers before the last of the others lies there. What that takes comes off the pause, as far as the joy is still seen.</summary>
    IEnumerator Celebrate(PlayerController winners, FeedbackPlayer? feedback)
    {
        var waited = 0f;
        while (waited < LongestFall && playerControllers.Exists(side => side != winners && side.GetUnits().Any(static unit => unit.IsDead() && unit.CurrentState != Unit.State.Dead)))
        {
            waited += Clock.Delta;
            yield return null;
        }
        Hud?.HideLifeBars();
        winners.PlayUnitVictory();
        feedback?.Play();
        yield return Wait.Seconds(Math.Min(delayBeforeEndBattle, Math.Max(ShortestJoy, delayBeforeEndBattle - waited)));
    }

    void OnReviveAdEnded(bool isWatched)
    {
        if (isWatched) currentRoutine = StartRoutine(RevivePlayer());
        else NoRevivePlayer();
    }
}
