/*
 * Passes requests on to whichever look is worn now, so that callers need not know whether one has
 * loaded or been swapped. Without a look, commands do nothing and questions get a neutral answer,
 * such as the unit's own Transform or a speed of 1. The rest picks sounds by the current skill,
 * hands out the feedback lists that Rebind fills, and places hit and heal effects. Sounds go
 * through the private Play, which accepts null.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>What others ask of the look through the unit.</summary>
public sealed partial class Unit
{
    /// <summary>On top of what the unit itself is heard to be made of; light hits need no more.</summary>
    public BattleAudio? hitLowSound, hitHighSound = ClipSounds.Make("hit-heavy");

    UnitViewSharedConfig unitViewSharedConfig = UnitViewSharedConfig.GetInstance();

    /// <summary>
    /// Read afresh at each call, so a swap takes effect at once; a look kept by a caller may since
    /// have been hidden or destroyed.
    /// </summary>
    UnitVisualConfig? Look => currentUnitVisual.OrNull();

    public void Select() => Look?.Select();
    public void UnSelect() => Look?.UnSelect();
    public void HideUnit() => Look?.HideUnit();
    public void ShowUnit() => Look?.ShowUnit();
    public void FlashUnit() => Look?.FlashUnit();
    public void FixNegativeBBox() => Look?.FixNegativeBBox();
    public void UpdateUnitColor(bool forceActive) => Look?.UpdateUnitColor(forceActive);
    public void RefreshHasPlayedGrayState(bool forceActive) => Look?.RefreshHasPlayedGrayState(forceActive);

    /// <summary>Answers whether the look has something to show for it.</summary>
    public bool SendTriggerToAnimator(string name) => Look?.SendTriggerToAnimator(name) == true;
    public void SendTriggerResetToAnimator(string name) => Look?.SendTriggerResetToAnimator(name);
    public void SendFloatParameterToAnimator(string name, float value) => Look?.SendFloatParameterToAnimator(name, value);
    public void SendIntParameterToAnimator(string name, int value) => Look?.SendIntParameterToAnimator(name, value);
    public void SendBoolParameterToAnimator(string name, bool value) => Look?.SendBoolParameterToAnimator(name, value);
    public void SendSpeedParameterToAnimator(float speed) => Look?.SendSpeedToAnimator(speed);
    public void ChangeSpeedAtThisState(string stateName, float speed) => Look?.ChangeSpeedAtThisState(stateName, speed);
    /// <summary>
    /// Without a look the animation counts as finished; otherwise whoever waits for its end would
    /// wait for as long as no look is there.
    /// </summary>
    public bool IsCurrentAnimationFinished() => Look?.IsCurrentAnimationFinished() != false;
    public Clip? GetAnimationClip(string animationName) => Look?.GetAnimationClip(animationName);
    public float getCurrentAnimationSpeed() => Look?.getCurrentAnimationSpeed() ?? 1;

    public System.Numerics.Vector2 GetScaleUnitVisual() => Look?.Transform.Scale ?? System.Numerics.Vector2.One;
    public UnitAnimationEventListener? GetUnitAnimationEventListener() => Look?.unitAnimationEventListener;
    public SceneObject? GetUnitGraphObject() => Look?.unitGraphObject;
    public Figure? GetSkeleton() => Look?.skeleton;
    public FigureLook? GetUltimateGraph() => Look?.ultimateGraph;
    public bool HasUltimateCameraAnimation() => Look?.hasUltimateCameraAnimation == true;
    public float GetUltimateCameraZoom() => Look?.ultimateCameraZoom ?? 1;
    public Transform GetUltimateCameraFollowNode() => Look?.GetUltimateCameraFollowNode() ?? Transform;
    public Transform GetTargetPoint() => Look?.GetTargetPoint() ?? Transform;
    /// <summary>
    /// Unlike the positions around it, this has no fallback: callers must expect null while there
    /// is no look.
    /// </summary>
    public Transform? GetLifeBarPosition() => Look?.GetLifeBarPosition();
    public Transform GetTextPosition() => Look?.GetTextPosition() ?? Transform;
    public Transform GetLootTargetPosition() => Look?.GetLootTargetPosition() ?? Transform;
    public void PlayStartLootFeedbacks() => Look?.PlayStartLootFeedbacks();
    public void PlayStopLootFeedbacks() => Look?.PlayStopLootFeedbacks();

    public void PlaySelectedFeedbacks()
    {
        Look?.selectedFb?.Play();
        hudUnitBar.OrNull()?.selectedFb?.Play();
    }

    public void PlayUnselectedFeedbacks()
    {
        Look?.unselectedFb?.Play();
        hudUnitBar.OrNull()?.unselectedFb?.Play();
    }

    public void PlayFullGaugeFeedbacks()
    {
        // Set even when no look is there: SetCurrentUnitVisual reads it and plays the feedbacks on
        // the next look.
        fullGaugeActivated = true;
        Look?.PlayFullGaugeFeedbacks();
    }

    public void PlayGaugeUpdatedFeedbacks()
    {
        // Cleared so that a look put on later does not start with the full gauge's feedbacks.
        fullGaugeActivated = false;
        Look?.PlayGaugeUpdatedFeedbacks();
    }

    /// <summary>
    /// A unit without data passes a class mask of 0.
    /// </summary>
    public void PlayUltimateFeedback() => BattleRunner.instance?.PlayUltimateFeedback(Data?.classMask ?? 0);
    public void StopUltimateFeedback() => BattleRunner.instance?.StopUltimateFeedback();

    /// <summary>
    /// No skill type means an ordinary hit. The answer is the live list, not a copy, so a change of
    /// look or bar alters it in the caller's hands; do not swap looks while looping over it.
    /// </summary>
    public IReadOnlyList<FeedbackPlayer> GetHitFeedbacks(SkillType? skillType = null) => skillType is { } type && IsUltimateSkill(type) ? hitUltFeedbacks : hitFeedbacks;
    public IReadOnlyList<FeedbackPlayer> GetDodgeFeedbacks() => dodgeFeedbacks;
    public IReadOnlyList<FeedbackPlayer> GetDyingFeedbacks() => dyingFeedbacks;
    public IReadOnlyList<FeedbackPlayer> GetResurrectAnim() => resurectFeedbacks;

    public void PlayHurtSound() => Play(Look?.GetHurtSound());
    public void PlayPrepareSound() => Play(Look?.GetPrepareSound(skillType));

    /// <summary>
    /// Compares whole values, not bits as IsUltimateSkill does. ActionB to ActionE take sounds 1 to
    /// 4, and whatever is not listed takes sound 0.
    /// </summary>
    public void PlayActionSound() => Play(skillType switch
    {
        SkillType.Ultimate => Look?.GetUltimateSound(),
        SkillType.ActionB => Look?.GetActionSound(1),
        SkillType.ActionC => Look?.GetActionSound(2),
        SkillType.ActionD => Look?.GetActionSound(3),
        SkillType.ActionE => Look?.GetActionSound(4),
        _ => Look?.GetActionSound(0),
    });

    /// <summary>
    /// Show hangs this on the look's animation listener and Leave takes it off, so the animation
    /// sets the moment of the sound. Other triggers stay silent.
    /// </summary>
    public void PlaySoundWithEvent(UnitAnimationEventTriggerType triggerType, float value)
    {
        if (triggerType == UnitAnimationEventTriggerType.PREPARE_SFX) PlayPrepareSound();
        else if (triggerType == UnitAnimationEventTriggerType.ACTION_SFX) PlayActionSound();
    }

    public void AddGenericHitFx(bool bigHit)
    {
        var templates = bigHit ? unitViewSharedConfig.bigImpactFxPrefab : unitViewSharedConfig.standardImpactFxPrefab;
        // Without templates there is neither a visual nor a sound, and nothing is drawn from an
        // empty list.
        if (templates.Count == 0) return;
        Play(bigHit ? hitHighSound : hitLowSound);
        // The sound has already started by now, so an empty entry in the list costs only the
        // visual.
        if (templates[RandomHelper.GetNext(templates.Count)] is not { } template) return;
        var visual = template.Place((hitFxPosition ?? Transform).Object);
        // First placed at hitFxPosition, or at the unit if there is none, then moved to the point
        // that the look works out. Without a look it stays where it was placed.
        visual.Transform.WorldPosition = Look?.ComputeHitFxPosition() ?? visual.Transform.WorldPosition;
    }

    public void AddHealFx()
    {
        var templates = unitViewSharedConfig.healFxPrefab;
        // Draws one template at random; an empty list or an empty entry shows nothing.
        if (templates.Count == 0 || templates[RandomHelper.GetNext(templates.Count)] is not { } template) return;
        template.Place(GetFxAttachNodes(FxLayerEnum.MiddleFront).Object).Init(this, this, null);
    }

    /// <summary>
    /// Lets callers pass on what a missing look answers: null, or no SoundManager, simply means
    /// silence.
    /// </summary>
    static void Play(BattleAudio? sound)
    {
        if (sound is not null) SoundManager.GetInstance()?.PlayBattleSound(sound);
    }
}
