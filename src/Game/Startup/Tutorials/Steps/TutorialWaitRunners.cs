namespace TinAndThread;

/// <summary>Until the player has seen what a chest gave him.</summary>
public sealed class TutorialWaitGachalRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        PopupResultRewards? result = null;
        EndWhen(() =>
        {
            if (result is null) result = MenuManager.GetInstance()?.ActivePopup as PopupResultRewards;
            else if (!result.Exists()) return true;
            return false;
        });
    }
}

/// <summary>Until a new level, and new skills that come with it, were celebrated.</summary>
public sealed class TutorialWaitLevelUpRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        EndWhen(static () => SceneFieldManager.GetInstance()!.GetCurrentMenu<UnitDetail>() is { } page && !page.HasPendingOrRunningLevelUp() && !page.HasPendingOrRunningSkillUp());
    }
}
