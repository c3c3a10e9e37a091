/*
 * Picks the finishing animation by skill type and leaves the waiting to its base class, which
 * sends the trigger on entering and compares the state's name when an animation ends. A skill type
 * that is not in the table gives empty strings for both.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>The unit ends its action in style.</summary>
public sealed class UnitStateFinishAction : UnitStatePlayTriggeredAnimation
{
    /// <summary>
    /// Must stand above the table, since static fields are initialized in the order of the text.
    /// </summary>
    static readonly AnimationConfig actionA = Config("Action A Finish", "FinishAttack");
    static readonly Dictionary<SkillType, AnimationConfig> animationConfigs = new()
    {
        [SkillType.ActionA] = actionA,
        [SkillType.ActionB] = Config("Action B Finish", "FinishSupport"),
        [SkillType.Ultimate] = Config("Ultimate Finish", "FinishUltimate"),
        [SkillType.Counter] = actionA,
        [SkillType.ActionC] = Config("Action C Finish", "FinishSupport"),
        [SkillType.ActionD] = Config("Action D Finish", "FinishSupport"),
        [SkillType.ActionE] = Config("Action E Finish", "FinishSupport"),
    };

    public override void OnEnter()
    {
        base.OnEnter();
        if (unit.GetUnitAnimationEventListener() is not null) unit.SendTriggerToAnimator("StartActionStep");
    }

    protected override string GetTriggerName() => Own?.Trigger ?? "";
    protected override string GetAnimationState() => Own?.State ?? "";

    AnimationConfig? Own => animationConfigs.GetValueOrDefault(unit.getSkillType());

    /// <summary>
    /// The base class also accepts the last part of this path, such as "Action A Finish", as the
    /// state's name.
    /// </summary>
    static AnimationConfig Config(string name, string trigger) => new(name, trigger, "Base Layer.Full Action.FinishAction." + name);
}
