/*
 * Passes on what an Animator reports as events that a battle can subscribe to. While the component
 * is enabled it listens to four events of the animator: clip events go through Pass and Read,
 * which turn a name into a trigger type with a value, and the entering, stepping and leaving of
 * states is handed on unchanged. The methods named after clip events raise the same trigger event
 * when called directly.
 */
using System.Globalization;

namespace TinAndThread;

public enum UnitAnimationEventTriggerType { ATTACK_NORMAL, ATTACK_STRONG, HEAL, PLAY_FX, ACTION_SFX, PREPARE_SFX }

/// <summary>Tells the battle what the animations of a look say: hits, sounds, and where one begins and ends.</summary>
public sealed class UnitAnimationEventListener : Component
{
    /// <summary>
    /// These must match the event names in the clips letter for letter, because Read compares them
    /// exactly; a clip event with another name is dropped.
    /// </summary>
    public const string DamageTriggerFunctionName = "hit_low", BigDamageTriggerFunctionName = "hit_high", HealTriggerFunctionName = "heal",
        FxTriggerFunctionName = "skill_fx", ActionSoundFunctionName = "action_sfx", PrepareSoundFunctionName = "prepare_sfx";

    /// <summary>The one of its object unless set.</summary>
    public Animator? animator;

    /// <summary>With the weight of the hit.</summary>
    public event Action<UnitAnimationEventTriggerType, float>? OnTriggerEventReceived;
    public event Action<AnimatorState>? OnAnimationStartEventReceived, OnAnimationUpdateEventReceived, OnAnimationEndEventReceived;

    /// <summary>What an event of a clip means for a battle, if anything.</summary>
    public static (UnitAnimationEventTriggerType Trigger, float Value)? Read(ClipEvent happened)
    {
        UnitAnimationEventTriggerType? trigger = happened.Name switch
        {
            DamageTriggerFunctionName => UnitAnimationEventTriggerType.ATTACK_NORMAL,
            BigDamageTriggerFunctionName => UnitAnimationEventTriggerType.ATTACK_STRONG,
            HealTriggerFunctionName => UnitAnimationEventTriggerType.HEAL,
            FxTriggerFunctionName => UnitAnimationEventTriggerType.PLAY_FX,
            ActionSoundFunctionName => UnitAnimationEventTriggerType.ACTION_SFX,
            PrepareSoundFunctionName => UnitAnimationEventTriggerType.PREPARE_SFX,
            _ => null,
        };
        // The detail is read with a point as decimal sign whatever the language of the machine, so
        // "1.5" gives 1.5. Text that is no number gives 0, and the trigger is still reported.
        return trigger is { } known ? (known, float.TryParse(happened.Detail, CultureInfo.InvariantCulture, out var value) ? value : 0) : null;
    }

    /// <summary>
    /// These six bypass Read, so the caller gives the weight itself. The last three have none and
    /// send 0, whereas the same events coming through Pass carry whatever number their detail
    /// holds.
    /// </summary>
    public void hit_low(float value) => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.ATTACK_NORMAL, value);
    public void hit_high(float value) => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.ATTACK_STRONG, value);
    public void heal(float value) => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.HEAL, value);
    public void skill_fx() => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.PLAY_FX, 0);
    public void action_sfx() => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.ACTION_SFX, 0);
    public void prepare_sfx() => OnTriggerEventReceived?.Invoke(UnitAnimationEventTriggerType.PREPARE_SFX, 0);

    public void OnAnimationStart(AnimatorState stateInfo) => OnAnimationStartEventReceived?.Invoke(stateInfo);
    public void OnAnimationUpdate(AnimatorState stateInfo) => OnAnimationUpdateEventReceived?.Invoke(stateInfo);
    public void OnAnimationEnd(AnimatorState stateInfo) => OnAnimationEndEventReceived?.Invoke(stateInfo);

    protected override void OnEnabled()
    {
        // An animator set beforehand wins. The one found here is kept for later enablings too, and
        // OnDisabled unsubscribes from whatever the field holds then, so it must not be exchanged
        // while this is enabled.
        animator ??= Get<Animator>();
        if (animator is null) return;
        animator.Happened += Pass;
        animator.Entered += OnAnimationStart;
        animator.Stepped += OnAnimationUpdate;
        animator.Exited += OnAnimationEnd;
    }

    /// <summary>
    /// Has to mirror OnEnabled line by line: a handler left behind would be added a second time at
    /// the next enabling, and each hit would then count twice.
    /// </summary>
    protected override void OnDisabled()
    {
        if (animator is null) return;
        animator.Happened -= Pass;
        animator.Entered -= OnAnimationStart;
        animator.Stepped -= OnAnimationUpdate;
        animator.Exited -= OnAnimationEnd;
    }

    void Pass(ClipEvent happened)
    {
        // The pattern matches only when Read found a meaning; null raises nothing.
        if (Read(happened) is var (trigger, value)) OnTriggerEventReceived?.Invoke(trigger, value);
    }
}
