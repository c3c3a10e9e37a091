namespace TinAndThread;

/// <summary>A film. Whoever skips it goes on with the next step.</summary>
public sealed class TutorialCinematicRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        if (stepData is not TutorialCinematicStepData { cinematicData: not null } film)
        {
            GiveUp("there is no film.");
            return;
        }
        var config = film.GetCinematicConfig();
        config.callback += End;
        SceneFieldManager.GetInstance()!.StartCinematic(config);
    }
}
