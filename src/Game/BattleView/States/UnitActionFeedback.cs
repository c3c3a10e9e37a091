namespace TinAndThread;

/// <summary>What a look plays while its unit acts.</summary>
public sealed class UnitActionFeedback
{
    public FeedbackPlayer? prepareSequenceFeedback, endSequenceFeedback;
    public UnitStateFeedbacks moveTargetFeedback = new(), meleeActionFeedback = new(), distanceActionFeedback = new(), moveBackFeedback = new();

    /// <summary>When the hits fall, for an action without a clip.</summary>
    public List<ActionTriggerTimings> triggerTimings = [];
}

public sealed class ActionTriggerTimings
{
    public UnitAnimationEventTriggerType trigger;

    /// <summary>Seconds after the action began.</summary>
    public float time;

    /// <summary>The weight of the hit; 0 counts as 1.</summary>
    public float value;
}

/// <summary>The players of all who take part in the actions of a unit.</summary>
public sealed class UnitActionMultipleFeedbacks
{
    public readonly UnitStateMultipleFeedbacks prepareSequenceFeedbacks = new(), endSequenceFeedbacks = new(), moveFeedbacks = new(),
        moveBackFeedbacks = new(), actionMeleeFeedbacks = new(), actionDistanceFeedbacks = new();

    public UnitStateMultipleFeedbacks GetActionFeedbacks(bool shouldMove) => shouldMove ? actionMeleeFeedbacks : actionDistanceFeedbacks;

    public void AddNewFeedbacks(UnitActionFeedback? previous, UnitActionFeedback? newFeedbacks)
    {
        UnitStateMultipleFeedbacks.Replace(ref prepareSequenceFeedbacks.currentState, previous?.prepareSequenceFeedback, newFeedbacks?.prepareSequenceFeedback);
        UnitStateMultipleFeedbacks.Replace(ref endSequenceFeedbacks.currentState, previous?.endSequenceFeedback, newFeedbacks?.endSequenceFeedback);
        moveFeedbacks.AddNewFeedbacks(previous?.moveTargetFeedback, newFeedbacks?.moveTargetFeedback);
        moveBackFeedbacks.AddNewFeedbacks(previous?.moveBackFeedback, newFeedbacks?.moveBackFeedback);
        actionMeleeFeedbacks.AddNewFeedbacks(previous?.meleeActionFeedback, newFeedbacks?.meleeActionFeedback);
        actionDistanceFeedbacks.AddNewFeedbacks(previous?.distanceActionFeedback, newFeedbacks?.distanceActionFeedback);
    }
}
