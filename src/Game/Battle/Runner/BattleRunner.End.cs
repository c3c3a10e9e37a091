using System.Collections;

namespace TinAndThread;

/// <summary>Victory, defeat and the one revive.</summary>
public partial class BattleRunner
{
    /// <summary>Seconds.</summary>
    const float LongestFall = 3, ShortestJoy = 1;

    int reviveCount;

    protected override int CurrentWave => playerControllers[1].battleLibPlayer.currentTeam;

    protected override IEnumerator OnPlayerWin()
    {
        battleRecorder?.SetVictory();
        yield return EndWithScripts(BattleScriptRunner.Flag.EndBattleVictory);
        yield return Celebrate(playerControllers[0], endBattleVictoryFb);
        if (!battleConfig.offlineMode) yield return WaitForResult();
    }

    protected override IEnumerator OnPlayerLose()
    {
        battleRecorder?.SetDefeat();
        yield return EndWithScripts(BattleScriptRunner.Flag.EndBattleDefeat);
        yield return Celebrate(playerControllers[1], endBattleDefeatFb);
    }

    protected virtual void OnPlayerAboutToLoose()
    {
        if (battleEndRegistered) return;
        (battleEndRegistered, wayOn) = (true, NoRevivePlayer);
        ClosePauseMenu();
        var data = GameDataManager.Current!;
        // Who is offered nothing has lost. Whoever falls in a castle stays down.
        if (data.blessingForRevive is null || data.reviveAds.GetIdForCurrentPlatform() == "" || reviveCount != 0 || IsInCastle || !EveningCard.IsLeft(data.reviveOffer)) return;
        reviveCount = 1;
        PopupManager.OpenPopup(new BattleRevivePopup.NavigationData(SceneType.BATTLE, _ => EveningCard.Show(data.reviveAds, data.reviveOffer, OnReviveAdEnded), _ => NoRevivePlayer()));
    }

    void OnReviveAdEnded(bool isWatched)
    {
        if (isWatched) StartRoutine(RevivePlayer());
        else NoRevivePlayer();
    }

    public void NoRevivePlayer()
    {
        battleEndRegistered = false;
        End(isWon: false);
    }

    public IEnumerator RevivePlayer()
    {
        battleScriptRunner!.SetFlagValue(BattleScriptRunner.Flag.EndBattleDefeat, 0);
        battleScriptRunner.SetFlagValue(BattleScriptRunner.Flag.EndBattle, 0);
        battleScriptRunner.CheckForScriptToStart();
        (battleEndRegistered, wayOn) = (false, null);
        GiveTimeBack();
        battle.ForcePlayerTurn(0);
        battle.players[0].isDead = false;
        battleRecorder?.StartTurn(0);
        AddCustomBlessing(GameDataManager.Current!.blessingForRevive!);
        if (battle.StartTurn(out var started)) yield return BeginTurn(started);
    }

    protected override BattleResultScreen.NavigationData? Settle(bool isWon)
    {
        var (units, alive) = GetBattlePlayerUnitIds();
        if (IsInCastle)
        {
            var ended = EndCastleBattle(isWon);
            if (!isWon) return new(battleConfig, BattleResultScreen.NavigationData.Result.DEFEAT);
            return ended is null ? null : new(battleConfig, BattleResultScreen.NavigationData.Result.VICTORY, 0, ended.loots) { standing = alive };
        }
        if (isWon) return BattleSettlement.Win(battleConfig, battle.turns, units, alive);
        var result = BattleSettlement.Lose(battleConfig, CurrentWave, playerControllers[1].battleLibPlayer.teams.Count);
        if (result is not null) result.lesson = FindLesson(playerControllers[1].GetUnits().Where(static unit => !unit.IsDead()).Select(static unit => unit.unitConfig).OfType<MobUnitConfig>(), GetCurrentModeEnum());
        return result;
    }

    /// <summary>
    /// A lord who still stands tells how his whole battle goes; else that of the thinnest, who should have fallen first. Outside the
    /// story lords have other friends, of whom their lessons know nothing.
    /// </summary>
    public static string FindLesson(IEnumerable<MobUnitConfig> standing, BattleModeEnum mode) => standing
        .Where(foe => mode == BattleModeEnum.NORMAL || foe.ennemyType != EnemyTypeEnum.BOSS).OrderByDescending(static foe => foe.ennemyType).ThenBy(static foe => foe.hp)
        .Select(static foe => (foe.unitData as MobUnitData)?.lessonLoca).FirstOrDefault(static lesson => lesson is { Length: > 0 }) ?? "";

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

    IEnumerator EndWithScripts(BattleScriptRunner.Flag outcome)
    {
        SetBattleTimeScale(1);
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
}
