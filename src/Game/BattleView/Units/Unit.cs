using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>A plain view of a unit: it keeps what is shown and reports its ends, and has no look.</summary>
public sealed class Unit : Component
{
    public enum State { Idle, PrepareAction, MoveToTarget, Action, ReturnToPos, FinishAction, Hit, Dying, Dead, Resurrect, Dodge }

    public BattleLib.Unit battleLibUnit = null!;
    public AbstractUnitConfig? unitConfig;
    public BattleUnitSlot? unitSlot;
    public SlotSelecter? slotSelecter;
    public BattleSceneManager.TeamSide teamSide;
    public UnitAIData? startingAI;
    public Controller? controller;
    public bool unitIsPlaying, actionRunning, actionIsStart, isWaitingToResurrect, canBeSkeleton = true;
    public int delayedEffectsInQueue;
    float hp;
    SkillType forcedSkill;

    public event Action<Unit>? OnUnitDeathEvent;

    public State CurrentState => hp <= 0 ? State.Dead : actionRunning ? State.Action : State.Idle;

    public void Init(BattleUnitSlot unitSlot, BattleSceneManager.TeamSide teamSide, AbstractUnitConfig unitConfig, BattleLib.Unit battleLibUnit, UnitAIData? startingAI, SlotSelecter slotSelecter, Controller controller)
    {
        (this.unitSlot, this.teamSide, this.unitConfig, this.battleLibUnit, this.startingAI, this.slotSelecter, this.controller) =
            (unitSlot, teamSide, unitConfig, battleLibUnit, startingAI, slotSelecter, controller);
        battleLibUnit.clientRef = this;
        Transform.WorldPosition = unitSlot.Transform.WorldPosition;
        ResetUnit();
        BattleRunner.GetInstance()?.RegisterUnit(this);
    }

    public void ResetUnit()
    {
        StopRoutines();
        (unitIsPlaying, actionRunning, actionIsStart, hp) = (false, false, false, battleLibUnit.currentHp);
    }

    public void ResetLoadedEffects() { unitConfig?.UnloadPreloadedFx(); }
    public bool IsReady() => true;
    public UnitVisualConfig? GetVisualConfig() => null;
    public Controller? GetController() => controller;
    public void SetController(Controller? owner) => controller = owner;
    public SlotSelecter? GetSlotSelecter() => slotSelecter;
    public BattleUnitSlot? GetUnitSlot() => unitSlot;
    public void SetBeSkeleton(bool beSkeleton) => canBeSkeleton = beSkeleton;
    public void SetNextForcedSkillType(SkillType skillType) => forcedSkill = skillType;

    public bool IsDead() => battleLibUnit.IsDead();
    public bool HasPlayed() => battleLibUnit.HasPlayed();
    public bool IsVisuallyDead() => hp <= 0;
    public float GetVisibleHP() => hp;
    public bool IsIdle() => CurrentState == State.Idle;
    public bool IsIdleOrDeath() => CurrentState is State.Idle or State.Dead;
    public bool HasDelayedEffectsInQueue() => delayedEffectsInQueue > 0;
    public bool HasUltimate() => battleLibUnit.GetSkillFromType(SkillType.Ultimate) is not null;
    public bool IsForcedAITriggered() => battleLibUnit.IsForcedAITriggered();
    public bool CanUseUltimate() => battleLibUnit.CanUseSkill(SkillType.Ultimate);
    public bool IsUltimateSkillReady() => battleLibUnit.IsUltimateSkillReady();
    public bool CanBeTargetForSkillsFromSide(UnitActionTargetSide side) => battleLibUnit.CanBeTargetForSkillsFromSide(side);
    public bool SkillHasValidTarget(SkillType type) => battleLibUnit.GetSkillFromType(type) is not null;

    public void PlaySelectedFeedbacks() => Object.Tag = "Selected";
    public void PlayUnselectedFeedbacks() => Object.Tag = "";
    public void UnSelect() => PlayUnselectedFeedbacks();
    public void RefreshHasPlayedGrayState(bool forceActive) => Object.Layer = HasPlayed() && !forceActive ? "Played" : "";
    public void PlayerTurnStart() => Object.Layer = "";
    public void UnitTurnStart() => PlaySelectedFeedbacks();
    public void UnitTurnSkip() => UnSelect();

    public void AddDamage(UnitDamageInfo info) => Show(hp - info.damage);
    public void AddHeal(UnitDamageInfo info) => Show(hp + info.damage);
    public void AddEffect(SkillEffectResult result, SkillType? skillType) => OnAllEffectsApplied();
    public void RemoveEffects(List<SkillEffect> effects) => OnAllEffectsApplied();
    public void OnAllEffectsApplied() => Show(battleLibUnit.currentHp);

    public void PlayAI(SlotSelecter? defaultTarget)
    {
        unitIsPlaying = true;
        if (forcedSkill != 0) battleLibUnit.ForceAIPlaySkill(forcedSkill, out _, defaultTarget?.unitSlot);
        else battleLibUnit.PlayAI(out _, defaultTarget?.unitSlot);
        forcedSkill = 0;
        Act();
    }

    public void UseSkill(SkillType skillType, SlotSelecter slot)
    {
        if (!battleLibUnit.CanUseSkill(skillType) || battleLibUnit.UseSkill(skillType, slot.unitSlot!, out _) is null) return;
        unitIsPlaying = true;
        Act();
    }

    public void UseScriptedSkill(Skill skill, SlotSelecter? target, UnitCustomAnimation customAnimation)
    {
        if (target?.unitSlot is { } slot) battleLibUnit.UseSkill(skill, slot, out _, true, null, true, null);
    }

    public void DoNothingThisTurn()
    {
        battleLibUnit.DoNothingThisTurn();
        Act();
    }

    void Act()
    {
        (actionRunning, actionIsStart) = (true, true);
        StartRoutine(Acting());
    }

    IEnumerator Acting()
    {
        yield return null;
        (unitIsPlaying, actionRunning, actionIsStart) = (false, false, false);
        foreach (var unit in BattleRunner.GetInstance()!.GetPlayers().SelectMany(side => side.GetUnits())) unit.OnAllEffectsApplied();
        if (!HasPlayed() && !IsDead() && !BattleRunner.GetInstance()!.IsBattleOver()) (controller as PlayerController)?.OnUnitActionStart(this);
        else BattleRunner.GetInstance()!.NotifyUnitFinishAction(this);
    }

    void Show(float now)
    {
        var died = hp > 0 && now <= 0;
        hp = now;
        if (died) OnUnitDeathEvent?.Invoke(this);
    }
}
