using BattleLib;

namespace TinAndThread;

/// <summary>A battle with the player's own teams or with lent units. It ends with a victory, or with a defeat that need not be made good.</summary>
public sealed class TutorialBattleRunner : TutorialStepRunner
{
    const int OfflineToken = 123456789;

    bool isWon;

    TutorialBattleStepData Step => (TutorialBattleStepData)stepData;

    public override void Start(TutorialStepData stepData)
    {
        isWon = false;
        base.Start(stepData);
        if (stepData is not TutorialBattleStepData)
        {
            GiveUp("it says no battle.");
            return;
        }
        LaunchBattle(tryAgain: false);
        // However he came out of it.
        EndWhen(static () => !SceneFieldManager.IsSceneLoading && SceneFieldManager.GetInstance()?.CurrentSceneType != SceneType.BATTLE);
    }

    /// <summary>Nobody can go on without them.</summary>
    bool GivesFirstToys => stepData is TutorialBattleStepData { IsFTUE: true, restartOnLost: true, offlineBattle: false };

    /// <summary>Whose first battle couldn't begin or end finds himself at the title, and his next tap begins it anew.</summary>
    public override void End()
    {
        if (isWon || state != TutorialStepState.STARTED || !GivesFirstToys)
        {
            base.End();
            return;
        }
        state = TutorialStepState.FINISHED;
        TutorialStepHelper.GetInstance()!.Reset();
        FtueManager.GetInstance()!.isRunning = false;
        SceneFieldManager.GetInstance()!.OpenSplashScene();
    }

    void LaunchBattle(bool tryAgain)
    {
        var waves = Step.usePlayerTeam ? PlayerWaves() : Step.waves.Select(wave => new PlayableWaveReadOnly([.. wave.units]));
        var config = new BattleLaunchConfig(Step.battle, [.. waves], OfflineToken, canRetry: () => Step.restartOnLost, restartBattle: null)
        {
            offlineMode = Step.offlineBattle, isTutorialStep = Step.IsFTUE, beginsAnewWhenLost = Step.restartOnLost,
        };
        if (!Step.offlineBattle) config.battleToken = RandomHelper.GetNext();
        config.AddOnWinCallback(OnBattleWon);
        config.AddOnLooseCallback(OnBattleLost);

        var scenes = SceneFieldManager.GetInstance()!;
        if (!tryAgain && Step.requireNavigationPopBack && scenes.CanGoBack) scenes.NavigationPopBack();
        scenes.StartBattle(config, needOneOnHistory: !Step.offlineBattle);
    }

    void OnBattleWon()
    {
        isWon = true;
        if (Step.offlineBattle) LeadOut();
        else End();
    }

    void OnBattleLost()
    {
        if (Step.restartOnLost) LaunchBattle(tryAgain: true);
        // Else he sees his result first.
        else if (Step.offlineBattle || Step.IsFTUE) LeadOut();
    }

    /// <summary>Where no result does it. The next step waits for the scene.</summary>
    void LeadOut()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.ForceBackScene(scenes.NavigationHistories.LastOrDefault(static entry => entry is { isMenu: true, sceneType: not SceneType.BATTLE }) ?? new(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: false);
        End();
    }

    IEnumerable<PlayableWaveReadOnly> PlayerWaves()
    {
        var count = GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(Step.battle.mode)?.numberWavePlayer ?? 1;
        for (var slot = 0; slot < count; slot++) yield return PlayerWave(slot);
    }

    /// <summary>A saved team of another size gives way to the step's units, as far as the player owns them. One that names nobody leaves it alone.</summary>
    PlayableWaveReadOnly PlayerWave(int slot)
    {
        var (teams, owned) = (UserInfo.Get()!.GetTeamManager(), UserInfo.Get()!.GetUnitManager());
        var units = teams.GetOrCreateDefaultTeam(slot) ?? [];
        var named = Step.waves.ElementAtOrDefault(slot)?.units ?? [];
        PlayableUnitConfig[] wanted = [.. named.OfType<PlayableUnitConfig>().Select(unit => owned.GetUnitConfig(unit.unitData!)).OfType<PlayableUnitConfig>().OrderBy(static unit => unit.unitData!.positionPriority)];
        if (wanted.Length > 0 && named.Count != units.Count(static unit => unit is not null)) teams.GetTeamWithSlot(slot, TeamType.DEFAULT)!.SetTeam(units = [.. wanted]);
        foreach (var unit in units) unit?.BattleStarted();
        return new PlayableWaveReadOnly(units);
    }
}
