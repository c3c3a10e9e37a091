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
        if (!CanMakeGesture(skillSourceUnit, skillResult) || skillSourceUnit.GetSkeleton() is not { } actor)
        {
            Object.Destroy();
            return;
        }
        foreach (var unit in ShownOn ?? WhomItReaches(skillSourceUnit, fxTarget?.unitOnSpot.OrNull(), skillResult))
            if (unit.GetSkeleton() is { } figure) targets.TryAdd(figure, unit);
        actor.Settle();
        var look = skillResult?.skill?.clientRef is SkillData { visual.Length: > 0 } shown ? SkillLook.Parse(shown.visual) : new SkillLook(clip);
        play = SkillPlay.Start(clip, actor, [.. targets.Keys], look.Colour ?? (skill.KeepsColour ? null : SkillVisuals.ColourOf(skillSourceUnit.unitConfig?.GetUnitData())), look.Thing, isLed: isAction,
            spared: [.. targets.Where(target => isAction && !LastsOn(target.Value, skillResult!)).Select(static target => target.Key)]);
        play.Happened += OnHappened;
        play.Completed += Object.Destroy;
        // Who walks back to his place settles on the way.
        if (!skillSourceUnit.WalksBack) play.Completed += () => ComeToRest(actor);
    }

    /// <summary>Figures play it, wherever it was meant to stand.</summary>
    public override void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult) => Init(skillSourceUnit, null, skillResult);

    /// <summary>Not for a skill that works by itself, nor for a unit that lies there.</summary>
    static bool CanMakeGesture(Unit unit, SkillResult? result) =>
        result is null ? unit.IsIdle() : unit.CurrentState == Unit.State.Action || unit.IsAnsweringFromAfar && unit.CurrentState is Unit.State.Idle or Unit.State.Hit;

    /// <summary>Who fell in his own blow stays down, and who was struck flinches to the end.</summary>
    void ComeToRest(Figure actor)
    {
        var state = skillSourceUnit.OrNull()?.CurrentState;
        if (state is not (Unit.State.Action or Unit.State.Idle)) return;
        actor.Settle();
        if (skill.TurnsBack && state == Unit.State.Action) actor.Play("recoil");
    }

    protected override void FlipXCoordinateBasedOnSide() { }

    /// <summary>First whom it is aimed at, unless blows at random have spared him. What a blow at foes brings its author and his friends comes home by itself.</summary>
    static IEnumerable<Unit> WhomItReaches(Unit source, Unit? aimedAt, SkillResult? result)
    {
        Unit[] touched = [.. (result?.unitEffects ?? []).Where(static effect => effect.skillEffectResults.Count > 0).Select(static effect => SlotSelecter.Of(effect.unitSlot)?.unitOnSpot.OrNull()).OfType<Unit>()];
        var isForFriends = aimedAt?.teamSide == source.teamSide;
        // Whoever is made to strike a friend doesn't hit himself.
        var isGift = isForFriends && result?.skill?.GetSkillTargetSideNoDefault() != UnitActionTargetSide.Opponent;
        Unit[] reached = [.. touched.Where(unit => unit == aimedAt || unit.teamSide != source.teamSide || (unit == source ? isGift : isForFriends)).OrderBy(unit => unit != aimedAt)];
        return reached.Length > 0 ? reached : aimedAt is null ? touched : [aimedAt];
    }

    /// <summary>Something stays with him: neither chance nor a resistance has spared him, and he stands.</summary>
    static bool LastsOn(Unit unit, SkillResult result) =>
        result.unitEffects.Exists(effect => SlotSelecter.Of(effect.unitSlot) == unit.slotSelecter && effect.skillEffectResults.Exists(static change => change?.source.skillEffectData is { duration: > 0 }));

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
