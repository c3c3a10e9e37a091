using System.Collections;

namespace TinAndThread;

/// <summary>
/// Runs a battle of any kind, and alone knows its way: it is loaded, somebody wins or gives up, and the result leads out of it. The kinds fill in
/// the steps. The screens over a battle talk to it through this.
/// </summary>
public abstract class AbstractBattleRunner : Component, ISceneStage<BattleLaunchConfig>, IBackTarget
{
    /// <summary>So often a unit may act in one turn, whatever its skills grant it.</summary>
    public const int MostActionsInARow = 20;

    protected BattleLaunchConfig battleConfig = null!;
    BasePopup? resultPopup;

    /// <summary>Nobody fights yet, or somebody has won, lost or left: whatever else would end the battle comes too late.</summary>
    protected bool battleEndRegistered = true;

    /// <summary>Where the way leads when something fails on it; none while everybody fights.</summary>
    protected Action? wayOn;

    public void Launch(BattleLaunchConfig content) => LoadBattle(content);
    public abstract void OnReturnButton();

    public void LoadBattle(BattleLaunchConfig battleConfig)
    {
        this.battleConfig = battleConfig;
        Load(Loading());
    }

    /// <summary>Behind the closed curtain.</summary>
    public void RestartBattle() => Load(ResetBattle());

    /// <summary>Both end with the first moment of the fight.</summary>
    protected abstract IEnumerator Loading();
    protected abstract IEnumerator ResetBattle();

    /// <summary>The battle is over in some way: no pause and no retry any more.</summary>
    public bool IsEndRegistered() => battleEndRegistered;

    public void ForfeitBattle()
    {
        if (ForceLoose(TrackingManager.MISSION_STATUS.ABANDONED)) OpenForfeit();
    }

    /// <summary>Who gets no other try goes on with this one.</summary>
    public void RetryBattle()
    {
        if (battleEndRegistered) return;
        if (battleConfig.restartBattle is not null && BattleNetworkHelper.WhyNot(battleConfig.battle) is { } reason) GenericErrorPopup.ShowError("ERROR_START_BATTLE_TITLE", reason);
        else if (ForceLoose(TrackingManager.MISSION_STATUS.ABANDONED)) StartBattle(OpenForfeit);
    }

    /// <summary>Begins the same battle anew, also after its end.</summary>
    public void StartBattle(Action failed) => battleConfig.StartBattle(error =>
    {
        if (error is null)
        {
            if (SceneFieldManager.GetInstance()?.GetFadingTransition() is { } curtain)
            {
                curtain.SetTransitionAnimation(AnimatedTransition.SCENE_TRANSITION);
                curtain.Transition(autoFadeOut: false, showText: false);
            }
            resultPopup.OrNull()?.ForceClose();
            RestartBattle();
            return;
        }
        failed();
        GenericErrorPopup.ShowError("ERROR_START_BATTLE_TITLE", error);
    });

    /// <summary>Each part of the way ends whatever ran before, and says first where it leads when it fails.</summary>
    void Go(IEnumerator steps, Action wayOn)
    {
        (battleEndRegistered, this.wayOn) = (true, wayOn);
        StopRoutines();
        StartRoutine(steps);
    }

    protected void Load(IEnumerator steps)
    {
        KeepScreenAwake(true);
        Go(BeginAfter(steps), CallOff);
    }

    IEnumerator BeginAfter(IEnumerator steps)
    {
        battleConfig.TrackBattle();
        yield return steps;
        Report(TrackingManager.MISSION_STATUS.STARTED);
        StartMusic();
        SceneFieldManager.GetInstance()?.FadeOut();
        (battleEndRegistered, wayOn) = (false, null);
    }

    /// <summary>It never began.</summary>
    void CallOff()
    {
        BattleNetworkHelper.CallOff(battleConfig);
        GoHome();
    }

    protected static IWait CurtainClosed() => Wait.While(static () => SceneFieldManager.GetInstance()?.GetFadingTransition().IsFadingIn() == true);

    /// <summary>Somebody has won.</summary>
    protected void End(bool isWon)
    {
        if (battleEndRegistered) return;
        var hasResult = !battleConfig.offlineMode && (isWon || !battleConfig.isTutorialStep);
        BattleResultScreen.NavigationData? result = null;
        Go(Steps(), hasResult ? () => OpenResult(result) : GoHome);

        IEnumerator Steps()
        {
            // Before anybody cheers: a window that closes meanwhile takes nothing away.
            if (hasResult) result = Settle(isWon);
            ClosePauseMenu();
            Report(isWon ? TrackingManager.MISSION_STATUS.COMPLETED : TrackingManager.MISSION_STATUS.FAILED);
            yield return isWon ? OnPlayerWin() : OnPlayerLose();
            if (!isWon) battleConfig.InvokeOnBattleLostCallback();
            // Else when the winner leaves his result.
            else if (!hasResult) battleConfig.InvokeOnBattleWonCallback();
            if (hasResult) OpenResult(result);
            // Whoever has begun the battle goes on.
            else wayOn = null;
        }
    }

    /// <summary>Books the end, and answers what the result shows; none when it can't be booked.</summary>
    protected abstract BattleResultScreen.NavigationData? Settle(bool isWon);

    /// <summary>What is seen before the result comes.</summary>
    protected abstract IEnumerator OnPlayerWin();
    protected abstract IEnumerator OnPlayerLose();

    /// <summary>Ends the battle without a winner. True when a result follows.</summary>
    protected bool ForceLoose(TrackingManager.MISSION_STATUS reason)
    {
        if (battleEndRegistered) return false;
        Go(Steps(), OpenForfeit);
        return !battleConfig.isTutorialStep;

        IEnumerator Steps()
        {
            EndBlock();
            ClosePauseMenu();
            Report(reason);
            battleConfig.InvokeOnBattleLostCallback();
            // Whoever runs the steps goes on.
            if (battleConfig.isTutorialStep) wayOn = null;
            yield break;
        }
    }

    /// <summary>Everybody stops where he is.</summary>
    protected abstract void EndBlock();
    public abstract void ClosePauseMenu();

    void Report(TrackingManager.MISSION_STATUS status)
    {
        if (!battleConfig.offlineMode) TrackingManager.TrackBattleStatus(status, battleConfig, CurrentWave);
    }

    protected abstract int CurrentWave { get; }

    public void OpenForfeit() => OpenResult(new(battleConfig, BattleResultScreen.NavigationData.Result.FORFEIT));

    /// <param name="data">None when the end could not be booked: the player hears that it has cost him nothing.</param>
    public void OpenResult(BattleResultScreen.NavigationData? data)
    {
        wayOn = GoHome;
        // A lesson begins anew by itself: the result would flash up behind the closing curtain.
        if (SceneFieldManager.IsSceneLoading) return;
        // Whatever the player reads or is asked now comes too late, and would lie in his way out.
        while (MenuManager.GetInstance()?.ActivePopup is { } open) open.ForceClose();
        KeepScreenAwake(false);
        if (data is null)
        {
            BattleNetworkHelper.CallOff(battleConfig);
            GenericErrorPopup.ShowError("BATTLE_UNBOOKED_TITLE", "BATTLE_UNBOOKED_TEXT");
            return;
        }
        data.battleRunner = this;
        resultPopup = PopupManager.OpenPopup<BasePopup>(data, betweenInit: popup => popup.AddOnCloseCallback(() => resultPopup = null));
    }

    static void GoHome() => SceneFieldManager.GetInstance()?.ForceBackScene(new(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: true);

    /// <summary>Whatever fails, nobody stays behind the curtain, or in a battle that is over.</summary>
    protected override void OnFrame()
    {
        if (wayOn is null || HasRoutines || SceneFieldManager.IsSceneLoading || MenuManager.GetInstance()?.ActivePopup is not null || AdsManager.GetInstance()?.IsAdPlaying == true) return;
        (var next, wayOn) = (wayOn, GoHome);
        next();
    }

    /// <summary>While there is something to watch, unless the player wants to save power.</summary>
    public static void KeepScreenAwake(bool keeps) => World.Current.Screen.StaysAwake = keeps && UserHelper.GetBattleSaveScreen();

    void StartMusic()
    {
        if (battleConfig.loadMusic) SoundManager.GetInstance()?.PlayMusic(battleConfig.battle.music is { id.Length: > 0 } own ? own : GameManager.GetMusicConfig(MusicEnum.BATTLE_DEFAULT));
    }

    /// <summary>Films are made of turns; where there are none, nothing can be saved.</summary>
    public virtual bool MakesFilms => true;

    /// <summary>Notes an event in the record and asks for it to be saved, now or at the end. False when the disk refuses it now.</summary>
    public abstract bool SaveReplay(string message, bool immediate);
}
