using System.Collections;

namespace TinAndThread;

/// <summary>Forfeit, retry and the reset in place.</summary>
public partial class BattleRunner
{
    public override void ForfeitBattle()
    {
        if (ForceLoose(TrackingManager.MISSION_STATUS.ABANDONED)) OpenForfeit();
    }

    /// <summary>True when a result should follow.</summary>
    public bool ForceLoose(TrackingManager.MISSION_STATUS reason)
    {
        if (battleEndRegistered) return false;
        EndBlock(reason);
        // Running away heals nobody.
        if (IsInCastle && !battleConfig.offlineMode) EndCastleBattle(isVictory: false);
        return !battleConfig.isTutorialStep;
    }

    protected override void GiveUp() => EndBlock(TrackingManager.MISSION_STATUS.ABANDONED);

    public override void RestartBattle()
    {
        currentRoutine?.Stop();
        currentRoutine = StartRoutine(ResetBattle());
    }

    protected virtual IEnumerator ResetBattle()
    {
        KeepScreenAwake(true);
        battleEndRegistered = true;
        wayOn = () =>
        {
            // It never began.
            BattleNetworkHelper.CallOff(battleConfig);
            Leave(isWon: false);
        };
        round?.Cancel();
        round = null;
        libBlessingsList = null;
        StopFeedbacks();
        var fade = SceneFieldManager.GetInstance()?.GetFadingTransition();
        if (fade is not null) yield return Wait.While(fade.IsFadingIn);
        yield return Wait.Seconds(resetDelay);

        OnReset?.Invoke();
        ultimateSkillCinematicController?.ForceStop();
        DestroyUnitIfNeeded();
        currentUnitResurrecting.Clear();
        battleRecorder?.Restart(battleConfig.battleToken);
        battleCustomBlessings.Clear();
        foreach (var side in playerControllers) side.Restart();
        ComeNearerToFew();
        SetupBlessings(battleConfigData);
        battle.StartWave();
        ShowAuras();
        GiveInitialEnergy();
        OnStartWaveEvent?.Invoke();
        yield return EverybodyIsReady();

        battleEndRegistered = false;
        SetBattleTimer();
        battleScriptRunner!.Restart();
        battle.Restart(battleConfig.battleToken);
        ApplyPassiveEffects();
        yield return null;
        PlayIntro(playerControllers);
        SceneFieldManager.GetInstance()?.FadeOut();
        battleConfig.ResetBattleSpecificConfig();
        reviveCount = 0;
        // Each try is reported when it ends, so each has to begin, too.
        if (!battleConfig.offlineMode) TrackingManager.TrackBattleStatus(TrackingManager.MISSION_STATUS.STARTED, battleConfig, 0);
        battleConfig.TrackBattle();
    }

    public override bool SaveReplay(string message, bool immediate)
    {
        if (battleRecorder is null) return false;
        if (message != "") battleRecorder.AddEvent(message);
        if (immediate) return battleRecorder.RequestSaveImmediately();
        battleRecorder.RequestSaveAtEnd();
        return true;
    }

    public void RecordCurrentPlayerUnitAction(SlotSelecter? unit, int action, SlotSelecter? target) => battleRecorder?.AddAction(unit, action, target);

    /// <summary>What every end without a winner does.</summary>
    void EndBlock(TrackingManager.MISSION_STATUS reason)
    {
        RegisterEnd(OpenForfeit);
        foreach (var side in playerControllers) side.SetIsTurn(false);
        humanController?.WithdrawChoices();
        Hud?.SetPreventAutoButtonPressForBattle(false);
        Hud?.SetPreventAutoButtonPress(false);
        Hud?.SetPreventPlayerAction(false);
        round?.Cancel();
        currentRoutine?.Stop();
        currentRoutine = null;
        StopFighting(reason);
        battleConfig.InvokeOnBattleLostCallback();
        // Whoever runs the steps goes on.
        if (battleConfig.isTutorialStep) wayOn = null;
    }
}
