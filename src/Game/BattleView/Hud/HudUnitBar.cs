namespace TinAndThread;

/// <summary>The bar over a unit, which takes part in what happens to it.</summary>
public partial class HudUnitBar : Component, IUnitFeedbacks
{
    public UnitStateFeedbacks? idleFb;
    public UnitActionFeedback? normalActionFb, ultActionFb;
    public FeedbackPlayer? selectedFb, unselectedFb, hitFb, hitUltFb, dodgeFb, resurrectFb, dyingFb, deathFb;

    UnitStateFeedbacks? IUnitFeedbacks.IdleFb => idleFb;
    UnitActionFeedback? IUnitFeedbacks.NormalActionFb => normalActionFb;
    UnitActionFeedback? IUnitFeedbacks.UltActionFb => ultActionFb;
    FeedbackPlayer? IUnitFeedbacks.HitFb => hitFb;
    FeedbackPlayer? IUnitFeedbacks.HitUltFb => hitUltFb;
    FeedbackPlayer? IUnitFeedbacks.DodgeFb => dodgeFb;
    FeedbackPlayer? IUnitFeedbacks.ResurrectFb => resurrectFb;
    FeedbackPlayer? IUnitFeedbacks.DyingFb => dyingFb;
    FeedbackPlayer? IUnitFeedbacks.DeathFb => deathFb;
}
