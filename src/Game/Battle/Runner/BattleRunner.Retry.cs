using System.Collections;

namespace TinAndThread;

/// <summary>The end without a winner, and the reset in place.</summary>
public partial class BattleRunner
{
    protected override void EndBlock()
    {
        foreach (var side in playerControllers) side.SetIsTurn(false);
        humanController?.WithdrawChoices();
        // Nobody talks over the result.
        battleScriptRunner?.Restart();
        Hud?.SetPreventAutoButtonPressForBattle(false);
        Hud?.SetPreventAutoButtonPress(false);
        Hud?.SetPreventPlayerAction(false);
        round?.Cancel();
        SetBattleTimeScale(1);
        // Running away heals nobody.
        if (IsInCastle && !battleConfig.offlineMode) EndCastleBattle(isVictory: false);
    }

    protected override IEnumerator ResetBattle()
    {
        BeginAnew();
        libBlessingsList = null;
        yield return CurtainClosed();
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

        SetBattleTimer();
        battleScriptRunner!.Restart();
        battle.Restart(battleConfig.battleToken);
        ApplyPassiveEffects();
        yield return null;
        reviveCount = 0;
        PlayIntro(playerControllers);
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
}
