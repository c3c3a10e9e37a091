namespace TinAndThread;

/// <summary>Runs a battle of any kind. The screens over a battle talk to it through this.</summary>
public abstract class AbstractBattleRunner : Component, ISceneStage<BattleLaunchConfig>, IBackTarget
{
    /// <summary>So often a unit may act in one turn, whatever its skills grant it.</summary>
    public const int MostActionsInARow = 20;

    protected BattleLaunchConfig battleConfig = null!;
    protected BasePopup? resultPopup;

    public void Launch(BattleLaunchConfig content) => LoadBattle(content);
    public abstract void OnReturnButton();

    public abstract void LoadBattle(BattleLaunchConfig battleConfig);
    public abstract void ForfeitBattle();

    /// <summary>The battle is over in some way: no pause and no retry any more.</summary>
    public abstract bool IsEndRegistered();

    /// <summary>Who gets no other try goes on with this one.</summary>
    public void RetryBattle()
    {
        if (IsEndRegistered()) return;
        if (battleConfig.restartBattle is not null && BattleNetworkHelper.WhyNot(battleConfig.battle) is { } reason)
        {
            GenericErrorPopup.ShowError("ERROR_START_BATTLE_TITLE", reason);
            return;
        }
        LeadOn(() =>
        {
            GiveUp();
            if (!battleConfig.isTutorialStep) StartBattle(OpenForfeit);
        });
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

    /// <summary>Behind the closed curtain.</summary>
    public abstract void RestartBattle();

    /// <summary>Ends the battle that runs, without a winner and without a result.</summary>
    protected abstract void GiveUp();

    public void OpenForfeit() => OpenResult(new(battleConfig, BattleResultScreen.NavigationData.Result.FORFEIT));

    public void OpenResult(BattleResultScreen.NavigationData data)
    {
        // A lesson begins anew by itself: the result would flash up behind the closing curtain.
        if (SceneFieldManager.IsSceneLoading) return;
        KeepScreenAwake(false);
        data.battleRunner = this;
        resultPopup = PopupManager.OpenPopup<BasePopup>(data, betweenInit: popup => popup.AddOnCloseCallback(() => resultPopup = null));
        if (resultPopup is null) Leave(data.result == BattleResultScreen.NavigationData.Result.VICTORY);
    }

    /// <summary>What follows on a winner. Without a result the end could not be booked: the player hears that it has cost him nothing.</summary>
    protected void ShowEnd(bool isWon, BattleResultScreen.NavigationData? result)
    {
        if (result is not null)
        {
            OpenResult(result);
            return;
        }
        BattleNetworkHelper.CallOff(battleConfig);
        if (IScreens.Current?.Insist("BATTLE_UNBOOKED_TITLE", "BATTLE_UNBOOKED_TEXT", () => Leave(isWon)) != true) Leave(isWon);
    }

    /// <summary>Where the end leads; home when that fails.</summary>
    protected void LeadOn(Action next)
    {
        try { next(); }
        catch (Exception fault)
        {
            Log.Error(fault, "The end of the battle could not be shown");
            Leave(isWon: false);
        }
    }

    /// <summary>Home, from a battle that is over and has no result to show.</summary>
    protected void Leave(bool isWon)
    {
        SceneFieldManager.GetInstance()?.ForceBackScene(new(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: true);
        if (isWon) battleConfig.InvokeOnBattleWonCallback();
    }

    /// <summary>While there is something to watch, unless the player wants to save power.</summary>
    public static void KeepScreenAwake(bool keeps) => World.Current.Screen.StaysAwake = keeps && UserHelper.GetBattleSaveScreen();

    public void StartMusic()
    {
        if (battleConfig.loadMusic) SoundManager.GetInstance()?.PlayMusic(battleConfig.battle.music is { id.Length: > 0 } own ? own : GameManager.GetMusicConfig(MusicEnum.BATTLE_DEFAULT));
    }

    /// <summary>Films are made of turns; where there are none, nothing can be saved.</summary>
    public virtual bool MakesFilms => true;

    /// <summary>Notes an event in the record and asks for it to be saved, now or at the end. False when the disk refuses it now.</summary>
    public abstract bool SaveReplay(string message, bool immediate);
}
