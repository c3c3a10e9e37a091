namespace TinAndThread;

/// <summary>What a look or a bar plays when something happens to its unit.</summary>
public interface IUnitFeedbacks
{
    UnitStateFeedbacks? IdleFb { get; }
    UnitActionFeedback? NormalActionFb { get; }
    UnitActionFeedback? UltActionFb { get; }
    FeedbackPlayer? HitFb { get; }
    FeedbackPlayer? HitUltFb { get; }
    FeedbackPlayer? DodgeFb { get; }
    FeedbackPlayer? ResurrectFb { get; }
    FeedbackPlayer? DyingFb { get; }
    FeedbackPlayer? DeathFb { get; }
}
