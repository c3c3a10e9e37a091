namespace TinAndThread;

/// <summary>Pause, speed and the time limit.</summary>
public partial class BattleRunner
{
    /// <summary>Of the game, before the battle; -1 = not taken.</summary>
    float previousTimeScale = -1;

    /// <summary>Of pauses and cut-ins, and of the player's choice; the game runs at their product.</summary>
    float globalTimeScale = 1, battleTimeScale = 1, beforePauseTimeScale = 1;
    BasePopup? pausePopup;

    /// <summary>In seconds: -1 = no limit, 0 = it has run out.</summary>
    int battleTimer = -1;
    float battleStartTime, battleCurTime;

    public float GetTimeScale() => globalTimeScale;
    public float GetBattleTimeScale() => battleTimeScale;

    public void SetTimeScale(float timeScale)
    {
        globalTimeScale = timeScale;
        SetTimeScale();
    }

    public void SetBattleTimeScale(float speed)
    {
        battleTimeScale = speed;
        SetTimeScale();
    }

    public void SetTimeScale() => Clock.Scale = globalTimeScale * battleTimeScale;

    public void OpenPauseMenu()
    {
        if (battleEndRegistered || battle is null || pausePopup is not null) return;
        if (PopupManager.OpenPopup<BasePopup>(new BattlePauseData(battleConfig, this), betweenInit: popup => popup.AddOnCloseCallback(StopPauseTime)) is not { } opened) return;
        SetPauseTime(opened);
        KeepScreenAwake(false);
    }

    public override void ClosePauseMenu() => pausePopup.OrNull()?.OnReturnButton();

    /// <summary>The battle stands still while the popup is open; who opens it calls <see cref="StopPauseTime"/> when it closes.</summary>
    public void SetPauseTime(BasePopup popup)
    {
        if (pausePopup is null) beforePauseTimeScale = globalTimeScale;
        pausePopup = popup;
        SetTimeScale(0);
    }

    public void StopPauseTime()
    {
        if (pausePopup is null) return;
        pausePopup = null;
        SetTimeScale(beforePauseTimeScale);
        KeepScreenAwake(true);
    }

    public void SetPausePopup(BasePopup popup) => pausePopup = popup;

    /// <summary>Seconds left; -1 without a limit.</summary>
    public int GetCurrentBattleTimer() =>
        battleTimer <= 0 || battleStartTime == 0 ? Math.Max(-1, battleTimer) : (int)(battleStartTime - battleCurTime + battleTimer);

    /// <summary>Since the side was beaten nobody could fight: that time comes back with it.</summary>
    void GiveTimeBack()
    {
        if (battleStartTime > 0) battleStartTime += (float)Clock.RealTime - battleCurTime;
    }

    /// <summary>Real time counts, pauses included.</summary>
    void CheckTimer()
    {
        // Who has struck the last blow in time has won, though he hasn't cheered yet.
        if (battleEndRegistered || battleStartTime <= 0 || battleTimer <= 0 || IsBattleOver()) return;
        battleCurTime = (float)Clock.RealTime;
        if (battleCurTime - battleStartTime <= battleTimer) return;
        battleTimer = 0;
        if (ForceLoose(TrackingManager.MISSION_STATUS.TIME_OUT)) OpenResult(new(battleConfig, BattleResultScreen.NavigationData.Result.TIMEOUT) { standing = GetBattlePlayerUnitIds().Alive });
    }
}
