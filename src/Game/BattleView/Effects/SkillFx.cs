using System.Collections;
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>
/// The visual of a skill. It brings the effects of the action: when its animation says so, at the end of its life, or when it
/// is taken away, whichever comes first.
/// </summary>
public partial class SkillFx : Component
{
    const string EffectEvent = "effect_fx";

    /// <summary>Seconds until it ends by itself; 0 is until something else ends it.</summary>
    public float lifeTime;
    public SkillData? skillData;

    protected float timer;
    protected Unit? skillSourceUnit, targetUnit;
    protected SkillResult? skillResult;

    BattleRunner? runner;
    bool effectsTriggered, isReset;

    /// <summary>On whom it is seen, when its record says so; else the action knows.</summary>
    internal IEnumerable<Unit>? ShownOn { get; set; }

    /// <summary>It moves its source, whose action lasts as long.</summary>
    internal virtual bool IsActing => false;

    public Unit? GetSourceUnit() => skillSourceUnit;
    public Unit? GetTargetUnit() => targetUnit;
    public SkillData? GetSkillData() => skillData;

    public virtual void Init(Unit skillSourceUnit, SlotSelecter? fxTarget, SkillResult? skillResult)
    {
        if (Object.IsDestroyed) return;
        targetUnit = fxTarget?.unitOnSpot.OrNull();
        Begin(skillSourceUnit, skillResult);
        if (Get<Animator>() is { } animator) animator.Happened += HandleSkeletonEvent;
    }

    public virtual void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult)
    {
        targetUnit = null;
        Begin(skillSourceUnit, skillResult);
    }

    /// <summary>For the events of clips.</summary>
    public void effect_fx() => effectTrigger();

    public void HandleSkeletonEvent(ClipEvent happened)
    {
        if (happened.Name == EffectEvent) effectTrigger();
    }

    public void effectTrigger()
    {
        if (effectsTriggered || skillResult is null) return;
        effectsTriggered = true;
        if (skillSourceUnit.Exists()) skillSourceUnit.LaunchEffectsOnce(skillResult);
    }

    public virtual void SetScaleTime(float speed) => UpdateFxScaleTime(Object, speed);

    /// <summary>What still flies ends by itself, then the visual goes.</summary>
    public virtual void DestroyFx()
    {
        if (IsRunning) StartRoutine(DestroyWhenParticlesHaveFinished());
        else Object.Destroy();
    }

    /// <summary>Keeps a thing at a place of a unit's body.</summary>
    public static void LinkToSkeletonBone(SceneObject thing, Figure? skeleton, string boneName)
    {
        if (boneName != "" && skeleton is not null) thing.Add(new BoneFollower(skeleton, boneName));
    }

    public static Vector2 GetPositionOfBone(Figure skeleton, string boneName) => skeleton.Anchor(boneName);

    /// <summary>A unit that is gone for good shows nothing on itself any more.</summary>
    internal static bool CanCarry(Unit? unit) => unit.Exists() && (unit.canBeSkeleton || !unit.IsVisuallyDead());

    protected static void UpdateFxScaleTime(SceneObject node, float value)
    {
        foreach (var animator in node.All<Animator>(alsoInactive: true)) animator.Speed = value;
        foreach (var figure in node.All<Figure>(alsoInactive: true)) figure.Pace = value;
    }

    /// <summary>Art is drawn for the left side.</summary>
    protected virtual void FlipXCoordinateBasedOnSide()
    {
        if ((targetUnit ?? skillSourceUnit)?.teamSide != BattleSceneManager.TeamSide.Right) return;
        Transform.ScaleX = -Transform.ScaleX;
        Transform.X = -Transform.X;
    }

    /// <summary>The battle begins anew: nothing of the old one may reach it.</summary>
    protected void Reset()
    {
        isReset = true;
        Object.DestroyNow();
    }

    protected override void OnFrame()
    {
        if (lifeTime <= 0) return;
        timer += Clock.Delta;
        if (timer < lifeTime) return;
        effectTrigger();
        lifeTime = 0;
        DestroyFx();
    }

    protected override void OnDestroyed()
    {
        if (runner is not null) runner.OnReset -= Reset;
        skillSourceUnit?.RemoveVisual(this);
        if (!isReset) effectTrigger();
    }

    /// <summary>For visuals that listen to the battle in their own way.</summary>
    protected void ListenToReset()
    {
        if (runner is not null || BattleRunner.instance is not { } current) return;
        runner = current;
        runner.OnReset += Reset;
    }

    void Begin(Unit source, SkillResult? result)
    {
        (skillSourceUnit, skillResult, effectsTriggered) = (source, result, false);
        if (result is not null) source.AddVisual(this);
        ListenToReset();
        FlipXCoordinateBasedOnSide();
    }

    IEnumerator DestroyWhenParticlesHaveFinished()
    {
        UIParticleRect[] particles = [.. Object.All<UIParticleRect>()];
        foreach (var shower in particles) shower.PauseParticleEmission();
        foreach (var shower in particles) yield return Wait.While(() => shower.Exists() && shower.System.Count > 0);
        Object.Destroy();
    }
}
