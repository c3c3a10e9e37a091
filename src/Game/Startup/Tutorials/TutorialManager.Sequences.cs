using System.Collections;

namespace TinAndThread;

/// <summary>Offers each tutorial on its screen as soon as its conditions hold, and plays its steps one after the other.</summary>
public partial class TutorialManager
{
    readonly List<TutorialSequenceValidator> validators = [], readyValidators = [];

    /// <summary>By the battle that must be won first.</summary>
    readonly Dictionary<int, List<TutorialSequenceValidator>> inactiveValidators = [];
    Routine? loading;
    TutorialSequenceData? currentSequence;
    int currentStepIndex;

    public override ScreenInterruptionType Type => ScreenInterruptionType.TUTORIAL;
    public override bool IsWaiting => NextReady() is not null;

    /// <summary>Conditions may have changed since they held: then the tutorial waits for its next chance.</summary>
    public override void Run()
    {
        while (NextReady() is { } next)
        {
            readyValidators.Remove(next);
            if (next.CheckAllConditions(forceCheck: true))
            {
                StartSequence(next);
                return;
            }
            next.SetTutorialReady(false);
        }
    }

    /// <summary>For a moment that is no screen of its own: plays the tutorial of that name now, if it is still due. Whatever game is on rests meanwhile.</summary>
    public IEnumerator Tell(string sequenceName)
    {
        // Not into a pause either: its end would be taken for the pace of the game.
        while (Clock.Scale == 0 || PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.IsDialogRunning() == true) yield return null;
        if (IsRunning || readyValidators.Find(validator => validator.SequenceData.sequenceName == sequenceName) is not { } due) yield break;
        var (clock, pace) = (Clock, Clock.Scale);
        readyValidators.Remove(due);
        try
        {
            if (SceneFieldManager.GetInstance()?.CurrentSceneType != SceneType.MENU) clock.Scale = 0;
            StartSequence(due);
            while (IsRunning) yield return null;
        }
        finally
        {
            // Also when the game that waits is left in the middle of the talk.
            clock.Scale = pace;
        }
    }

    public void OnStepStarted(TutorialStepData step)
    {
        if (step.shouldBeSaved && currentSequence is not null) SaveStep(currentSequence, step);
    }

    static void SaveStep(TutorialSequenceData sequence, TutorialStepData step)
    {
        tutorialState.UpdateSequenceState(sequence.sequenceName, step.stepName);
        FtueNetworkHelper.SaveTutorialCurrentStep(new() { tutorialSequenceName = sequence.sequenceName, tutorialStepName = step.stepName }, _ => { });
    }

    public void NextStep()
    {
        currentStepIndex++;
        if (currentSequence?.stepListData.steps.ElementAtOrDefault(currentStepIndex) is { } step) TutorialStepHelper.GetInstance()!.RunStep(step);
        else FinishSequence();
    }

    /// <summary>For what can't wait, as the end of an event. The tutorial is offered again and goes on with its saved step.</summary>
    public void StopCurrentTutorial()
    {
        if (currentSequence is not { } stopped || TutorialStepHelper.GetInstance() is not { IsStepRunning: true } steps) return;
        (currentSequence, currentStepIndex) = (null, 0);
        steps.ForceEnd();
        steps.Reset();
        FinishSequence();
        Watch(stopped);
    }

    protected override void OnStarted()
    {
        this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], OnAccountLoaded, alsoLast: true);
        this.Hears<BattleCompletedNotification>([Notification.Type.BATTLE_COMPLETED], OnBattleCompleted);
        if (User.GetInstance() is { } user) user.LocalDataCleared += ResetTutorialManager;
    }

    TutorialSequenceValidator? NextReady()
    {
        var screen = SceneFieldManager.GetInstance()?.CurrentNavigationData?.screenType;
        return readyValidators.Find(validator => validator.TutorialScreen == screen && screen != ScreenType.NOTHING);
    }

    /// <summary>With the records that are in force for the loaded account.</summary>
    void WatchSequences()
    {
        Unwatch();
        loading = StartRoutine(Load());

        IEnumerator Load()
        {
            while (GameDataManager.Current is null) yield return null;
            foreach (var sequence in GameDataManager.Current.TutorialSequenceListData.GetSequences())
                if (!IsFinished(sequence.sequenceName) && !IsFinished(sequence.ignoreIfTutorialCompleted)) Watch(sequence);
        }
    }

    void Unwatch()
    {
        loading?.Stop();
        validators.ForEach(static validator => validator.StopListening());
        validators.Clear();
        readyValidators.Clear();
        inactiveValidators.Clear();
    }

    void Watch(TutorialSequenceData sequence)
    {
        var validator = new TutorialSequenceValidator(sequence, OnReady);
        if (sequence.requiredBattle == 0 || UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(sequence.requiredBattle) == true) Listen(validator);
        else if (inactiveValidators.TryGetValue(sequence.requiredBattle, out var waiting)) waiting.Add(validator);
        else inactiveValidators[sequence.requiredBattle] = [validator];
    }

    void Listen(TutorialSequenceValidator validator)
    {
        validators.Add(validator);
        validator.InitListeners();
    }

    void OnReady(TutorialSequenceValidator validator)
    {
        readyValidators.Add(validator);
        Announce();
    }

    void OnAccountLoaded(AccountLoadedNotification loaded)
    {
        if (loaded.success) WatchSequences();
    }

    void OnBattleCompleted(BattleCompletedNotification won)
    {
        var battle = won.battleDataId;
        if (inactiveValidators.Remove(battle, out var waiting)) waiting.ForEach(Listen);
        // Its loot is paid: who leaves the game now does not fight for it again.
        if (currentSequence is { stepListData.steps: var steps } && steps.ElementAtOrDefault(currentStepIndex) is TutorialBattleStepData step && step.battle.internalId == battle
            && steps.ElementAtOrDefault(currentStepIndex + 1) is { } next) SaveStep(currentSequence, next);
    }

    /// <summary>One that was interrupted goes on with its last saved step.</summary>
    void StartSequence(TutorialSequenceValidator validator)
    {
        validator.StopListening();
        validators.Remove(validator);
        currentSequence = validator.SequenceData;
        (IsRunning, tutorialState.forceMaxedOut) = (true, currentSequence.forceMaxedOutOnTuto);
        if ((currentSequence.forceMaxedOutOnTuto || currentSequence.StopShowGears) && SceneFieldManager.GetInstance()?.GetCurrentMenu<UnitDetail>() is { } page)
        {
            page.gearsBlock.StopShowGears = currentSequence.StopShowGears;
            page.UpdateUI();
        }
        var saved = tutorialState.sequenceStates.GetValueOrDefault(currentSequence.sequenceName)?.stepName;
        currentStepIndex = Math.Max(0, currentSequence.stepListData.steps.FindIndex(step => step.stepName == saved)) - 1;
        NextStep();
    }

    void FinishSequence()
    {
        if (currentSequence is { sequenceName: var name })
        {
            tutorialState.finishedSequences.Add(name);
            tutorialState.sequenceStates.Remove(name);
            FtueNetworkHelper.CompleteTutorialSequence(new() { tutorialSequenceName = name }, _ => { });
        }
        currentSequence = null;
        tutorialState.stopForceMaxedOutUnits = tutorialState.forceMaxedOut = IsRunning = false;
    }
}
