namespace TinAndThread;

/// <summary>Starts tutorials and remembers which are finished.</summary>
public partial class TutorialManager : ScreenInterruption<TutorialManager>
{
    const string Ftue = "FTUE";

    static SaveState tutorialState => TinAndThread.SaveState.Current;

    public void ResetTutorialManager()
    {
        Unwatch();
        TinAndThread.SaveState.Current = new();
        currentSequence = null;
        TutorialStepHelper.GetInstance()?.Reset();
    }

    public bool IsFinished(string sequenceName) => tutorialState.IsFinished(sequenceName);
    public void SaveState(string stateName) => tutorialState.finishedSequences.Add(stateName);

    /// <summary>The first step that is not over yet, by its name; empty before the first one.</summary>
    public string GetCurrentFTUEStep() => tutorialState.sequenceStates.GetValueOrDefault(Ftue)?.stepName ?? "";

    /// <summary>A step that begins before there is an account is saved with the account's first save.</summary>
    public void TryToSaveCurrentFTUEStep(TutorialStepData ftueStep)
    {
        if (ftueStep.stepName == "") return;
        tutorialState.UpdateSequenceState(Ftue, ftueStep.stepName);
        FtueNetworkHelper.SaveTutorialCurrentStep(new() { tutorialSequenceName = Ftue, tutorialStepName = ftueStep.stepName }, _ => { });
    }
}
