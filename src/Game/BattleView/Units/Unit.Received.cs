using BattleLib;

namespace TinAndThread;

/// <summary>Blows and heals as they are seen.</summary>
public sealed partial class Unit
{
    /// <summary>Hit points that are shown; they reach those of the rules hit by hit.</summary>
    public float hp;
    public float shield;
    public SkillEffect? activeShieldEffect;

    /// <summary>Hits do not take the unit below this many hit points; 0 is without protection.</summary>
    public float undying;
    public SkillEffect? activeUndyingEffect;

    /// <summary>Seconds: by then all effects of a turn have been shown.</summary>
    const float LongestDisagreement = 1;

    /// <summary>What lasts is seen, and heard, whenever it works.</summary>
    static readonly Dictionary<SkillEffectType, (string Visual, string Sound)> workings = new()
    {
        [SkillEffectType.Burn] = ("burning", "fire"), [SkillEffectType.Poison] = ("poisoned", "poison"), [SkillEffectType.Bomb] = ("explosion", "burst"), [SkillEffectType.Regen] = ("regrowth", "heal"),
    };

    float disagreement;

    float MaximumHp => battleLibUnit.GetTotalStats().hp;

    public void AddDamage(UnitDamageInfo damageInfo)
    {
        if (damageInfo.isCritical) Burst("critical", "critical");
        ShowWorking(damageInfo.skillEffectType);
        var amount = (int)damageInfo.damage;
        var absorbed = false;
        var absorbedValue = 0f;
        if ((damageInfo.skillEffectFlags & SkillEffectFlags.IgnoreMitigations) == 0 && shield > 0)
        {
            absorbed = shield >= amount;
            absorbedValue = Math.Min(shield, amount);
            amount -= (int)absorbedValue;
            shield -= absorbedValue;
            if (shield <= 0) BreakShield();
        }
        if ((damageInfo.skillEffectFlags & SkillEffectFlags.BypassUndying) == 0 && undying > 0) amount = (int)Math.Clamp(hp - undying, 0, amount);
        hp = Math.Max(hp - amount, 0);
        if (IsVisuallyDead()) PrepareToDyingState();
        else if (!absorbed && damageInfo.damage != 0) GoToTakeHitState(damageInfo);
        OnDamageReceivedEvent?.Invoke(this, damageInfo, absorbed, absorbedValue);
    }

    public void AddHeal(UnitDamageInfo damageInfo)
    {
        ShowWorking(damageInfo.skillEffectType);
        var getsUp = IsVisuallyDead() && CurrentState is State.Dying or State.Dead;
        hp = Math.Min(hp + (int)damageInfo.damage, MaximumHp);
        if (getsUp && hp > 0)
        {
            // One that is still falling gets up once it lies there.
            if (CurrentState == State.Dead) GetUp();
            else BattleRunner.instance?.AddUnitToResurrect(this);
            OnUnitResurrectEvent?.Invoke();
        }
        OnHealReceivedEvent?.Invoke(this, damageInfo);
        AddHealFx();
    }

    void ShowWorking(SkillEffectType type)
    {
        if (workings.TryGetValue(type, out var working)) Burst(working.Visual, working.Sound);
    }

    void Burst(string visual, string sound)
    {
        if (GetSkeleton() is not { } figure) return;
        SkillPlay.Burst(figure, visual);
        Play(new BattleAudio { clip = new($"battle/{sound}") });
    }

    /// <summary>Hit points that come or go with an effect, without a blow.</summary>
    public void UpdateHpNoVisual(float value)
    {
        hp = Math.Clamp(hp + value, 0, MaximumHp);
        if (IsVisuallyDead()) PrepareToDyingState();
    }

    public void GoToTakeHitState(UnitDamageInfo damageInfo)
    {
        FlashUnit();
        if (stateMachine.GetCurrentState() is UnitStateHit { } hit && hit.IsStateRunning()) hit.addDamage(damageInfo);
        else if (!actionRunning && stateMachine.WouldMoveToState((int)State.Hit)) Request(State.Hit, null, new UnitStateHitParameters(this, damageInfo));
        else PlayHurtSound();
    }

    public void ApplySkillFail(SkillFailureEffect skillFailureEffect)
    {
        if (stateMachine.WouldMoveToState((int)State.Dodge)) Request(State.Dodge, null, new UnitStateDodgeParameters(this, skillFailureEffect));
        // Who has no hands free still tells what failed.
        else TellFailure(skillFailureEffect.failureCause, skillFailureEffect.causeByOpposedEffect);
    }

    public bool CanGoToDyingState() => !WillCounter() && CurrentState is not (State.Dying or State.Dead) && stateMachine.WouldMoveToState((int)State.Dying);

    /// <summary>A unit without hit points falls, as soon as what it does allows it.</summary>
    public void PrepareToDyingState()
    {
        if (!IsVisuallyDead() || !CanGoToDyingState()) return;
        GoToDyingState();
        OnUnitDeathEvent?.Invoke(this);
    }

    public void GoToDyingState() => Request(State.Dying, GoToDeadState, new StateMachineStateParameters(this));
    public void GoToDeadState() => Request(State.Dead, null, new StateMachineStateParameters(this, () => deathFeedbacks));

    public void GoToResurrectState()
    {
        if (stateMachine.WouldMoveToState((int)State.Resurrect))
            Request(State.Resurrect, () => BattleRunner.instance?.RemoveUnitToResurrect(this), new StateMachineStateParameters(this));
    }

    /// <summary>A death that something else kept waiting comes now. And when nobody acts any more, who lives and who is dead is what the rules say.</summary>
    void KeepToRules()
    {
        if (!loaded) return;
        if (!actionRunning) PrepareToDyingState();
        disagreement = IsVisuallyDead() == IsDead() || IsAnybodyActing ? 0 : disagreement + Clock.Delta;
        if (disagreement > LongestDisagreement) AgreeWithRules();
    }

    void AgreeWithRules()
    {
        hp = battleLibUnit.currentHp;
        if (IsVisuallyDead()) PrepareToDyingState();
        else if (CurrentState == State.Dead) GetUp();
    }

    static bool IsAnybodyActing => BattleRunner.instance?.GetPlayers().Any(static side => side.GetUnits().Any(static unit => unit.actionRunning || unit.actionIsStart)) == true;

    void GetUp()
    {
        BattleRunner.instance?.AddUnitToResurrect(this);
        GoToResurrectState();
    }

    void BreakShield()
    {
        shield = 0;
        var broken = activeShieldEffect;
        activeShieldEffect = null;
        OnSkillEffectEnd(broken, true);
    }
}
