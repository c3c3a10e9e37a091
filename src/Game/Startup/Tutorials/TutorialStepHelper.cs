using System.Collections;

namespace TinAndThread;

/// <summary>Starts and ends single steps: goes to the screen a step needs, waits until it is settled, and lets the step's runner begin.</summary>
public sealed class TutorialStepHelper : Singleton<TutorialStepHelper>
{
    const float PauseAfterPopup = 0.5f;

    readonly Dictionary<TutorialStepType, TutorialStepRunner> runners = new()
    {
        [TutorialStepType.DIALOG] = new TutorialDialogRunner(),
        [TutorialStepType.TIMELINE] = new TutorialTimelineRunner(),
        [TutorialStepType.WAIT_GACHA] = new TutorialWaitGachalRunner(),
        [TutorialStepType.CINEMATIC] = new TutorialCinematicRunner(),
        [TutorialStepType.POPUP] = new TutorialPopupRunner(),
        [TutorialStepType.UNIT_DETAIL] = new TutorialUnitDetailRunner(),
        [TutorialStepType.FX] = new TutorialFxRunner(),
        [TutorialStepType.SCRIPT] = new TutorialScriptRunner(),
        [TutorialStepType.BATTLE] = new TutorialBattleRunner(),
        [TutorialStepType.WAIT_SKILLUP] = new TutorialWaitLevelUpRunner(),
        [TutorialStepType.MINIGAME] = new TutorialMinigameRunner(),
        [TutorialStepType.FORCE_ACTION] = new TutorialForceActionRunner(),
    };

    TutorialStepRunner? runner;
    TutorialStepData? stepData;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;

    /// <summary>Buttons of the chest at home are pressed as all others are.</summary>
    public TutorialStepRunner? FindRunner(TutorialStepData currentStep) => runners.GetValueOrDefault(
        currentStep.stepDataType is TutorialStepType.IDLE_BUTTON or TutorialStepType.IDLE_COLLECT_BUTTON ? TutorialStepType.FORCE_ACTION : currentStep.stepDataType);

    public void RunStep(TutorialStepData stepData)
    {
        this.stepData = stepData;
        runner = FindRunner(stepData);
        if (!stepData.IsFTUE) TutorialManager.GetInstance()!.OnStepStarted(stepData);
        StartRoutine(StartWhenSettled(stepData));
    }

    public void TryBeginFTUEStep(TutorialStepData stepData)
    {
        this.stepData = stepData;
        if (stepData.additionalParams.Exists(entry => entry.name == "BypassConditionUnitOwned" && UserInfo.Get()?.GetUnitManager().GetUnitConfig(entry.intData) is not null))
            OnStepFinished();
        else StartRoutine(NavigateAndRun(stepData));
    }

    public void OnStepFinished()
    {
        var ended = stepData;
        (stepData, runner) = (null, null);
        if (ended?.IsFTUE == true) FtueManager.GetInstance()!.OnStepEnded();
        else if (ended is not null) TutorialManager.GetInstance()!.NextStep();
    }

    public bool IsStepRunning => stepData is not null;
    public void ForceEnd() => runner?.ForceEnd();
    public void Reset() => (stepData, runner) = (null, null);

    /// <summary>Ends the running step later, unless another one runs by then.</summary>
    public void EndDelay(float time)
    {
        var delayed = stepData;
        After(time, () => { if (stepData == delayed) runner?.End(); });
    }

    /// <summary>Ends the running step as soon as that is so, unless another one runs by then.</summary>
    public void EndWhen(Func<bool> isOver)
    {
        var waiting = stepData;
        StartRoutine(Wait());

        IEnumerator Wait()
        {
            while (stepData == waiting && !isOver()) yield return null;
            if (stepData == waiting) runner?.End();
        }
    }

    /// <summary>Goes on with the running step as soon as no popup is open.</summary>
    public void WaitForPopupClose(Action next)
    {
        if (!IsPopupOpen) next();
        else StartRoutine(WaitForClose());

        IEnumerator WaitForClose()
        {
            var waiting = stepData;
            while (IsPopupOpen)
            {
                while (IsPopupOpen) yield return null;
                yield return Wait.Seconds(PauseAfterPopup);
            }
            if (stepData == waiting) next();
        }
    }

    static bool IsPopupOpen => MenuManager.GetInstance()?.IsPopupActive == true;

    IEnumerator StartWhenSettled(TutorialStepData step)
    {
        while (SceneFieldManager.IsSceneLoading) yield return null;
        if (step.waitForTransitionComplete)
        {
            if (step.additionalDelay > 0) yield return Wait.Seconds(step.additionalDelay);
            while (Scenes.IsFadingInOrActive) yield return null;
        }
        if (stepData != step) yield break;
        if (runner is not null) runner.Start(step);
        else
        {
            Log.Error($"The step {step.stepName} cannot be played: nothing plays steps of the kind {step.stepDataType}.");
            OnStepFinished();
        }
    }

    /// <summary>The page of a toy needs to know which.</summary>
    static NavigationLayerData EntryOf(ScreenType menu, TutorialStepData step) =>
        menu == ScreenType.UNIT_DETAIL && step.GetParams("UnitId") is { intData: var toy } && UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy) is { } unit
            ? new UnitDetailMenuData(unit) : new NavigationLayerData(SceneType.MENU, menu == ScreenType.UNIT_DETAIL ? ScreenType.UNIT_LIST : menu);

    IEnumerator NavigateAndRun(TutorialStepData step)
    {
        if (step.NavData is { } target)
        {
            // A screen without a scene is one of the menus.
            var scene = target is { sceneType: SceneType.NOTHING, menuType: not ScreenType.NOTHING } ? SceneType.MENU : target.sceneType;
            if (scene is SceneType.MENU or SceneType.SPLASH) yield return StartRoutine(GoToScene(scene));
            if (scene == SceneType.MENU) yield return StartRoutine(GoToMenu(target.menuType, step));
        }
        if (stepData == step) RunStep(step);
    }

    static IEnumerator GoToScene(SceneType scene)
    {
        if (Scenes.CurrentNavigationData?.sceneType == scene) yield break;
        if (scene == SceneType.MENU) Scenes.OpenMenuScene();
        else Scenes.OpenSplashScene();
        yield return null;
        while (SceneFieldManager.IsSceneLoading) yield return null;
    }

    /// <summary>From the home page, as the player would.</summary>
    static IEnumerator GoToMenu(ScreenType menu, TutorialStepData step)
    {
        while (SceneFieldManager.IsMenuWaitingToBeReadyAndActionUnlocked()) yield return null;
        if (menu == ScreenType.NOTHING || Scenes.CurrentNavigationData?.screenType == menu) yield break;
        Scenes.ForceBackMenu(ScreenType.HOME, needTransition: false);
        if (menu != ScreenType.HOME) MenuLoader.GetInstance()!.OpenMenu(EntryOf(menu, step));
        yield return null;
        // Until it is covered, the old page is still there.
        while (Scenes.IsFadingInOrActive || SceneFieldManager.IsMenuWaitingToBeReadyAndActionUnlocked()) yield return null;
    }
}
