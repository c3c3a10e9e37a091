using System.Collections;

namespace TinAndThread;

/// <summary>Brings a level of the shooter mode into the game: from the launch through pauses, retries and choices to the result.</summary>
public sealed class ShooterBattleRunner : AbstractBattleRunner
{
    /// <summary>Joy and grief are seen before the result comes.</summary>
    const float VictoryDelay = 2.2f, DefeatDelay = 2;

    readonly ShooterPause pause;
    readonly CustomLaunchDialogFeedback words = new();
    BattleData battleData = null!;
    SceneObject? stage;
    bool isOver;

    public ShooterBattleRunner() => pause = new(this);

    public ShooterLevelManager? levelManager { get; private set; }

    [Template("scenes/shooter")]
    static SceneObject Scene()
    {
        var scene = NavigationScenes.Screens("Shooter");
        scene.Add(new SceneObject("Runner", new ShooterBattleRunner()));
        return scene;
    }

    public override void LoadBattle(BattleLaunchConfig battleConfig)
    {
        (this.battleConfig, battleData) = (battleConfig, battleConfig.battle);
        StartRoutine(Loading());
    }

    IEnumerator Loading()
    {
        KeepScreenAwake(true);
        battleConfig.PreloadAssets();
        battleConfig.TrackBattle();
        if (!battleConfig.offlineMode) TrackingManager.TrackBattleStatus(TrackingManager.MISSION_STATUS.STARTED, battleConfig, 0);
        yield return Wait.Until(battleConfig.IsReady);
        var level = new ShooterLevelManager(battleData.levelStructure!, battleData.fixedRandomSeedValue != 0 ? battleData.fixedRandomSeedValue : battleConfig.battleToken, battleConfig.currentLoop);
        try { level.InstantiatePlayableCharacters(Squad, battleConfig.playerWaveList[0].units); }
        catch (InvalidDataException fault)
        {
            Log.Error(fault.Message);
            SceneFieldManager.GetInstance()?.FadeOut();
            SceneFieldManager.GetInstance()!.NavigationGoBack();
            yield break;
        }
        Begin(level);
        yield return Wait.Until(() => stage!.Get<ShooterTheatre>()!.IsReady);
        level.StartGame();
        SceneFieldManager.GetInstance()?.FadeOut();
        StartMusic();
    }

    /// <summary>The first wave of the hangar holds the guns of the airship; who has only one wave sends that one.</summary>
    IReadOnlyList<PlayableUnitConfig?> Squad => battleConfig.playerWaveList[Math.Min(1, battleConfig.playerWaveList.Count - 1)].units;

    void Begin(ShooterLevelManager level)
    {
        (levelManager, isOver) = (level, false);
        if (battleData.levelStructure!.Blessings is { } pool && !battleConfig.offlineMode)
        {
            var choice = new BlessingChoiceHandler(level, pool);
            choice.SetInitialAmount(0);
            level.ChoiceWanted = () => After(0.9f, () =>
            {
                // Whoever has given up meanwhile buys nothing.
                if (level.CurrentState == ShooterLevelManager.GameState.BlessingChoice) choice.ShowBlessingChoice();
            });
        }
        stage = ShooterTheatre.Make(level);
        stage.Add(ShooterGUIManager.Make(stage.Get<ShooterTheatre>()!, OpenPauseMenu).Object);
        if (!battleConfig.offlineMode && UserInfo.Get()?.GetBattleHistoryManager().IsBattleCompleted(battleData.internalId) == false) level.News.StepStarted += words.OnStepStarted;
        if (battleData.GetMiniGameConfigOverride() is BrickMinigameConfigOverride bricks) stage.Add(ShooterBricks.Make(level, bricks, OpenPauseMenu));
        stage.Add(new SceneObject("Sounds", new ShooterSounds(level)));
        Object.Add(stage);
        foreach (var blessing in battleConfig.BlessingToAdds?.FirstOrDefault() ?? []) level.OnBlessingSelectedCallback(blessing);
    }

    protected override void OnFrame()
    {
        if (isOver || levelManager is not { CurrentState: ShooterLevelManager.GameState.End } level) return;
        isOver = true;
        BattleResultScreen.NavigationData? result = null;
        // First of all: whatever fails meanwhile, the player isn't kept here.
        After(level.IsWon ? VictoryDelay : DefeatDelay, () => LeadOn(() => Show(level.IsWon, result)));
        // Before anybody cheers: a window that closes meanwhile takes nothing away.
        if (HasResult(level.IsWon)) result = Settle(level);
        pause.Close();
        if (!battleConfig.offlineMode)
            TrackingManager.TrackBattleStatus(level.IsWon ? TrackingManager.MISSION_STATUS.COMPLETED : TrackingManager.MISSION_STATUS.FAILED, battleConfig, level.CurrentStepIndex);
    }

    bool HasResult(bool isWon) => !battleConfig.offlineMode && (isWon || !battleConfig.isTutorialStep);

    void Show(bool isWon, BattleResultScreen.NavigationData? result)
    {
        if (!isWon) battleConfig.InvokeOnBattleLostCallback();
        else if (battleConfig.offlineMode) battleConfig.InvokeOnBattleWonCallback();
        if (HasResult(isWon)) ShowEnd(isWon, result);
    }

    /// <summary>The steps that were done still pay.</summary>
    BattleResultScreen.NavigationData? Settle(ShooterLevelManager level)
    {
        if (!level.IsWon) return BattleSettlement.Lose(battleConfig, level.CurrentStepIndex, level.StepCount);
        var squad = level.Players.Where(static toy => toy.Stats.UnitConfig is PlayableUnitConfig && !toy.IsGuest).ToList();
        return BattleSettlement.Win(battleConfig, 0, Ids(squad), Ids(squad.Where(static toy => !toy.IsDead)));

        static List<int> Ids(IEnumerable<ShooterCharacter> toys) => [.. toys.Select(static toy => toy.Stats.UnitConfig!.GetUnitData()!.internalId)];
    }

    public override bool IsEndRegistered() => isOver || levelManager is null or { CurrentState: ShooterLevelManager.GameState.End };

    public override void ForfeitBattle()
    {
        if (IsEndRegistered()) return;
        LeadOn(() =>
        {
            GiveUp();
            if (!battleConfig.isTutorialStep) OpenForfeit();
        });
    }

    public override void RestartBattle() => StartRoutine(Restarting());

    IEnumerator Restarting()
    {
        isOver = true;
        var isAuto = levelManager!.Control.IsAuto && UserHelper.GetAutoModeKeepForBattleSave();
        if (SceneFieldManager.GetInstance()?.GetFadingTransition() is { } fade) yield return Wait.While(fade.IsFadingIn);
        stage?.Destroy();
        yield return null;
        yield return Loading();
        levelManager.Control.IsAuto = isAuto;
    }

    protected override void GiveUp()
    {
        isOver = true;
        levelManager!.ForfeitBattle();
        pause.Close();
        if (!battleConfig.offlineMode) TrackingManager.TrackBattleStatus(TrackingManager.MISSION_STATUS.ABANDONED, battleConfig, levelManager.CurrentStepIndex);
        battleConfig.InvokeOnBattleLostCallback();
    }

    public override bool MakesFilms => false;
    public override bool SaveReplay(string message, bool immediate) => false;

    public override void OnReturnButton() => OpenPauseMenu();

    public void OpenPauseMenu()
    {
        if (!IsEndRegistered() && levelManager!.CurrentState != ShooterLevelManager.GameState.BlessingChoice) pause.Open(battleConfig);
    }

    protected override void OnDestroyed()
    {
        pause.StopPauseTime();
        battleConfig?.ReleaseAssets();
        KeepScreenAwake(false);
    }
}
