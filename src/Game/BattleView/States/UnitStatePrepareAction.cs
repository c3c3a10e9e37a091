/*
 * Plays the animation that leads into a skill and ends through its base class. Init searches the
 * clip for a sound event, and OnEnter plays the prepare sound itself when there is none. Trigger
 * and awaited state come from Gesture if it has one, otherwise from the table by skill type.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>The unit gets ready for its action.</summary>
public sealed class UnitStatePrepareAction : UnitStatePlayTriggeredAnimation
{
    static readonly AnimationConfig actionA = Config("Action A Prepare", "PrepareAttack");
    static readonly Dictionary<SkillType, AnimationConfig> animationConfigs = new()
    {
        [SkillType.ActionA] = actionA,
        [SkillType.ActionB] = Config("Action B Prepare", "PrepareSupport"),
        [SkillType.Ultimate] = Config("Ultimate Prepare", "Ultimate Prepare"),
        [SkillType.Counter] = actionA,
        [SkillType.ActionC] = Config("Action C Prepare", "PrepareAttack"),
        [SkillType.ActionD] = Config("Action D Prepare", "PrepareAttack"),
        [SkillType.ActionE] = Config("Action E Prepare", "PrepareAttack"),
    };

    bool soundPrepareTriggerFound;

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        var name = Unit.GetCustomAnimationName(unit.GetUnitCustomActionAnimation());
        // The custom animation comes first; the table is asked only when it has no name.
        if (name == "") name = Own?.Name ?? "";
        // A missing name or clip gives false, so the sound is then played on entering.
        soundPrepareTriggerFound = name != "" && unit.GetAnimationClip(name)?.Events.Any(happened => happened.Name == UnitAnimationEventListener.PrepareSoundFunctionName) == true;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (!soundPrepareTriggerFound) unit.PlayPrepareSound();
    }

    /// <summary>
    /// Gesture is null without a skeleton or without a custom animation, and only null moves on to
    /// the table. A skill type missing there ends in an empty string.
    /// </summary>
    protected override string GetTriggerName() => Gesture ?? Own?.Trigger ?? "";
    /// <summary>
    /// With a gesture the awaited state has the same name as the trigger.
    /// </summary>
    protected override string GetAnimationState() => Gesture ?? Own?.State ?? "";

    /// <summary>What the action's record asks for, before the skill moves the figure. An animator has been told already.</summary>
    string? Gesture => unit.GetSkeleton() is not null && unit.GetUnitCustomActionAnimation() is not UnitCustomAnimation.None and var own ? Unit.GetCustomAnimationName(own) : null;

    AnimationConfig? Own => animationConfigs.GetValueOrDefault(unit.getSkillType());

    static AnimationConfig Config(string name, string trigger) => new(name, trigger, "Base Layer.Full Action.PrepareAction." + name);
}
