namespace TinAndThread;

/// <summary>Ends when the player has pressed the one button that the step leaves open.</summary>
public sealed class TutorialForceActionRunner : TutorialStepRunner
{
    UIForceAction? action;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        action = new UIForceAction((TutorialForceActionStepData)stepData);
        action.onActionComplete += End;
        TutorialManager.GetInstance()!.Object.Add(action);
    }

    public override void ForceEnd()
    {
        action?.Remove();
        End();
    }
}
