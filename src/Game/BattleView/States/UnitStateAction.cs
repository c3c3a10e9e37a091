/*
 * Plays the skill of the acting unit and times its computed results to what is seen. Init builds
 * the tracks and reads the expected triggers from the animation clip or, without one, from the
 * given timings. Animation events, RunTimings and the hits of the skill's visual then lead to
 * ApplyTrack. OnExit is put off while the visual is busy and tried again by Update; once it goes
 * through, it delivers the rest and plays the effects if nothing did so before.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>
/// The unit acts. What the rules have computed is spread over the hits that are seen, so that they add up exactly; whatever
/// was not shown by the end lands then.
/// </summary>
public sealed partial class UnitStateAction : StateMachineState
{
    /// <summary>
    /// Passed as the weight when one hit is meant to carry all that remains of a track, not a
    /// share.
    /// </summary>
    const float Everything = 999;

    /// <summary>
    /// Half a clip name: AnimationName adds " Melee" or " Range". A counter borrows the clips of
    /// Action A.
    /// </summary>
    static readonly Dictionary<SkillType, string> animationNames = new()
    {
        [SkillType.ActionA] = "Action A", [SkillType.ActionB] = "Action B", [SkillType.Ultimate] = "Ultimate", [SkillType.Counter] = "Action A",
        [SkillType.ActionC] = "Action C", [SkillType.ActionD] = "Action D", [SkillType.ActionE] = "Action E",
    };

    SkillType skillType;
    SkillResult skillResult = null!;
    /// <summary>
    /// The two found flags are set while triggers are read in Init and tell OnEnter what it must
    /// start itself.
    /// </summary>
    bool meleeSkill, effectsTriggered, effectFxTriggerFound, soundActionTriggerFound, damageHitsTriggeredByFx, shouldExitAfterHit, isOver;
    UnitAnimationEventListener? unitAnimationEventListener;
    List<ActionTriggerTimings> triggerTimings = [];
    /// <summary>
    /// animationTimer counts down to the end of the state, triggerTimer counts up through the
    /// timings.
    /// </summary>
    float animationTimer, triggerTimer;

    /// <summary>The skill's visual moves the unit, or is still on its way to somebody.</summary>
    bool IsHeldByFx => unit.HasActingFx || damageHitsTriggeredByFx && unit.HasFlyingFx && HasLeft(SkillEffectType.Damage);

    public override void Init(StateMachineStateParameters parameters)
    {
        base.Init(parameters);
        var attack = (UnitStateAttackParameters)parameters;
        skillType = unit.getSkillType();
        (skillResult, meleeSkill) = (attack.skillResult, attack.meleeSkill);
        BuildTracks();
        // When true, attack events of the animation deal no damage and OnSkillFxHitEventTriggered
        // does it instead.
        damageHitsTriggeredByFx = (skillResult.skill?.clientRef as SkillData)?.skillFxControlsHits == true;
        // A clip wins over the timings. triggerTimings then stays empty and RunTimings does
        // nothing, so the two sources never deal the same hit.
        if (AnimationName() is { Length: > 0 } name && unit.GetAnimationClip(name) is { } clip) ReadClip(clip);
        else ReadTimings(attack.triggerTimings);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (!stateRunning) return;
        unit.SendTriggerToAnimator("StartActionStep");
        unitAnimationEventListener = unit.GetUnitAnimationEventListener();
        if (unitAnimationEventListener is not null) unitAnimationEventListener.OnTriggerEventReceived += OnAnimationTriggerEvent;
        // Without a trigger for the effects they start at once, but only if the skill has some in
        // its list; otherwise PlayEffects is left to OnExit.
        if (!effectFxTriggerFound && skillResult.skill?.clientRef is SkillData { skillFxData.skillFxList.Count: > 0 }) PlayEffects();
        if (!soundActionTriggerFound) unit.PlayActionSound();
    }

    public override void Update()
    {
        // Runs before the timer is checked, because the last timing falls on the very moment when
        // animationTimer runs out.
        RunTimings();
        if (!stateRunning) return;
        if (shouldExitAfterHit) OnExit();
        else if (!useFeedbacks && (animationTimer -= World.Current.Clock.Delta) <= 0) OnExit();
    }

    public override void OnExit()
    {
        // The state stays alive here, and shouldExitAfterHit makes Update call OnExit each frame
        // until the visual lets go.
        if (stateRunning && IsHeldByFx)
        {
            shouldExitAfterHit = true;
            return;
        }
        if (!isOver)
        {
            // Set before the rest is delivered and the effects are played: a hit that the visual
            // reports from now on is ignored, as its damage is already paid out.
            isOver = true;
            if (unitAnimationEventListener is not null) unitAnimationEventListener.OnTriggerEventReceived -= OnAnimationTriggerEvent;
            DeliverRest();
            if (!effectsTriggered) PlayEffects();
        }
        base.OnExit();
    }

    /// <summary>The skill's visual has reached somebody; this is one of so many hits.</summary>
    public void OnSkillFxHitEventTriggered(Unit target, UnitDamageInfo.DamageStrength strength = UnitDamageInfo.DamageStrength.SMALL, int hits = 1)
    {
        if (!damageHitsTriggeredByFx || isOver) return;
        ApplyTrack(hits > 1 ? ShareOf(target, hits) : Everything, SkillEffectType.Damage, strength, target);
        // What a blow brings its author and his friends comes home with it.
        ApplyTrack(Everything, SkillEffectType.Heal, strength, target.teamSide == unit.teamSide ? target : null);
        // A friend who is hit gets only his own healing from the call above, so the author needs
        // one of his own. After a hit on a foe, null has already reached the author's track too.
        if (target != unit) ApplyTrack(Everything, SkillEffectType.Heal, strength, unit);
    }

    void PlayEffects()
    {
        if (effectsTriggered) return;
        // Several triggers and the exit may all ask for the effects; this lets only the first one
        // through.
        effectsTriggered = true;
        unit.PlaySkillFx(skillResult);
    }

    void OnAnimationTriggerEvent(UnitAnimationEventTriggerType type, float value)
    {
        switch (type)
        {
            case UnitAnimationEventTriggerType.PLAY_FX: PlayEffects(); break;
            case UnitAnimationEventTriggerType.HEAL: ApplyTrack(value, SkillEffectType.Heal, UnitDamageInfo.DamageStrength.SMALL); break;
            // The condition covers both kinds of attack, not just the strong one.
            case UnitAnimationEventTriggerType.ATTACK_NORMAL or UnitAnimationEventTriggerType.ATTACK_STRONG when !damageHitsTriggeredByFx:
                ApplyTrack(value, SkillEffectType.Damage,
                    type == UnitAnimationEventTriggerType.ATTACK_STRONG ? UnitDamageInfo.DamageStrength.STRONG : UnitDamageInfo.DamageStrength.SMALL);
                break;
        }
    }

    string AnimationName()
    {
        // A custom name is used as it stands, without the melee or range ending.
        if (Unit.GetCustomAnimationName(unit.GetUnitCustomActionAnimation()) is { Length: > 0 } custom) return custom;
        return animationNames.TryGetValue(skillType, out var name) ? name + (meleeSkill ? " Melee" : " Range") : "";
    }

    void ReadClip(Clip clip)
    {
        animationTimer = clip.Length;
        // Read ahead, before any event fires: attacks of 1 and 3 are both announced, so a damage
        // track knows what to expect before the first one lands.
        foreach (var happened in clip.Events)
            if (UnitAnimationEventListener.Read(happened) is var (trigger, value)) Expect(trigger, value);
    }

    void ReadTimings(List<ActionTriggerTimings> timings)
    {
        triggerTimings = timings;
        foreach (var timing in timings) Expect(timing.trigger, timing.value);
        // Max would throw on an empty list. The timer then stays 0, and without feedbacks the
        // first Update asks to exit.
        if (timings.Count > 0) animationTimer = timings.Max(timing => timing.time);
    }

    void Expect(UnitAnimationEventTriggerType trigger, float value)
    {
        switch (trigger)
        {
            case UnitAnimationEventTriggerType.ATTACK_NORMAL or UnitAnimationEventTriggerType.ATTACK_STRONG: AddWeight(SkillEffectType.Damage, value); break;
            case UnitAnimationEventTriggerType.HEAL: AddWeight(SkillEffectType.Heal, value); break;
            case UnitAnimationEventTriggerType.PLAY_FX: effectFxTriggerFound = true; break;
            case UnitAnimationEventTriggerType.ACTION_SFX: soundActionTriggerFound = true; break;
        }
    }

    void RunTimings()
    {
        if (triggerTimings.Count == 0) return;
        // The window leaves out its start and takes in its end. With steps of 0.1 the first run
        // covers 0 to 0.1, as -1 lets in a trigger at 0, and the second covers what lies after 0.1
        // up to 0.2.
        var since = triggerTimer == 0 ? -1 : triggerTimer;
        triggerTimer += World.Current.Clock.Delta;
        foreach (var timing in triggerTimings)
            if (stateRunning && timing.time > since && timing.time <= triggerTimer) OnAnimationTriggerEvent(timing.trigger, timing.value);
    }
}
