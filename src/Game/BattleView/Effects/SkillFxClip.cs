using BattleLib;

namespace TinAndThread;

/// <summary>
/// Shows a whole skill: the source strikes, shoots or casts, things fly and burst, the camera leans in. Each hit lands when it
/// is seen to arrive.
/// </summary>
public sealed class SkillFxClip(string clip) : SkillFx
{
    readonly SkillClip skill = SkillClip.Get(clip);
    readonly Dictionary<Figure, Unit> targets = [];
    SkillPlay? play;

    internal override bool IsActing => play is { IsDone: false };

    /// <summary>Toys are thrown about by it.</summary>
    bool IsStrong => skill.Reaction is "hurt-big" or "dizzy";

    public override void Init(Unit skillSourceUnit, SlotSelecter? fxTarget, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, fxTarget, skillResult);
        // A script shows it for its own sake.
        var isAction = skillResult is not null;
        // A skill that works by itself, or a unit that lies there, makes no gesture.
        if (skillSourceUnit.CurrentState != (isAction ? Unit.State.Action : Unit.State.Idle) || skillSourceUnit.GetSkeleton() is not { } actor)
        {
            Object.Destroy();
            return;
        }
        if (fxTarget?.unitOnSpot.OrNull() is { } first) AddTarget(first);
        foreach (var effect in skillResult?.unitEffects ?? [])
            if (effect.skillEffectResults.Count > 0 && SlotSelecter.Of(effect.unitSlot)?.unitOnSpot.OrNull() is { } other && IsReached(effect)) AddTarget(other);
        actor.Settle();
        var look = skillResult?.skill?.clientRef is SkillData { visual.Length: > 0 } shown ? SkillLook.Parse(shown.visual) : new SkillLook(clip);
        play = SkillPlay.Start(clip, actor, [.. targets.Keys], look.Colour ?? (skill.KeepsColour ? null : SkillVisuals.ColourOf(skillSourceUnit.unitConfig?.GetUnitData())), look.Thing, isLed: isAction);
        play.Happened += OnHappened;
        play.Completed += Object.Destroy;
        // Who walks back to his place settles on the way.
        if (!skillSourceUnit.WalksBack) play.Completed += () => ComeToRest(actor);
    }

    /// <summary>Figures play it, wherever it was meant to stand.</summary>
    public override void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult) => Init(skillSourceUnit, null, skillResult);

    void ComeToRest(Figure actor)
    {
        actor.Settle();
        // Who fell in his own blow stays down.
        if (skill.TurnsBack && skillSourceUnit.OrNull()?.CurrentState == Unit.State.Action) actor.Play("recoil");
    }

    protected override void FlipXCoordinateBasedOnSide() { }

    /// <summary>What a blow does to its own author comes home by itself.</summary>
    bool IsReached(UnitEffect effect) => targets.Count == 0 || effect.unitSlot.unit != skillSourceUnit!.battleLibUnit;

    void AddTarget(Unit unit)
    {
        if (unit.GetSkeleton() is { } figure) targets.TryAdd(figure, unit);
    }

    void OnHappened(ClipEvent happened, Figure? subject)
    {
        if (happened.Name == "sound") ClipSounds.Play(happened.Detail, play!.Colour);
        if (happened.Name != "hit") return;
        foreach (var (figure, unit) in targets)
            if (subject is null || subject == figure) Reach(unit);
        if (subject is null || subject == targets.Keys.Last()) effectTrigger();
    }

    void Reach(Unit unit)
    {
        if (!skillSourceUnit.Exists()) return;
        skillSourceUnit.OnSkillFxHitEventTriggered(unit, IsStrong ? UnitDamageInfo.DamageStrength.STRONG : UnitDamageInfo.DamageStrength.SMALL, skill.Hits);
        if (skill.Reaction == "boost" && unit != skillSourceUnit && unit.IsIdle()) unit.SendTriggerToAnimator("Boost");
    }
}
