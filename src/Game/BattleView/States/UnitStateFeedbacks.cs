namespace TinAndThread;

/// <summary>What a look plays in one state.</summary>
public sealed class UnitStateFeedbacks
{
    public FeedbackPlayer? prepareState, currentState, endState;
}

/// <summary>The players of all who take part in one state: the look and the unit's bar.</summary>
public sealed class UnitStateMultipleFeedbacks
{
    public List<FeedbackPlayer>? prepareState, currentState, endState;

    /// <summary>Itself, or none when nobody has anything to play: the state then ends in its own way.</summary>
    public UnitStateMultipleFeedbacks? OrNone => prepareState is { Count: > 0 } || currentState is { Count: > 0 } || endState is { Count: > 0 } ? this : null;

    public void AddNewFeedbacks(UnitStateFeedbacks? previous, UnitStateFeedbacks? newFeedbacks)
    {
        Replace(ref prepareState, previous?.prepareState, newFeedbacks?.prepareState);
        Replace(ref currentState, previous?.currentState, newFeedbacks?.currentState);
        Replace(ref endState, previous?.endState, newFeedbacks?.endState);
    }

    internal static void Replace(ref List<FeedbackPlayer>? list, FeedbackPlayer? previous, FeedbackPlayer? next)
    {
        list ??= [];
        if (previous is not null) list.Remove(previous);
        if (next is not null) list.Add(next);
    }
}
