namespace TinAndThread;

/// <summary>Changes what the page of a toy shows during a lesson.</summary>
public sealed class TutorialUnitDetailRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        if (SceneFieldManager.GetInstance()!.GetCurrentMenu<UnitDetail>() is not { } page)
        {
            GiveUp("the page of a toy is not open.");
            return;
        }
        var step = (TutorialUnitDetailStepData)stepData;
        SaveState.Current.stopForceMaxedOutUnits = step.stopForceMaxedOutUnit;
        page.gearsBlock.StopShowGears = step.stopShowGearUnit;
        page.UpdateUI();
        TutorialStepHelper.GetInstance()!.EndDelay(step.delayToNextStep);
    }
}
