namespace TinAndThread;

/// <summary>A minigame, until it is won.</summary>
public sealed class TutorialMinigameRunner : TutorialStepRunner
{
    MinigameData? minigameData;
    bool firstTime;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        var step = (TutorialMinigameStepData)stepData;
        if (step.minigameData is not { } game)
        {
            GiveUp("there is no minigame.");
            return;
        }
        (minigameData, firstTime) = (game, UserInfo.Get()?.GetMinigameStatusManager().GetCompletedCount() == 0);
        game.OnComplete += OnComplete;
        SceneFieldManager.GetInstance()!.StartMinigame(game, step.showVictoryScreen);
    }

    void OnComplete()
    {
        if (firstTime) TrackingManager.FirstMiniGameCompletedEvent();
        End();
    }

    public override void End()
    {
        if (minigameData is not null) minigameData.OnComplete -= OnComplete;
        minigameData = null;
        base.End();
    }
}
