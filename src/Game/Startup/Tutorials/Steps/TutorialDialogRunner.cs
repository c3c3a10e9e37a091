namespace TinAndThread;

/// <summary>A few words between toys.</summary>
public sealed class TutorialDialogRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        if (stepData is TutorialDialogStepData { dialogSequence: { } sequence } && PopupManager.GetInstance() is { } popups)
            popups.LaunchDialog(sequence, OnDialogProgress);
        else GiveUp("there is nothing to say.");
    }

    public override void ForceEnd()
    {
        PopupManager.GetInstance()?.CurrentDialogRunner?.Clear();
        End();
    }

    void OnDialogProgress(int index, int total, DialogStatus status)
    {
        if (DialogRunner.IsOver(index, total, status)) End();
    }
}
