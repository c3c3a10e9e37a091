using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>Friends who join in an action, and units that answer one.</summary>
public sealed partial class Unit
{
    public bool assistMode;

    /// <summary>Whom this unit assists.</summary>
    public Unit? assistee;
    public readonly Dictionary<Unit, LinkedUnitSkillResult> assistList = [];
    public readonly List<LinkedUnitSkillResult> counterList = [];

    /// <summary>Counters that this unit is playing.</summary>
    public int counterStack;

    /// <summary>Counters that it is still to play; until then it does not fall.</summary>
    public int willCounterCount;

    public void IncreaseWillCounterCount() => willCounterCount++;
    public void DecreaseWillCounterCount() => willCounterCount = Math.Max(0, willCounterCount - 1);

    public void InitAssistList(SkillResult result)
    {
        assistList.Clear();
        foreach (var linked in result.linkedSkillResults)
            if (linked.linkedSkillType == LinkedSkillType.Assist && SlotSelecter.Of(linked.unitSlot)?.unitOnSpot.OrNull() is { } helper) assistList.TryAdd(helper, linked);
    }

    /// <summary>Whoever answers somebody may still have answers to an earlier blow before him: these stay.</summary>
    public void InitCounterList(SkillResult? result)
    {
        foreach (var linked in result?.linkedSkillResults ?? [])
        {
            if (linked.linkedSkillType != LinkedSkillType.Counter) continue;
            counterList.Add(linked);
            if (SlotSelecter.Of(linked.unitSlot) == slotSelecter) InitCounterList(linked.skillResult);
            else AnswererOf(linked)?.IncreaseWillCounterCount();
        }
    }

    /// <summary>The unit that must come here for its answer, if any.</summary>
    Unit? AnswererOf(LinkedUnitSkillResult counter) =>
        counter.skillResult?.skill is { } skill && IsMelee(skill) && SlotSelecter.Of(counter.unitSlot) is { } place && place != slotSelecter ? place.unitOnSpot.OrNull() : null;

    public void ApplyAssist(Unit assistee, SlotSelecter? target, SkillResult? result)
    {
        // Whoever has answered something on his way may be called twice, and whoever is answering somebody else needs his hands for that.
        if ((HasHandsFull || counterStack > 0) && result is not null)
        {
            ShowInPassing(result);
            return;
        }
        if (result?.skill is null)
        {
            assistee.OnAssistFinish(this);
            return;
        }
        if (result.forcedActionSourceEffect is { } forcing) OnForcedAISkillEffectReceivedEvent?.Invoke(forcing);
        if (result.status == SkillResultStatus.Prevented)
        {
            StartRoutine(ShowFailureAndEndTurn(result, false));
            assistee.OnAssistFinish(this);
            return;
        }
        BeginLinkedAction(target, result);
        (assistMode, this.assistee) = (true, assistee);
        // Before he starts: what is done with the last breath is over at once.
        InitAssistList(result);
        InitCounterList(result);
        StartAction();
        UpdateUnitColor(false);
    }

    /// <summary>Who has not been called by the time that all effects are shown will not come any more.</summary>
    IEnumerator WaitForAssistants()
    {
        while (IsStillAssisted())
        {
            if (!HasEffectsToShow())
                foreach (var helper in assistList.Keys.Where(helper => !helper.Exists() || !helper.assistMode || helper.assistee != this).ToArray()) OnAssistFinish(helper);
            yield return null;
        }
    }

    public void OnAssistFinish(Unit unit)
    {
        if (assistList.Remove(unit) && assistList.Count == 0) OnUnitAssistFinished?.Invoke(this);
    }

    /// <summary>Blows come one after the other; answers from afar come with whatever follows.</summary>
    public IEnumerator ExecuteCounters()
    {
        LinkedUnitSkillResult[] counters = [.. counterList];
        counterList.Clear();
        foreach (var counter in counters)
        {
            if (counter.skillResult is not { } result || SlotSelecter.Of(counter.unitSlot)?.unitOnSpot.OrNull() is not { } other) continue;
            // What a blessing has grown belongs to no skill.
            if (result.skill is not { } skill) yield return Wait.Seconds(LaunchCurrentActionSkillEffectSequence(result, true));
            else if (other == this)
            {
                if (IsMelee(skill)) Log.Error("Counter Error: a unit is countering on self, we don't support this");
                if (IsVisuallyDead()) yield return Wait.Until(() => CurrentState == State.Dead || !IsVisuallyDead());
                yield return Wait.Seconds(LaunchCurrentActionSkillEffectSequence(counter.skillResult, true));
            }
            else if (!IsMelee(skill)) other.ApplyCounter(SlotSelecter.Of(counter.target), counter.skillResult);
            else if (other.IsStillAssisted())
            {
                // It waits for this very unit, and could not set out.
                other.DecreaseWillCounterCount();
                yield return Wait.Seconds(other.LaunchCurrentActionSkillEffectSequence(counter.skillResult, true));
            }
            else
            {
                yield return Wait.Until(() => !other.Exists() || other.IsIdleOrDeath() && !other.actionRunning);
                if (!other.Exists()) continue;
                other.ApplyCounter(SlotSelecter.Of(counter.target), counter.skillResult);
                yield return Wait.While(() => other.Exists() && (other.actionRunning || other.actionIsStart));
            }
        }
    }

    public void ApplyCounter(SlotSelecter? target, SkillResult? result)
    {
        if (result?.skill is not { } skill) return;
        if (HasHandsFull && !IsMelee(skill))
        {
            ShowInPassing(result);
            return;
        }
        BeginLinkedAction(WhomItReaches(target, result), result);
        counterStack++;
        InitAssistList(result);
        InitCounterList(result);
        if (IsMelee(skill)) DecreaseWillCounterCount();
        var isForItself = this.target == slotSelecter;
        if (isForItself || !IsMelee(skill))
        {
            var delay = 0f;
            if (isForItself) delay = LaunchCurrentActionSkillEffectSequence(result, true);
            else PlaySkillFx(result, withBlows: true);
            StartRoutine(EndTurnWhenPossible(delay));
            return;
        }
        if (incapacitatedStatus) SendBoolParameterToAnimator("Incapacitated", false);
        StartAction();
        UpdateUnitColor(false);
    }

    /// <summary>Answers from afar come beside whatever follows: this unit may act itself by then, or be out among the others.</summary>
    bool HasHandsFull => assistMode || actionRunning && (unitIsPlaying || shouldMoveBeforeAttacking) && (skillResult is not null || !IsIdle());

    /// <summary>The help that is on its way must not be forgotten over it.</summary>
    void ShowInPassing(SkillResult result)
    {
        InitCounterList(result);
        LaunchCurrentActionSkillEffectSequence(result, true);
    }

    /// <summary>Not always whoever gave the reason for the answer. This unit alone needs no gesture, nor does a lasting effect that has changed.</summary>
    SlotSelecter? WhomItReaches(SlotSelecter? reason, SkillResult answer)
    {
        if (answer.skill!.IsPassive()) return slotSelecter;
        var others = answer.unitEffects.Select(static effect => SlotSelecter.Of(effect.unitSlot)).Where(slot => slot != slotSelecter).ToArray();
        return others.Contains(reason) ? reason : others.FirstOrDefault() ?? slotSelecter;
    }

    void BeginLinkedAction(SlotSelecter? target, SkillResult result)
    {
        unitCustomActionAnimation = UnitCustomAnimation.None;
        (actionRunning, actionIsStart, isScriptedAction) = (true, true, false);
        BeginAction(target, result, null);
    }
}
