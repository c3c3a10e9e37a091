/*
 * Declares the events through which a unit tells others what befalls it, and the short questions
 * they may ask in return. The answers come from several sources: battleLibUnit for the state of
 * the battle's rules, life for what has been shown so far, the state machine for the present
 * state, and plain fields that the unit's other code keeps. Nothing is stored or changed here
 * except by SetBeSkeleton.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>What bars, icons and visuals listen to, and what they ask.</summary>
public sealed partial class Unit
{
    /// <summary>With whether the shield took all of it, and how much the shield took.</summary>
    public event Action<Unit, UnitDamageInfo, bool, float>? OnDamageReceivedEvent;
    public event Action<Unit, UnitDamageInfo>? OnHealReceivedEvent;
    public event Action<Unit, SkillEffect>? OnSkillEffectReceivedEvent, OnSkillEffectEndEvent, OnSkillEffectOverrideEvent;

    /// <summary>An effect has stopped the unit's action, or one that was meant for it; with whether an opposed effect did.</summary>
    public event Action<SkillEffect?, bool>? OnSkillFailureEffectReceivedEvent;
    public event Action<SkillEffect>? OnForcedAISkillEffectReceivedEvent;
    /// <summary>
    /// OnUnitAssistFinished comes once the last helper has left assistList, not for each helper.
    /// </summary>
    public event Action<Unit>? OnUnitTurnStartEvent, OnUnitTurnEndEvent, OnUnitTurnSkipEvent, OnUnitAssistFinished, OnUnitDeathEvent;
    public event Action? OnUnitResurrectEvent, OnCurrentVisualConfigChange;

    public bool IsDead() => battleLibUnit.IsDead();
    public bool HasPlayed() => battleLibUnit.HasPlayed();
    public float GetUltimateGauge() => battleLibUnit.GetCurrentUltimateSkillEnergy();
    public BattleLib.Unit GetBattleLibUnit() => battleLibUnit;
    public AbstractUnitConfig? GetUnitConfig() => unitConfig;

    /// <summary>
    /// Asks the life that is shown, whereas IsDead asks battleLibUnit; the two can differ while a
    /// result is still being played.
    /// </summary>
    public bool IsVisuallyDead() => life.IsOver;
    public float GetVisibleHP() => life.Hp;
    public float GetShield() => life.Shield;
    public float GetCurrentHpPercentage() => life.Ratio * 100;
    /// <summary>
    /// The cast needs the state machine's ids to be the numbers of the State enum.
    /// </summary>
    public State CurrentState => (State)stateMachine.GetCurrentStateId();
    public bool IsIdle() => CurrentState == State.Idle;
    public bool IsIdleOrDeath() => CurrentState is State.Idle or State.Dead;
    public bool IsActionRunning() => actionRunning;
    public bool IsActionStart() => actionIsStart;
    public bool UnitIsPlaying() => unitIsPlaying;
    public bool UnitIsFreeze() => unitIsFreeze;
    public bool IsWaitingForResurrect() => isWaitingToResurrect;
    public bool HasDelayedEffectsInQueue() => delayedEffectsInQueue > 0;
    public bool IsAssising() => assistMode;
    public bool IsStillAssisted() => assistList.Count > 0;
    public bool WillCounter() => willCounterCount > 0;
    public bool CanBeSkeleton() => canBeSkeleton;
    public void SetBeSkeleton(bool beSkeleton) => canBeSkeleton = beSkeleton;
    public SkillType getSkillType() => skillType;
    public UnitAIAction? GetLastUnitAIAction() => aIAction;
    public UnitCustomAnimation GetUnitCustomActionAnimation() => unitCustomActionAnimation;
    public SlotSelecter? GetSlotSelecter() => slotSelecter;
    public BattleUnitSlot? GetUnitSlot() => unitSlot;
    public BattleSceneManager.TeamSide GetTeamSide() => teamSide;

    /// <summary>
    /// Tests the bit, so a value that joins Ultimate with other flags counts too.
    /// </summary>
    public static bool IsUltimateSkill(SkillType skillType) => (skillType & SkillType.Ultimate) != 0;
    /// <summary>
    /// The enum's number makes the name: value 3 gives "CustomAnim3", and GetCustomAnimationState
    /// then gives "Base Layer.CustomAnim3".
    /// </summary>
    public static string GetCustomAnimationName(UnitCustomAnimation animation) => animation == UnitCustomAnimation.None ? "" : $"CustomAnim{(int)animation}";

    /// <summary>The state of the look's animator that plays it.</summary>
    public static string GetCustomAnimationState(UnitCustomAnimation animation) => animation == UnitCustomAnimation.None ? "" : "Base Layer." + GetCustomAnimationName(animation);

    /// <summary>
    /// C# lets only the declaring class raise an event, so other classes of the assembly come
    /// through here.
    /// </summary>
    internal void TellFailure(SkillEffect? effect, bool causeByOpposedEffect) => OnSkillFailureEffectReceivedEvent?.Invoke(effect, causeByOpposedEffect);
}
