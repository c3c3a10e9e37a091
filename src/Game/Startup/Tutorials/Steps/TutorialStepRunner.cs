namespace TinAndThread;

public enum TutorialStepState { IN_QUEUE, STARTED, FINISHED }

/// <summary>Plays one kind of step. There is one of each kind, used again for every step.</summary>
public abstract class TutorialStepRunner
{
    protected TutorialStepData stepData = null!;
    protected TutorialStepState state;

    public virtual void Start(TutorialStepData stepData)
    {
        (this.stepData, state) = (stepData, TutorialStepState.STARTED);
        if (stepData.IsFTUE) FtueManager.GetInstance()!.OnStepBegan();
    }

    public virtual void End()
    {
        if (state != TutorialStepState.STARTED) return;
        state = TutorialStepState.FINISHED;
        TutorialStepHelper.GetInstance()!.OnStepFinished();
    }

    public virtual void ForceEnd() => End();

    protected static void EndWhen(Func<bool> isOver) => TutorialStepHelper.GetInstance()!.EndWhen(isOver);

    /// <summary>For a step whose target is missing: it must not hold the game for ever.</summary>
    protected void GiveUp(string reason)
    {
        Log.Error($"The step {stepData.stepName} is left out: {reason}");
        End();
    }
}
