using System.Collections;

namespace TinAndThread;

/// <summary>
/// Leads through the first steps of the game, one after the other, from the first tap to the home page. A step that was running
/// when the game stopped runs again from its beginning.
/// </summary>
public sealed partial class FtueManager : Singleton<FtueManager>
{
    /// <summary>All steps are over. Only then may others step in.</summary>
    public bool isComplete;

    /// <summary>The steps are known, so that the game can begin.</summary>
    public bool isReady;

    /// <summary>The game has begun, and the steps still lead.</summary>
    public bool isRunning;

    List<TutorialStepData> ftueSteps = [];
    int currentStepIndex;
    bool isLoading;

    /// <summary>What waits for the account: the way home, or the pending step.</summary>
    bool shouldLeave, isWaitingForAccountLoading;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static User Account => User.GetInstance()!;

    TutorialStepData? Pending => ftueSteps.ElementAtOrDefault(currentStepIndex);

    public TutorialStepType GetCurrentFtueStepDataType() => Pending?.stepDataType ?? TutorialStepType.NONE;

    public void Activate()
    {
        (isRunning, shouldLeave, isComplete) = (true, false, UserHelper.IsFtueFinished());
        LoadCurrentStepIndex(resetCurrent: true);
        if (isComplete)
        {
            OnFtueComplete();
            return;
        }
        DLCManager.GetInstance()!.PreventPopupDisplay(true);
        PrepareNextStep();
    }

    /// <summary>The named step has begun or is over.</summary>
    public bool IsFinished(string stepName)
    {
        var saved = TutorialManager.GetInstance()?.GetCurrentFTUEStep();
        return ftueSteps.FindIndex(step => step.AssetName == stepName) <= ftueSteps.FindIndex(step => step.AssetName == saved);
    }

    public void OnStepBegan()
    {
        if (Pending is { } step) TutorialManager.GetInstance()!.TryToSaveCurrentFTUEStep(step);
    }

    public void OnStepEnded()
    {
        if (Pending is { } step) TrackingManager.TrackFtue(step, currentStepIndex);
        currentStepIndex++;
        PrepareNextStep();
    }

    public void OnFTUEBreak() => TutorialStepHelper.GetInstance()?.ForceEnd();

    public void ResetFtueStatus() => isRunning = isComplete = shouldLeave = isWaitingForAccountLoading = isReady = false;

    protected override void OnStarted()
    {
        this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], OnAccountLoaded, alsoLast: true);
        Account.LocalDataCleared += ResetFtueStatus;
        var content = DLCManager.GetInstance()!;
        content.OnDlcUpdateEnd += OnDlcUpdateEnd;
        content.OnDlcStepDownloadCompleted += LoadFTUEStepsWhenPossible;
        content.OnDlcUpdateStartPreparation += OnDlcUpdateStartPreparation;
    }

    void OnDlcUpdateStartPreparation() => (ftueSteps, isReady) = ([], false);

    void LoadFTUEStepsWhenPossible()
    {
        if (!isReady && DLCManager.GetInstance()!.IsTagDownloaded("data")) StartRoutine(LoadFTUESteps());
    }

    IEnumerator LoadFTUESteps()
    {
        if (isLoading) yield break;
        (isReady, isLoading) = (false, true);
        while (GameDataManager.Current is null) yield return null;
        ftueSteps = GameDataManager.Current.FtueStepListData.steps;
        (isLoading, isReady) = (false, true);
    }

    void LoadCurrentStepIndex(bool resetCurrent)
    {
        if (resetCurrent) currentStepIndex = 0;
        var saved = TutorialManager.GetInstance()?.GetCurrentFTUEStep();
        if (string.IsNullOrEmpty(saved)) return;
        var found = ftueSteps.FindIndex(step => step.stepName == saved);
        if (found >= 0) currentStepIndex = found;
    }

    /// <summary>New toys and a new level are shown first.</summary>
    void PrepareNextStep()
    {
        if (News is { } news) StartRoutine(Tell(news));
        else if (Pending is not { } step) Complete();
        else if (step.DlcName != "" && !DLCManager.GetInstance()!.IsTagDownloaded(step.DlcName)) StartRoutine(TransitionToDlc());
        else RunStep(step);
    }

    /// <summary>Once there is an account, if the step needs one.</summary>
    void RunStep(TutorialStepData step)
    {
        if (UserHelper.IsFtueFinished()) OnFtueComplete();
        else if (!step.IsLoginRequired || Account.IsAccountLoaded()) TutorialStepHelper.GetInstance()!.TryBeginFTUEStep(step);
        else
        {
            isWaitingForAccountLoading = true;
            Account.CheckAccount();
        }
    }

    static IScreenInterruption? News => new IScreenInterruption?[] { NewUnitsManager.GetInstance(), LevelUpPopupManager.GetInstance() }.FirstOrDefault(news => news?.IsWaiting == true);

    /// <summary>Not on the title: from there the way leads home.</summary>
    IEnumerator Tell(IScreenInterruption news)
    {
        if (Scenes.CurrentSceneType == SceneType.SPLASH) Scenes.OpenMenuScene();
        yield return null;
        while (SceneFieldManager.IsSceneLoading || Scenes.IsFadingInOrActive || Scenes.GetCurrentMenu<Homepage>() is { } home && (home.AreActionsLocked || !home.IsReadyForDisplay))
            yield return null;
        news.Run();
        while (news.IsRunning || MenuManager.GetInstance()?.IsPopupActive == true) yield return null;
        PrepareNextStep();
    }

    void OnAccountLoaded(AccountLoadedNotification loaded)
    {
        if (!loaded.success) return;
        if (shouldLeave)
        {
            if (isComplete && !UserHelper.IsFtueFinished())
            {
                // It was saved before the last step ended.
                Complete();
                return;
            }
            shouldLeave = false;
            ScheduleManager.GetInstance()!.StartUpdateSchedule();
            Scenes.OpenMenuScene();
        }
        else if (isWaitingForAccountLoading)
        {
            isWaitingForAccountLoading = false;
            ScheduleManager.GetInstance()!.StartUpdateSchedule();
            // The account may know a later step.
            LoadCurrentStepIndex(resetCurrent: false);
            PrepareNextStep();
        }
    }

    void Complete()
    {
        UserHelper.FinishFtue(true);
        isComplete = true;
        NotificationManager.GetInstance()!.Notify(new Notification(Notification.Type.FTUE_COMPLETE));
        FtueNetworkHelper.CompleteFtue(_ => OnFtueComplete());
    }

    void OnFtueComplete()
    {
        isRunning = false;
        GameManager.GetInstance()!.PreloadAds();
        var content = DLCManager.GetInstance()!;
        if (!content.IsTagDownloaded("all"))
        {
            StartRoutine(TransitionToDlc());
            return;
        }
        content.PreventPopupDisplay(false);
        Leave();
    }

    void Leave()
    {
        shouldLeave = true;
        if (!Account.IsAccountLoaded())
        {
            Account.CheckAccount();
            return;
        }
        if (Scenes.CurrentSceneType is SceneType.DLC or SceneType.SPLASH) Scenes.OpenMenuScene();
        isComplete = true;
    }
}
