namespace TinAndThread;

/// <summary>
/// One thing that a unit is shown doing. With a feedback set it plays a prepare, a current and an end stage, one after the
/// other, and is then over; the stages are virtual, so that a state can end in its own way.
/// </summary>
public abstract class StateMachineState
{
    StateMachineStateParameters parameters = null!;
    FeedbackRound? round;
    Action? currentCompleteAction;

    protected bool stateRunning;
    protected bool prepareIsPlaying;
    protected bool feedbackEndIsPlaying;
    protected Unit unit = null!;
    protected UnitStateMultipleFeedbacks? unitStateFeedbacks;

    /// <summary>Once, when the state is over.</summary>
    public event Action<StateMachineState>? OnStateFinished;

    protected bool useFeedbacks => unitStateFeedbacks is not null;

    public bool IsStateRunning() => stateRunning;

    public virtual void Init(StateMachineStateParameters parameters)
    {
        this.parameters = parameters;
        unit = parameters.unit;
        unitStateFeedbacks = parameters.unitStateFeedbacks;
        parameters.onFeedbackChange += () =>
        {
            unitStateFeedbacks = parameters.unitStateFeedbacks;
            if (stateRunning && useFeedbacks) PrepareFeedback();
        };
    }

    public virtual void Update() { }

    public virtual void OnEnter()
    {
        stateRunning = true;
        if (useFeedbacks) PrepareFeedback();
    }

    public virtual void PrepareFeedback()
    {
        // Also once more, when the unit changes its look.
        (prepareIsPlaying, feedbackEndIsPlaying) = (true, false);
        SetCurrentFeedback(unitStateFeedbacks?.prepareState, OnPrepareEnd);
    }

    public virtual void OnPrepareEnd()
    {
        prepareIsPlaying = false;
        SetCurrentFeedback(unitStateFeedbacks?.currentState, OnExit);
    }

    public virtual void OnExit()
    {
        if (!stateRunning || feedbackEndIsPlaying) return;
        if (!useFeedbacks)
        {
            FinishState();
            return;
        }
        feedbackEndIsPlaying = true;
        SetCurrentFeedback(unitStateFeedbacks!.endState, FinishState);
    }

    /// <summary>Another state comes on top; the players keep playing.</summary>
    public virtual void OnLeaveState() => StopWaiting();

    /// <summary>The state on top is gone: what was awaited counts as over.</summary>
    public virtual void OnBackToState() => currentCompleteAction?.Invoke();

    public virtual void FinishState()
    {
        if (!stateRunning) return;
        stateRunning = false;
        SetCurrentFeedback(null, null);
        OnStateFinished?.Invoke(this);
    }

    /// <summary>Plays a list and calls back once, when all of it is over; at once when there is nothing to play.</summary>
    protected void SetCurrentFeedback(IReadOnlyList<FeedbackPlayer>? list, Action? callbackOnComplete)
    {
        StopWaiting();
        currentCompleteAction = callbackOnComplete;
        if (list is not { Count: > 0 }) callbackOnComplete?.Invoke();
        else round = FeedbackRound.Play(list, callbackOnComplete);
    }

    internal void Release()
    {
        StopWaiting();
        parameters.Dispose();
    }

    void StopWaiting()
    {
        round?.Stop();
        round = null;
    }
}
