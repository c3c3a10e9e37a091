using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>The states of an action: get ready, go there, act, come back.</summary>
public sealed partial class Unit
{
    /// <summary>Speeds and steps of the records count in steps of a toy.</summary>
    const float StepLength = 40;

    /// <summary>The action is played toe to toe with the target.</summary>
    public bool shouldMoveBeforeAttacking;

    /// <summary>After the action; not who is at home again at once.</summary>
    internal bool WalksBack => shouldMoveBeforeAttacking && Speed(Data?.backwardSpeed) < UnitStateMoveTo.INSTANT_SPEED_VALUE;

    UnitActionMultipleFeedbacks ActionFeedbacks => IsUltimateSkill(skillType) ? ultimateActionFeedbacks : classicActionFeedbacks;
    UnitData? Data => unitConfig?.GetUnitData();

    void GoToPrepareState()
    {
        InitActionAnimationStates();
        GoTo(State.PrepareAction, OnPrepareActionFinished, new StateMachineStateParameters(this, () => ActionFeedbacks.prepareSequenceFeedbacks.OrNone));
    }

    /// <summary>A state that is refused must not keep the turn waiting.</summary>
    void GoTo(State state, Action finished, StateMachineStateParameters parameters)
    {
        if (Request(state, finished, parameters)) return;
        Log.Error($"{Object.Name} cannot go on with its action: {state} after {CurrentState}");
        OnActionOver();
    }

    void OnPrepareActionFinished()
    {
        if (skillResult?.skill is { } skill) shouldMoveBeforeAttacking = IsMelee(skill);
        if (!shouldMoveBeforeAttacking) GoToActionState();
        else GoTo(State.MoveToTarget, GoToActionState, new UnitStateMoveToParameters(this, () => ActionFeedbacks.moveFeedbacks.OrNone, PointBefore(target), Speed(Data?.forwardSpeed)));
    }

    void GoToActionState()
    {
        if (skillResult is not { } result)
        {
            OnActionOver();
            return;
        }
        var timings = currentUnitVisual.OrNull()?.GetUnitActionFeedback(skillType)?.triggerTimings ?? [];
        var isMelee = shouldMoveBeforeAttacking;
        GoTo(State.Action, OnActionFinished, new UnitStateAttackParameters(this, () => ActionFeedbacks.GetActionFeedbacks(isMelee).OrNone, result, isMelee, timings));
        ProcessAttack();
    }

    void OnActionFinished()
    {
        if (!shouldMoveBeforeAttacking) OnActionOver();
        else GoTo(State.ReturnToPos, OnActionOver, new UnitStateMoveToParameters(this, () => ActionFeedbacks.moveBackFeedbacks.OrNone, HomePosition, Speed(Data?.backwardSpeed),
            currentUnitVisual.OrNull()?.FlipSpriteOnMovement == true ? -1 : 1));
    }

    void OnActionOver()
    {
        if (Cinematic is { } cinematic && cinematic.IsOf(slotSelecter)) cinematic.StartFadeInStep();
        GoToFinishActionState();
    }

    void MoveForward()
    {
        positionShiftFromSlot += (Data?.forwardDistance ?? default) * StepLength;
        GoTo(State.MoveToTarget, GoToFinishActionState, new UnitStateMoveToParameters(this, () => classicActionFeedbacks.moveFeedbacks.OrNone, HomePosition, Speed(Data?.forwardSpeed)));
    }

    /// <summary>Whoever is meant to be there at once keeps that number; nobody else gets as fast.</summary>
    static float Speed(float? steps) => steps switch
    {
        null or <= 0 => StepLength * 100,
        >= UnitStateMoveTo.INSTANT_SPEED_VALUE => steps.Value,
        _ => Math.Min(steps.Value * StepLength, UnitStateMoveTo.INSTANT_SPEED_VALUE - 1),
    };

    void InitActionAnimationStates()
    {
        SendIntParameterToAnimator("ActionType", skillType switch
        {
            SkillType.ActionB => 2,
            SkillType.Ultimate => 3,
            SkillType.ActionC => 4,
            SkillType.ActionD => 5,
            SkillType.ActionE => 6,
            _ => 1,
        });
        SendIntParameterToAnimator("CustomAnim", (int)unitCustomActionAnimation);
        SendBoolParameterToAnimator("MoveToAction", shouldMoveBeforeAttacking);
        SendBoolParameterToAnimator("Teleport", Data?.forwardSpeed >= UnitStateMoveTo.INSTANT_SPEED_VALUE);
        SendTriggerResetToAnimator("StartActionStep");
        SendTriggerToAnimator("StartAction");
    }

    /// <summary>Where the unit stands so that its target is in its reach.</summary>
    Vector3 PointBefore(SlotSelecter? slot)
    {
        if (slot is null) return Position;
        var point = slot.Transform.WorldPosition;
        if (slot.unitOnSpot.OrNull() is { } other)
            point = skillResult?.skill?.clientRef is SkillData { useCustomTargetPosition: true } skill
                ? other.GetFxAttachNodes(skill.customTargetPosition).WorldPosition
                : other.GetTargetPoint().WorldPosition;
        var reach = currentUnitVisual.OrNull()?.GetAttackRangeForSkillType(skillType) is { } range ? range.WorldPosition - Transform.WorldPosition : default;
        // A little nearer to the viewer, so that the blow is seen.
        var place = point - reach + new Vector2(0, 4);
        return new Vector3(place, Position.Z + Position.Y - place.Y);
    }

    /// <summary>Hands out the energy of the action, as the bars show it.</summary>
    void ProcessAttack()
    {
        if (skillResult is not { } result) return;
        skillResult = null;
        if (HudOfPlayer is not { } hud) return;
        hud.AddUltimateSkillEnergy(result.energyUnitOnAction, this);
        foreach (var (receiver, energy) in result.energyUnitOnHit.Concat(result.energyUnitOnKill))
            if (receiver.clientRef is Unit view && !receiver.IsDead()) hud.AddUltimateSkillEnergy(energy, view);
    }
}
