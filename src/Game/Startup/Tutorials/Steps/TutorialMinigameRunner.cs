namespace TinAndThread;

/// <summary>A minigame, until it is won.</summary>
public sealed class TutorialMinigameRunner : TutorialStepRunner
{
    MinigameData? minigameData;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        var step = (TutorialMinigameStepData)stepData;
        if (step.minigameData is not { } game)
        {
            GiveUp("there is no minigame.");
            return;
        }
        minigameData = game;
        game.OnComplete += End;
        SceneFieldManager.GetInstance()!.StartMinigame(game, step.showVictoryScreen);
    }

    public override void End()
    {
        if (minigameData is not null) minigameData.OnComplete -= End;
        minigameData = null;
        base.End();
    }
}
