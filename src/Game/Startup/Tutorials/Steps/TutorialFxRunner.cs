namespace TinAndThread;

/// <summary>Shows an effect on things of the screen; nothing can be pressed meanwhile. It may last longer than the step.</summary>
public sealed class TutorialFxRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        PopupManager.BlockInputs(true);
        var step = (TutorialFxStepData)stepData;
        foreach (var thing in step.uiNames.Select(World.Current.Scenes.Find).OfType<SceneObject>())
            AppearFxMonoReference.Over(thing).Init(step.fxToDisplay, step.fitScaleWithParent);
        TutorialStepHelper.GetInstance()!.EndDelay(step.timeToNextStep);
    }

    public override void End()
    {
        PopupManager.BlockInputs(false);
        base.End();
    }
}
