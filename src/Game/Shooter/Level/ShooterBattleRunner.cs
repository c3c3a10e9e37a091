using System.Collections;

namespace TinAndThread;

/// <summary>Brings a level of the shooter mode into the game: from the launch through pauses, retries and choices to the result.</summary>
public sealed class ShooterBattleRunner : AbstractBattleRunner
{
    /// <summary>Joy and grief are seen before the result comes.</summary>
    const float VictoryDelay = 2.2f, DefeatDelay = 2;

    readonly ShooterPause pause;
    readonly CustomLaunchDialogFeedback words = new();
    SceneObject? stage;

    public ShooterBattleRunner() => pause = new(this);

    BattleData battleData => battleConfig.battle;
    public ShooterLevelManager? levelManager { get; private set; }

    [Template("scenes/shooter")]
    static SceneObject Scene()
    {
        var scene = NavigationScenes.Screens("Shooter");
        scene.Add(new SceneObject("Runner", new ShooterBattleRunner()));
        return scene;
    }

    protected override IEnumerator Loading()
    {
        battleConfig.PreloadAssets();
        yield return Wait.Until(battleConfig.IsReady);
        var level = new ShooterLevelManager(battleData.levelStructure!, battleData.fixedRandomSeedValue != 0 ? battleData.fixedRandomSeedValue : battleConfig.battleToken, battleConfig.currentLoop);
        level.InstantiatePlayableCharacters(Squad, battleConfig.playerWaveList[0].units);
        Begin(level);
        yield return Wait.Until(() => stage!.Get<ShooterTheatre>()!.IsReady);
        level.StartGame();
    }

    protected override IEnumerator ResetBattle()
    {
        var isAuto = levelManager!.Control.IsAuto && UserHelper.GetAutoModeKeepForBattleSave();
        yield return CurtainClosed();
        stage?.Destroy();
        yield return null;
        yield return Loading();
        levelManager.Control.IsAuto = isAuto;
    }

    /// <summary>The first wave of the hangar holds the guns of the airship; who has only one wave sends that one.</summary>
    IReadOnlyList<PlayableUnitConfig?> Squad => battleConfig.playerWaveList[Math.Min(1, battleConfig.playerWaveList.Count - 1)].units;

    void Begin(ShooterLevelManager level)
    {
        levelManager = level;
        if (battleData.levelStructure!.Blessings is { } pool && !battleConfig.offlineMode)
        {
            var choice = new BlessingChoiceHandler(level, pool);
            choice.SetInitialAmount(0);
            level.ChoiceWanted = () => After(0.9f, choice.ShowBlessingChoice);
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
        if (levelManager is { CurrentState: ShooterLevelManager.GameState.End } level) End(level.IsWon);
        base.OnFrame();
    }

    protected override int CurrentWave => levelManager!.CurrentStepIndex;

    protected override IEnumerator OnPlayerWin() { yield return Wait.Seconds(VictoryDelay); }
    protected override IEnumerator OnPlayerLose() { yield return Wait.Seconds(DefeatDelay); }

    /// <summary>The steps that were done still pay.</summary>
    protected override BattleResultScreen.NavigationData? Settle(bool isWon)
    {
        if (!isWon) return BattleSettlement.Lose(battleConfig, CurrentWave, levelManager!.StepCount);
        // Only the player's own: a level may bring others.
        var fallen = levelManager!.Players.Where(static toy => toy is { IsDead: true, IsGuest: false }).Select(static toy => toy.Stats.UnitConfig).ToHashSet();
        var squad = Squad.OfType<PlayableUnitConfig>().ToList();
        return BattleSettlement.Win(battleConfig, 0, Ids(squad), Ids(squad.Where(toy => !fallen.Contains(toy))));

        static List<int> Ids(IEnumerable<PlayableUnitConfig> toys) => [.. toys.Select(static toy => toy.unitData!.internalId)];
    }

    protected override void EndBlock() => levelManager!.ForfeitBattle();
    public override void ClosePauseMenu() => pause.Close();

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
