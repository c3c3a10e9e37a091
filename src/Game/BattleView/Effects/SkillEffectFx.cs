/*
 * Shows an effect on a unit and ties its life to the events of the battle. Init places the parts,
 * then StartShot lets a passing visual run out, or StayWithEffect subscribes to the units' events,
 * which make it appear and disappear according to skillEffectMode. With an animator, appearing and
 * disappearing set triggers, and OnAnimationEnd takes the next step when a state is left; without
 * one, the nodes are switched on and off directly. OnDestroyed takes all the subscriptions back.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>The visual of one effect on one unit. It comes and goes with the effect.</summary>
public partial class SkillEffectFx : SkillFxBasic
{
    public enum SkillEffectMode { OneShot, Permanent, DuringTurn, OnImmuneDamage }

    /// <summary>Seconds after which a passing visual is over in any case.</summary>
    const float LongestShot = 7;

    public SkillEffectMode skillEffectMode = SkillEffectMode.Permanent;
    public Animator? animator;

    /// <summary>Drawn for a hero; larger and smaller units get it in their size.</summary>
    public bool fitsTarget;

    SkillEffectResult? skillEffectResult;
    /// <summary>
    /// The unit on the effect's target slot, whose turns and effects are followed. It can differ
    /// from targetUnit, which shows the visual, when that is played on the launcher.
    /// </summary>
    Unit? syncTarget;
    /// <summary>
    /// The size factor already contained in the scale, so that FitTarget applies only the change.
    /// </summary>
    Vector2 fit = Vector2.One;
    /// <summary>
    /// With shouldBeDestroyed set, the end of the "Disappear" state removes the visual instead of
    /// leaving it hidden for another use.
    /// </summary>
    bool isVisible, shouldBeDestroyed;

    public SkillEffectResult? GetSkillEffectResult() => skillEffectResult;

    /// <summary>A passing visual also plays without an effect.</summary>
    public virtual void Init(Unit? skillSourceUnit, Unit? fxTarget, SkillEffectResult? skillEffectResult)
    {
        (this.skillEffectResult, this.skillSourceUnit, targetUnit) = (skillEffectResult, skillSourceUnit, fxTarget);
        ListenToReset();
        if (fxTarget is not null)
        {
            // Flip and fit come before InitLayers, because the holders made there copy the scale
            // of this visual. Flipped later, the moved parts would still face the old way.
            FlipXCoordinateBasedOnSide();
            FitTarget();
            fxTarget.OnCurrentVisualConfigChange += FitTarget;
            InitLayers(fxTarget);
        }
        AddEndAnimationListener();
        (isVisible, shouldBeDestroyed) = (false, false);
        // Without an effect no end event could ever be matched, so the visual is treated as a
        // passing one whatever its mode.
        if (skillEffectMode == SkillEffectMode.OneShot || skillEffectResult is null) StartShot();
        else StayWithEffect();
    }

    public void PlayFxAppear()
    {
        isVisible = true;
        Play(appearSound, delayOfAppearSound);
        if (animator is not null) animator.SetTrigger("Appear");
        else SetActiveOnAllNodes(true);
    }

    public void PlayFxDisappear()
    {
        isVisible = false;
        Play(disappearSound, delayOfDisappearSound);
        if (animator is not null) animator.SetTrigger("Disappear");
        else SetActiveOnAllNodes(false);
    }

    /// <summary>
    /// A one shot goes from "Appear" to "Disappear" and is then destroyed. OnImmuneDamage takes the
    /// same way but stays in memory, hidden, until the next failed effect.
    /// </summary>
    public void OnAnimationEnd(AnimatorState state)
    {
        if (state.Name == "Disappear")
        {
            isVisible = false;
            if (shouldBeDestroyed) DestroyFx();
        }
        else if (state.Name == "Appear" && skillEffectMode is SkillEffectMode.OneShot or SkillEffectMode.OnImmuneDamage)
        {
            PlayFxDisappear();
            shouldBeDestroyed |= skillEffectMode == SkillEffectMode.OneShot;
        }
    }

    public void OnPlayerTurnStart(Unit unit)
    {
        if (!IsHidden) PlayFxAppear();
    }

    public void OnPlayerTurnEnd(Unit unit)
    {
        if (isVisible) PlayFxDisappear();
    }

    /// <summary>
    /// Reacts only when the effect that failed is a resistance modifier; causeByResistance plays no
    /// part.
    /// </summary>
    public void OnSkillFailureEffect(SkillEffect? skillEffect, bool causeByResistance)
    {
        if (skillEffect?.skillEffectData?.type == SkillEffectType.EffectTypeResistanceModifier) PlayFxAppear();
    }

    public void OnSkillEffectEnd(Unit unit, SkillEffect effect)
    {
        // The event comes for other effects of the unit too, so only the very effect this visual
        // was made for counts.
        if (effect != skillEffectResult?.source) return;
        unit.OnSkillEffectEndEvent -= OnSkillEffectEnd;
        shouldBeDestroyed = true;
        // A visible animator plays its disappearance first, and OnAnimationEnd destroys the visual
        // afterwards. If it is hidden, no such end would follow, so it goes at once.
        if (animator is not null && isVisible) PlayFxDisappear();
        else DestroyFx();
    }

    /// <summary>The same effect comes again, with a visual of its own.</summary>
    public void OnSkillEffectOverride(Unit unit, SkillEffect effect)
    {
        if (effect != skillEffectResult?.source) return;
        // Unsubscribed first, so that an end event arriving while the last particles fly doesn't
        // start a second removal.
        unit.OnSkillEffectEndEvent -= OnSkillEffectEnd;
        DestroyFx();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Handlers are removed whatever the mode was; taking away one that was never added does
        // nothing.
        if (animator is not null) animator.Exited -= OnAnimationEnd;
        if (targetUnit is not null)
        {
            targetUnit.OnUnitDeathEvent -= OnFall;
            targetUnit.OnUnitResurrectEvent -= OnReturn;
            targetUnit.OnCurrentVisualConfigChange -= FitTarget;
        }
        if (syncTarget is null) return;
        syncTarget.OnSkillEffectEndEvent -= OnSkillEffectEnd;
        syncTarget.OnSkillEffectOverrideEvent -= OnSkillEffectOverride;
        syncTarget.OnSkillFailureEffectReceivedEvent -= OnSkillFailureEffect;
        syncTarget.OnUnitTurnStartEvent -= OnPlayerTurnStart;
        syncTarget.OnUnitTurnEndEvent -= OnPlayerTurnEnd;
        syncTarget.OnUnitTurnSkipEvent -= OnPlayerTurnEnd;
    }

    /// <summary>Who is drawn by another one shows only that.</summary>
    bool IsHiddenByTaunt => skillEffectResult?.source is { skillEffectData.type: SkillEffectType.ReverseTaunt } effect && effect.targetSlot.unit?.HasEffect(SkillEffectType.Taunt) == true;

    bool IsHidden => targetUnit?.IsVisuallyDead() == true || IsHiddenByTaunt;

    /// <summary>Some effects outlast the fall of the one who shows them. Nothing hangs in the air over the place where he was.</summary>
    void OnFall(Unit unit)
    {
        // Only hidden, not destroyed: the effect may go on, and OnReturn can show it again.
        if (isVisible) PlayFxDisappear();
    }

    void OnReturn()
    {
        // DuringTurn and OnImmuneDamage visuals are left out, since they wait for their own
        // events.
        if (skillEffectMode == SkillEffectMode.Permanent && !isVisible && !IsHidden) PlayFxAppear();
    }

    /// <summary>Also whoever is turned into something else meanwhile: flames of a lord would hide a bunny.</summary>
    void FitTarget()
    {
        if (!fitsTarget || targetUnit?.GetSkeleton()?.Look.Fit is not { } now) return;
        // Scaling by the ratio keeps the mirrored sign and the template's own scale. From fit 1 to
        // 2 the growth is 2; from there to 0.5 it is 0.25, which leaves half the first size.
        var growth = now / fit;
        fit = now;
        Transform.Scale *= growth;
        foreach (var layer in movedLayersList) layer.Transform.Scale *= growth;
    }

    void AddEndAnimationListener()
    {
        if (animator is not null)
        {
            animator.IsEnabled = true;
            animator.Exited += OnAnimationEnd;
        }
        else if (skillEffectMode != SkillEffectMode.OneShot) Log.Warning("SkillEffectFx is not a one shot but doesn't have an animator. FX will probably be wrongly played");
    }

    void StartShot()
    {
        // The countdown in OnFrame ignores a lifeTime of 0, so a shot whose animation never ends
        // would stay. A lifeTime set by the template is kept.
        if (lifeTime == 0) lifeTime = LongestShot;
        Play(appearSound, delayOfAppearSound);
    }

    void StayWithEffect()
    {
        if (lifeTime != 0)
        {
            Log.Warning("SkillEffectFx is not a one shot but had a lifeTime. It has been removed.");
            // A countdown would take the visual away while its effect still lasts.
            lifeTime = 0;
        }
        syncTarget = SlotSelecter.Of(skillEffectResult!.source.targetSlot)?.unitOnSpot.OrNull();
        if (syncTarget is not null)
        {
            syncTarget.OnSkillEffectEndEvent += OnSkillEffectEnd;
            syncTarget.OnSkillEffectOverrideEvent += OnSkillEffectOverride;
        }
        if (targetUnit is not null)
        {
            targetUnit.OnUnitDeathEvent += OnFall;
            targetUnit.OnUnitResurrectEvent += OnReturn;
        }
        switch (skillEffectMode)
        {
            // Nothing appears yet in this mode; the first failed effect brings it.
            case SkillEffectMode.OnImmuneDamage when syncTarget is not null: syncTarget.OnSkillFailureEffectReceivedEvent += OnSkillFailureEffect; break;
            case SkillEffectMode.DuringTurn when syncTarget is not null:
                syncTarget.OnUnitTurnStartEvent += OnPlayerTurnStart;
                syncTarget.OnUnitTurnEndEvent += OnPlayerTurnEnd;
                syncTarget.OnUnitTurnSkipEvent += OnPlayerTurnEnd;
                // Whoever puts the effect on himself sees it at once, without waiting for his next
                // turn to start.
                if (skillSourceUnit == syncTarget && !IsHidden) PlayFxAppear();
                break;
            case SkillEffectMode.Permanent when !IsHidden: PlayFxAppear(); break;
        }
    }
}
