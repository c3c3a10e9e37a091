using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>One action, from the request to the end of the unit's step in the turn.</summary>
public sealed partial class Unit
{
    /// <summary>What the action being played did; until its energy is handed out.</summary>
    public SkillResult? skillResult;

    /// <summary>None for a skill that was chosen by hand or by a script.</summary>
    public UnitAIAction? aIAction;
    public SlotSelecter? target;

    /// <summary>Whom the last choice was meant for. Answers have targets of their own.</summary>
    SlotSelecter? marked;
    public SkillType skillType, forceNextSkillType;
    public UnitCustomAnimation unitCustomActionAnimation;

    /// <summary>The request is being handled.</summary>
    public bool unitIsPlaying;

    /// <summary>Until the effects of the action are shown.</summary>
    public bool actionRunning;

    /// <summary>Until its end has been handled.</summary>
    public bool actionIsStart;
    public bool isScriptedAction, isWaitingToResurrect;

    public void PlayAI(SlotSelecter? defaultTarget)
    {
        unitIsPlaying = true;
        UnitAIResult? played;
        if (forceNextSkillType != 0)
        {
            played = ForceSkill(forceNextSkillType, defaultTarget);
            forceNextSkillType = 0;
        }
        else battleLibUnit.PlayAI(out played, defaultTarget?.unitSlot);
        if (played is null)
        {
            // Whoever bides its time is seen to gather strength.
            SendTriggerToAnimator("Gather");
            UnSelect();
            FlagUnitHasPlayed();
            return;
        }
        var aim = SlotSelecter.Of(played.target);
        PlayTargetFeedback(aim);
        unitCustomActionAnimation = (played.aiAction?.clientRef as UnitAIActionData)?.customAnimation ?? UnitCustomAnimation.None;
        ShowOnceAllStand(played.skillResult, () => ApplyActionResult(aim, played.skillResult, played.aiAction));
    }

    public void UseSkill(SkillType skillType, SlotSelecter slotSelecter)
    {
        forceNextSkillType = 0;
        (unitCustomActionAnimation, isScriptedAction) = (UnitCustomAnimation.None, false);
        SkillResult? result = null;
        var aim = battleLibUnit.CanUseSkill(skillType) && slotSelecter.unitSlot is { } slot ? SlotSelecter.Of(battleLibUnit.UseSkill(skillType, slot, out result)) : null;
        if (aim is null)
        {
            Log.Warning($"{Object.Name} cannot use {skillType} on {slotSelecter.Object.Name}");
            unitIsPlaying = false;
            return;
        }
        unitIsPlaying = true;
        PlayTargetFeedback(aim);
        ShowOnceAllStand(result, () => ApplyActionResult(aim, result, null));
    }

    /// <summary>A script's skill costs the unit nothing. Without a target it aims at the first living opponent.</summary>
    public void UseScriptedSkill(Skill skill, SlotSelecter? target, UnitCustomAnimation customAnimation)
    {
        var aim = target?.unitSlot ?? battleLibUnit.player.GetOpponent()?.GetUnitSlots(LineTypeTarget.FRONT | LineTypeTarget.BACK, true)
            .FirstOrDefault(slot => slot.unit?.IsDead() == false);
        SkillResult? result = null;
        if (aim is null || battleLibUnit.UseSkill(skill, aim, out result, true, null, true, null) is not { } reached)
        {
            Log.Warning($"{Object.Name} cannot use the skill {skill.skillId} of a script");
            return;
        }
        isScriptedAction = true;
        unitCustomActionAnimation = customAnimation;
        ApplyActionResult(SlotSelecter.Of(reached), result, null);
    }

    public void ApplyActionResult(SlotSelecter? target, SkillResult? result, UnitAIAction? aIAction)
    {
        UnSelect();
        actionRunning = actionIsStart = true;
        if (aIAction?.actionType == UnitAIActionType.MoveForward)
        {
            MoveForward();
            return;
        }
        if (result?.skill is not { } skill)
        {
            GoToFinishActionState();
            return;
        }
        if (result.forcedActionSourceEffect is { } forcing) OnForcedAISkillEffectReceivedEvent?.Invoke(forcing);
        if (result.status == SkillResultStatus.Prevented)
        {
            StartRoutine(ShowFailureAndEndTurn(result, true));
            return;
        }
        BeginAction(target, result, aIAction);
        if (skill.skillType != SkillType.Passive1) StartActionOrCutIn(result);
        else PlayPassivAction(result);
        InitAssistList(result);
        InitCounterList(result);
        if (skill.skillType == SkillType.Passive1) GoToFinishActionState();
    }

    /// <summary>Begins to act as soon as the unit stands.</summary>
    public void StartAction() => StartRoutine(ActWhenIdle());

    public void DoNothingThisTurn()
    {
        battleLibUnit.DoNothingThisTurn();
        GoToFinishActionState();
    }

    public void GoToFinishActionState() => StartRoutine(EndTurnWhenPossible(0));

    /// <summary>Marks whom the action is meant for; friends have nothing to fear. The end of the step unmarks him, also when the action is prevented.</summary>
    public void PlayTargetFeedback(SlotSelecter? target)
    {
        this.target = marked = target;
        if (target?.controller != controller) target?.unitOnSpot.OrNull()?.GetVisualConfig()?.GetTargetFeedback()?.Play();
    }

    /// <summary>Closes the unit's step once everything that it set off has been shown.</summary>
    public IEnumerator EndTurnWhenPossible(float delay)
    {
        if (incapacitatedStatus) SendBoolParameterToAnimator("Incapacitated", true);
        yield return WaitForAssistants();
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return Wait.While(HasEffectsToShow);
        actionRunning = false;
        PrepareToDyingState();
        // Whatever is shown in passing meanwhile may be answered, too.
        do
        {
            yield return ExecuteCounters();
            yield return Wait.While(HasEffectsToShow);
            // What a script does between two waves doesn't wait for the player's game: that waits for the script.
            if (BattleRunner.instance is { } runner)
                foreach (var side in runner.GetPlayers()) yield return Wait.Until(isScriptedAction ? side.AreUnitsReady : side.IsReady);
        }
        while (counterList.Count > 0);
        actionIsStart = false;
        PrepareToDyingState();
        EndStep();
        isScriptedAction = false;
    }

    /// <summary>The unit's step is over, unless it may act again.</summary>
    public void FlagUnitHasPlayed()
    {
        marked?.unitOnSpot.OrNull()?.GetVisualConfig()?.GetUntargetFeedback()?.Play();
        unitIsPlaying = false;
        var runner = BattleRunner.instance;
        runner?.DestroyUnitIfNeeded();
        if (HasPlayed() || runner?.IsBattleOver() == true) Rest();
        else if (!IsDead())
        {
            ActAgain();
            return;
        }
        runner?.NotifyUnitFinishAction(this);
        OnUnitTurnEndEvent?.Invoke(this);
    }

    bool HasEffectsToShow() => hasNotLaunchedEffectsYet || delayedEffectsInQueue > 0;

    UnitAIResult? ForceSkill(SkillType forced, SlotSelecter? defaultTarget)
    {
        if (!battleLibUnit.CanUseSkill(forced))
        {
            Log.Error("The forced skill can't be used");
            return null;
        }
        battleLibUnit.ForceAIPlaySkill(forced, out var played, defaultTarget?.unitSlot);
        return played;
    }

    void BeginAction(SlotSelecter? target, SkillResult result, UnitAIAction? aIAction)
    {
        (this.target, skillResult, this.aIAction) = (target, result, aIAction);
        skillType = result.skill!.skillType;
        shouldMoveBeforeAttacking = IsMelee(result.skill);
    }

    static bool IsMelee(Skill skill) => (skill.flags & Skill.SkillInfoFlags.Distance) == 0;

    void StartActionOrCutIn(SkillResult result)
    {
        if (IsUltimateSkill(skillType) && slotSelecter is { } place && Cinematic is { IsPlaying: false } cinematic) cinematic.StartAnimation(place, target, result);
        else StartAction();
    }

    IEnumerator ActWhenIdle()
    {
        while (CurrentState != State.Dead && !stateMachine.WouldMoveToState((int)State.PrepareAction)) yield return null;
        if (CurrentState != State.Dead) GoToPrepareState();
        // What somebody does with the last breath happens without a gesture.
        else StartRoutine(EndTurnWhenPossible(skillResult is { } result ? LaunchCurrentActionSkillEffectSequence(result, true) : 0));
    }

    void EndStep()
    {
        if (assistMode)
        {
            assistMode = false;
            assistee.OrNull()?.OnAssistFinish(this);
            Rest();
        }
        else if (counterStack > 0)
        {
            counterStack--;
            Rest();
        }
        else if (!isScriptedAction) FlagUnitHasPlayed();
    }

    void Rest()
    {
        RefreshHasPlayedGrayState(false);
        SendFloatParameterToAnimator("Idles", 0);
    }

    void ActAgain()
    {
        var side = controller as PlayerController;
        if (CheckIfNoActionPossible() || side is not null && side.GetFirstAliveEnemy() is null)
        {
            battleLibUnit.DoNothingThisTurn();
            StartRoutine(EndTurnWhenPossible(1));
        }
        else if (side is not null)
        {
            Select();
            side.OnUnitActionStart(this);
        }
    }

    /// <summary>What is aimed at units that are getting up is shown once they stand.</summary>
    void ShowOnceAllStand(SkillResult? result, Action show)
    {
        if (BattleRunner.instance is not { } runner || runner.GetNumberOfResurrectingUnits() == 0) show();
        else StartRoutine(WaitResurrectingUnits(result, show));
    }

    IEnumerator WaitResurrectingUnits(SkillResult? result, Action callback)
    {
        if (isWaitingToResurrect) yield break;
        isWaitingToResurrect = true;
        foreach (var effect in result?.unitEffects ?? [])
            yield return Wait.While(() => effect.unitSlot.unit is { } aimedAt && BattleRunner.instance?.IsResurrecting(aimedAt) == true);
        isWaitingToResurrect = false;
        callback();
    }

    IEnumerator ShowFailureAndEndTurn(SkillResult result, bool endTurn)
    {
        if (result.forcedActionSourceEffect is not null) yield return Wait.Seconds(unitViewSharedConfig.delayBetweenEffects);
        TellFailure(result.statusSourceEffect, false);
        if (endTurn) GoToFinishActionState();
    }

    /// <summary>Forgets an action that was under way, as when the battle begins anew.</summary>
    void EndAction()
    {
        StopRoutines();
        unitIsPlaying = actionRunning = actionIsStart = isScriptedAction = isWaitingToResurrect = assistMode = false;
        (assistee, skillResult, aIAction, target, marked, counterStack, willCounterCount, visualsToCome) = (null, null, null, null, null, 0, 0, 0);
        assistList.Clear();
        counterList.Clear();
    }
}
